using System.Collections;
using System.Numerics;
using Standing = Zorvane.Scripts.Game.ScoreCounterScoreView.Standing;

/// <summary>
/// Shows the next record to beat. It is a vertical strip with one line per period, longer periods above shorter ones,
/// and scrolls to the next record when one is beaten. The player can drag it to see the other records.
/// </summary>
public sealed partial class HighScoreCounter : ScoreCurrencyNotificationDisplayer, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>The delay before a dragged strip returns to the next record, in seconds.</summary>
    const float ScrollBackDelay = 1;
    const float PositionTolerance = 0.1f;
    const int BurstCount = 10;

    public VerticalGroup verticalLayoutGroup = null!;
    /// <summary>How long it takes to scroll by one line, in seconds.</summary>
    public float spinSpeed = 0.25f;
    public Ease ease = Ease.Linear;
    /// <summary>Whether to add a duplicate of the last line, so that the strip appears endless when dragged.</summary>
    public bool circleScrollingEnabled = true;
    public ParticleSystem? particleSystemBurst;
    /// <summary>One line per period, from today to all time. If there is a duplicate, it comes first.</summary>
    public List<ScoreCounterScoreView> scoreLabelsSorted = [];
    public BaseFlyTarget flyTarget = null!;
    public GameViewAnimatorHelper gameViewAnimatorHelper = null!;
    /// <summary>
    /// The label of the current score, which counts up. A record is shown as beaten once the label has passed it.
    /// </summary>
    public CorvantisValueLabel? shownScore;

    UserStats userStats = null!;
    IAnalytics analytics = null!;

    /// <summary>The period whose record the player has to beat next.</summary>
    ScoreInfo.ScoreType nextRecord;
    /// <summary>The period that the strip shows, which differs from the next record after a drag.</summary>
    ScoreInfo.ScoreType visibleRecord;
    Tween? scrollTween;
    Vector2 lastDragPosition;
    Routine? backAfterDelayRoutine;
    Standing standing;
    bool initialized;
    /// <summary>Whether there is no record from an earlier game.</summary>
    bool isFirstGame;

    [Inject]
    void Construct(UserStats userStats, IAnalytics analytics)
    {
        this.userStats = userStats;
        this.analytics = analytics;
    }

    public BaseFlyTarget FlyTarget => flyTarget;
    public TextLabel ShownNumber => scoreLabelsSorted[IndexOf(visibleRecord)].scoreText;
    public Rectangle ContentRect => verticalLayoutGroup.Rectangle;
    public int NumberOfStates => scoreLabelsSorted.Count;

    /// <summary>The score to beat, as displayed.</summary>
    long ShownTarget => scoreLabelsSorted.Find(line => line.GetScoreType() == nextRecord)?.ShownScore ?? 0;

    /// <summary>The distance between two lines.</summary>
    float LineDistance => scoreLabelsSorted[0].Rectangle.Size.Y + verticalLayoutGroup.Spacing;

    /// <summary>The scroll position of the last line. The first line is at 0.</summary>
    float EndPosition => PositionOf(NumberOfStates - 1);

    bool IsDraggable => initialized && NumberOfStates > 1;

    public void Initialize(bool showStartAnimation)
    {
        flyTarget.Initialize();
        var player = SavesManager.UserInfo.Value;
        // Abandoned games are not counted, but their points are.
        var hasEarlierPoints = userStats.TotalScoreInClassicMode > Getter() || player.MaxScore > Getter();
        isFirstGame = player.CountOfGames == 0 && !hasEarlierPoints;
        foreach (var (line, record) in scoreLabelsSorted.Zip(userStats.GetScoresSorted())) line.Init(record);

        if (circleScrollingEnabled && NumberOfStates > 1)
        {
            var lastLine = scoreLabelsSorted[^1];
            var copy = lastLine.Instantiate(verticalLayoutGroup.Object);
            copy.SetAsDuplicate(lastLine);
            scoreLabelsSorted.Insert(0, copy);
        }

        gameViewAnimatorHelper.Initialize(showStartAnimation);
        if (shownScore.Alive())
        {
            shownScore.onValueChanged.Wire(this, static strip => strip.UpdateDisplayedValue(animate: true));
        }
        initialized = true;
    }

    public void PlayOpenAnimation() => gameViewAnimatorHelper.PlayOpenAnimation();

    /// <summary>
    /// Scrolls to the next record when the score has beaten the current one. If that was the last record, celebrates
    /// without scrolling.
    /// </summary>
    protected override void UpdateDisplayedValue(bool animate)
    {
        if (!initialized) return;
        var isStillCounting = animate && shownScore.Alive() && shownScore.DisplayedNumber <= ShownTarget;
        if (isStillCounting) return;

        var score = Getter();
        var target = userStats.GetNextTargetScoreInfo(score);
        var wasBelow = standing == Standing.Below;
        standing = GetStanding(score, target.Score);
        foreach (var line in scoreLabelsSorted) line.standing?.SetState(standing);
        if (animate && wasBelow && standing != Standing.Below) EmitBurst();
        if (target.Type == nextRecord) return;

        SetScore(target.Type, silent: !animate);
        if (!animate) scrollTween?.Complete();
        nextRecord = target.Type;
    }

    Standing GetStanding(long score, long target)
    {
        if (score < target) return Standing.Below;
        return isFirstGame ? Standing.First : Standing.Above;
    }

    /// <summary>
    /// Scrolls to a record. Celebrates if it was not the next one so far, unless <paramref name="silent"/> is set.
    /// </summary>
    public void SetScore(ScoreInfo.ScoreType scoreType, bool silent)
    {
        ScrollTo(IndexOf(scoreType));
        if (!silent && scoreType != nextRecord && NumberOfStates > 1) EmitBurst();
    }

    void ScrollTo(int line)
    {
        scrollTween?.Kill();
        var y = Math.Max(PositionOf(line), EndPosition);
        var steps = Math.Abs(IndexOf(visibleRecord) - line);
        var isBetweenLines = MathF.Abs(ContentRect.AnchoredPosition.Y - y) > PositionTolerance;
        if (steps == 0 && isBetweenLines) steps = 1;

        scrollTween = Tweens.MoveAnchoredY(ContentRect, y, spinSpeed * steps).Ease(ease);
        if (line < NumberOfStates) visibleRecord = scoreLabelsSorted[line].GetScoreType();
    }

    /// <summary>Returns the scroll position that shows a line.</summary>
    float PositionOf(int line) => -LineDistance * line;

    void EmitBurst()
    {
        if (particleSystemBurst.Alive()) particleSystemBurst.Emit(BurstCount);
    }

    /// <summary>Returns the line of a record, or the number of lines if the strip does not contain it.</summary>
    int IndexOf(ScoreInfo.ScoreType type)
    {
        var line = scoreLabelsSorted.FindIndex(line => !line.isDuplicate && line.GetScoreType() == type);
        return line < 0 ? NumberOfStates : line;
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (!IsDraggable) return;

        scrollTween?.Kill();
        if (backAfterDelayRoutine is not null) Stop(backAfterDelayRoutine);
        // Some records may have been raised during this game.
        foreach (var line in scoreLabelsSorted) line.Init(line.ScoreInfo!);

        lastDragPosition = PointerOnStrip(e);
        analytics.LogScreenInteraction(ScreenElements.HighScoreCounter, ScreenNames.GameScreen, gameType: null);
    }

    /// <summary>Scrolls with the pointer and wraps around at both ends.</summary>
    public void OnDrag(PointerEvent e)
    {
        if (!IsDraggable) return;

        var pointer = PointerOnStrip(e);
        var y = ContentRect.AnchoredPosition.Y + pointer.Y - lastDragPosition.Y;

        // Keep the old pointer position after wrapping around. Otherwise, the strip would still be at one of its ends
        // during the next event, and would wrap back.
        if (y >= 0) y = EndPosition;
        else if (y <= EndPosition) y = 0;
        else lastDragPosition = pointer;
        ContentRect.AnchoredPosition = new(0, y);
    }

    /// <summary>Snaps to the nearest line, and returns to the record to beat after a short delay.</summary>
    public void OnEndDrag(PointerEvent e)
    {
        if (!IsDraggable) return;

        var nearestLine = (int)MathF.Round(-ContentRect.AnchoredPosition.Y / LineDistance);
        ScrollTo(nearestLine);
        backAfterDelayRoutine = Run(ScrollBack());
    }

    IEnumerator ScrollBack()
    {
        yield return Wait.Seconds(ScrollBackDelay);
        ScrollTo(IndexOf(nextRecord));
        backAfterDelayRoutine = null;
    }

    Vector2 PointerOnStrip(PointerEvent e) =>
        Rectangle.ScreenToLocal(e.Position, out var place) ? place : lastDragPosition;
}
