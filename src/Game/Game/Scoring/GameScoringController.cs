using System.Collections;
using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>Decides whether a move counts as a new record, and shows the score popups.</summary>
public sealed partial class GameScoringController : Component
{
    const float ScoreFadeInTime = 0.3f;

    public ScoringTemplateProvider scoringTemplateProvider = null!;
    public readonly WiredEvent onHighScore = new();
    public readonly WiredEvent onCombo = new();
    public readonly WiredEvent onStreak = new();

    IRemoteConfig remoteConfig = null!;
    ICaptureRegionToSprite captureRegionToSprite = null!;
    IScoreChangingManager scoreChangingManager = null!;
    IScoreChangingViewFactory scoreChangingViewFactory = null!;
    GameControllerVexo gameController = null!;
    Rectangle screenRectTransform = null!;
    float clearsScoreMultiplier = 1;

    ScoreChangingView? lastScoreChangingView;

    public ScoreChanging? LastScoreChanging { get; set; }
    public ScoreInfo.ScoreType LastBeatenScoreType { get; set; }

    [Inject]
    void Construct(
        IRemoteConfig remoteConfig,
        ICaptureRegionToSprite captureRegionToSprite,
        IScoreChangingManager scoreChangingManager,
        IScoreChangingViewFactory scoreChangingViewFactory)
    {
        this.remoteConfig = remoteConfig;
        this.captureRegionToSprite = captureRegionToSprite;
        this.scoreChangingManager = scoreChangingManager;
        this.scoreChangingViewFactory = scoreChangingViewFactory;

        captureRegionToSprite.PrepareForScreenshot += HideBadges;
        captureRegionToSprite.ScreenshotCaptured += ShowBadges;
    }

    protected override void OnDisabled()
    {
        if (lastScoreChangingView.Alive()) lastScoreChangingView.Object.Destroy();
    }

    protected override void OnDestroyed()
    {
        captureRegionToSprite.PrepareForScreenshot -= HideBadges;
        captureRegionToSprite.ScreenshotCaptured -= ShowBadges;
    }

    public void Initialize(GameControllerVexo gameController, Rectangle screen, float clearsScoreMultiplier)
    {
        this.gameController = gameController;
        screenRectTransform = screen;
        this.clearsScoreMultiplier = clearsScoreMultiplier;

        LastBeatenScoreType = SavesManager.StatsInfo.Value.GetRecordedHighScoreType(gameController.Score);
        LastScoreChanging = new(clearsScoreMultiplier: 1, remoteConfig) { BeatenScoreType = LastBeatenScoreType };
    }

    public ScoreChanging CreateScoreChanging() => new(clearsScoreMultiplier, remoteConfig);

    /// <summary>
    /// Shows the popup for a move, if any. Returns true for records, combos and streaks, for which it raises an event.
    /// </summary>
    public bool CheckAndPushScoringEffect(ScoreChanging scoreChanging, Vector3 position)
    {
        SetRecordAndBadge(scoreChanging);
        var model = ScoringModel.Create(scoreChanging, new ScoringPresenter());
        LastScoreChanging = scoreChanging;

        var template = scoringTemplateProvider.GetTemplate(model, scoreChangingManager.IsDefaultBadgeStyle);
        if (template is not null) Push(template, model, position);

        var resultEvent = scoreChanging switch
        {
            { IsHighScore: true } => onHighScore,
            { IsCombo: true } => onCombo,
            { IsStreak: true } => onStreak,
            _ => null,
        };
        resultEvent?.Invoke();
        return resultEvent is not null;
    }

    /// <summary>Closes the current popup early, so that it does not cover what is shown on the board next.</summary>
    public void ClosePopupSoon()
    {
        if (lastScoreChangingView.Alive()) lastScoreChangingView.CloseSoon();
    }

    /// <summary>Starts the closing animation of the current popup.</summary>
    public void EndPopup()
    {
        if (lastScoreChangingView.Alive()) lastScoreChangingView.EndAnimation();
    }

    /// <summary>
    /// Decides whether a move counts as a new record and whether to show a badge. Each record only counts once per
    /// game.
    /// </summary>
    void SetRecordAndBadge(ScoreChanging score)
    {
        score.GameController = gameController;
        score.BadgesConfig = scoreChangingManager.Badges;

        score.IsHighScore = IsNewRecord(score.BeatenScoreType);
        if (score.IsHighScore) LastBeatenScoreType = score.BeatenScoreType;
        else score.BeatenScoreType = GetBadgeWithoutRecord(score);
        score.AreBadgesEnabled = gameController.AreBadgesEnabled(score);

        ApplyDebugScoreChangingInLoop(score);
        ApplyDebugScoreChanging(score);
    }

    bool IsNewRecord(ScoreInfo.ScoreType type) =>
        type != ScoreInfo.ScoreType.None && type != LastBeatenScoreType && gameController.IsHighScoresRecorded();

    /// <summary>
    /// Returns the badge for a move that is not a record. The moves of a game never get one, because their badges are
    /// still disabled at this point. Only a caller that enables badges beforehand gets a badge.
    /// </summary>
    static ScoreInfo.ScoreType GetBadgeWithoutRecord(ScoreChanging score)
    {
        if (!score.AreBadgesEnabled) return ScoreInfo.ScoreType.None;
        if (score.IsCombo) return ScoreInfo.ScoreType.Combo;
        return score.IsStreak ? ScoreInfo.ScoreType.Streak : ScoreInfo.ScoreType.None;
    }

    void Push(ScoreChangingView template, IScoringModel model, Vector3 position)
    {
        EndPopup();

        var screen = GetInParents<UIScreenWithoutIntent>()!.Object;
        var view = scoreChangingViewFactory.Create(template, screen);
        lastScoreChangingView = view;
        view.Rectangle.LocalScale = Rectangle.LocalScale;   // matches the board, which is scaled down in short windows
        view.Rectangle.WorldPosition = position;

        var group = view.Object.Add<CanvasGroup>();
        group.Alpha = 0;
        Tweens.Fade(group, 1, ScoreFadeInTime).Ease(Ease.InOutSine);

        view.Show(model);
        Run(AdjustRectScreenPosition(view, position));
    }

    void HideBadges() => SetBadgesActive(false);
    void ShowBadges() => SetBadgesActive(true);

    /// <summary>Shows or hides the current popup, which must not appear in screenshots of the board.</summary>
    void SetBadgesActive(bool active)
    {
        if (lastScoreChangingView.Alive()) lastScoreChangingView.Object.SetActive(active);
    }

    /// <summary>
    /// Moves the popup sideways if it would leave the screen, and down if it would extend above the board. Waits for
    /// one frame, until the texts have their final size.
    /// </summary>
    IEnumerator AdjustRectScreenPosition(ScoreChangingView view, Vector3 position)
    {
        yield return null;
        if (!view.Alive()) yield break;

        var width = view.Rectangle.Size.X;
        foreach (var child in view.Object.Children) width = MathF.Max(width, child.Rectangle.Size.X);

        var screen = screenRectTransform.WorldArea();
        var popupUnitInWorld = view.Rectangle.LocalScale.X * screen.Width / screenRectTransform.Size.X;
        var halfWidth = width * (0.5f * popupUnitInWorld);
        position.X = Maths.Clamp(position.X, screen.X + halfWidth, screen.X + screen.Width - halfWidth);
        view.Rectangle.WorldPosition = position;

        var cells = gameController.FieldController.gridContainer.WorldArea();
        view.StayBelow(edge: cells.Y + cells.Height, popupUnitInWorld);
    }
}
