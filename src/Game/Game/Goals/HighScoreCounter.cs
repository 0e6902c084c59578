using System.Collections;
using System.Numerics;
using Standing = Zorvane.Scripts.Game.ScoreCounterScoreView.Standing;

/// <summary>
/// Shows the next record to beat. It is a vertical strip with one line per period, longer periods above shorter ones,
/// and scrolls to the next record when one is beaten. The player can drag it to see the other records.
/// </summary>
public sealed partial class HighScoreCounter : ScoreCurrencyNotificationDisplayer, IBeginDrag, IDrag, IEndDrag
{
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

    ScoreInfo.ScoreType currentScore;
    ScoreInfo.ScoreType visibleScore;
    Tween? tween;
    Vector2 dragCachedPosition;
    Routine? backAfterDelayRoutine;
    Standing standing;
    bool initialized;
    bool isFirstGame;

    [Inject]
    void Construct(UserStats userStats, IAnalytics analytics)
    {
        this.userStats = userStats;
        this.analytics = analytics;
    }

    public BaseFlyTarget FlyTarget => flyTarget;
    public TextLabel ShownNumber => scoreLabelsSorted[IndexOf(visibleScore)].scoreText;
    public Rectangle ContentRect => verticalLayoutGroup.Rectangle;
    public int NumberOfStates => scoreLabelsSorted.Count;

    long ShownTarget => scoreLabelsSorted.Find(line => line.GetScoreType() == currentScore)?.ShownScore ?? 0;

    /// <summary>The distance between two lines.</summary>
    float LineDistance => scoreLabelsSorted[0].Rectangle.Size.Y + verticalLayoutGroup.Spacing;

    /// <summary>The scroll position of the last line. The first line is at 0.</summary>
    float End => PositionOf(NumberOfStates - 1);

    bool IsDraggable => initialized && NumberOfStates > 1;

    public void Initialize(bool showStartAnimation)
    {
        flyTarget.Initialize();
        isFirstGame = SavesManager.UserInfo.Value is { CountOfGames: 0 } player && player.MaxScore <= Getter();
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
        if (target.Type == currentScore) return;

        SetScore(target.Type, forceScroll: !animate);
        if (!animate) tween?.Complete();
        currentScore = target.Type;
    }

    Standing GetStanding(long score, long target)
    {
        if (score < target) return Standing.Below;
        return isFirstGame ? Standing.First : Standing.Above;
    }

    /// <summary>
    /// Scrolls to a record. Celebrates if it is not the current target, unless <paramref name="forceScroll"/> is set.
    /// </summary>
    public void SetScore(ScoreInfo.ScoreType scoreType, bool forceScroll) => SetScore(IndexOf(scoreType), forceScroll);

    void SetScore(int line, bool forceScroll)
    {
        tween?.Kill();
        var y = Math.Max(PositionOf(line), End);
        var steps = Math.Abs(IndexOf(visibleScore) - line);
        if (steps == 0 && MathF.Abs(ContentRect.AnchoredPosition.Y - y) > PositionTolerance) steps = 1;
        tween = Tweens.MoveAnchoredY(ContentRect, y, spinSpeed * steps).Ease(ease);
        if (line >= NumberOfStates) return;

        visibleScore = scoreLabelsSorted[line].GetScoreType();
        if (!forceScroll && visibleScore != currentScore && NumberOfStates > 1) EmitBurst();
    }

    /// <summary>Returns the scroll position that shows a line.</summary>
    float PositionOf(int line) => -LineDistance * line;

    void EmitBurst()
    {
        if (particleSystemBurst.Alive()) particleSystemBurst.Emit(BurstCount);
    }

    int IndexOf(ScoreInfo.ScoreType type)
    {
        var line = scoreLabelsSorted.FindIndex(line => !line.isDuplicate && line.GetScoreType() == type);
        return line < 0 ? NumberOfStates : line;
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (!IsDraggable) return;

        tween?.Kill();
        if (backAfterDelayRoutine is not null) Stop(backAfterDelayRoutine);
        // Some records may have been raised during this game.
        foreach (var line in scoreLabelsSorted) line.Init(line.ScoreInfo!);

        dragCachedPosition = PointerOnStrip(e);
        analytics.LogScreenInteraction(ScreenElements.HighScoreCounter, ScreenNames.GameScreen, gameType: null);
    }

    /// <summary>Scrolls with the pointer and wraps around at both ends.</summary>
    public void OnDrag(PointerEvent e)
    {
        if (!IsDraggable) return;

        var pointer = PointerOnStrip(e);
        var y = ContentRect.AnchoredPosition.Y + pointer.Y - dragCachedPosition.Y;
        if (y >= 0) y = End;
        else if (y <= End) y = 0;
        else dragCachedPosition = pointer;
        ContentRect.AnchoredPosition = new(0, y);
    }

    /// <summary>Snaps to the nearest line, and returns to the record to beat after a short delay.</summary>
    public void OnEndDrag(PointerEvent e)
    {
        if (!IsDraggable) return;

        var nearestLine = (int)MathF.Round(-ContentRect.AnchoredPosition.Y / LineDistance);
        SetScore(nearestLine, forceScroll: true);
        backAfterDelayRoutine = Run(ScrollBack());
    }

    IEnumerator ScrollBack()
    {
        yield return Wait.Seconds(ScrollBackDelay);
        SetScore(currentScore, forceScroll: true);
        backAfterDelayRoutine = null;
    }

    Vector2 PointerOnStrip(PointerEvent e) =>
        Rectangle.ScreenToLocal(e.Position, out var place) ? place : dragCachedPosition;
}
