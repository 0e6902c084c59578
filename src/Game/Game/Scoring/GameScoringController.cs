using System.Collections;
using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>Creates the score of each move and shows in a popup what the move earned.</summary>
public sealed partial class GameScoringController : Component
{
    const float ScoreFadeInTime = 0.3f;

    public ScoringTemplateProvider scoringTemplateProvider = null!;
    public readonly WiredEvent onHighScore = new(), onCombo = new(), onStreak = new();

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
        IRemoteConfig remoteConfig, ICaptureRegionToSprite captureRegionToSprite, IScoreChangingManager scoreChangingManager,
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
        LastScoreChanging = new(1, remoteConfig) { BeatenScoreType = LastBeatenScoreType };
    }

    public ScoreChanging CreateScoreChanging() => new(clearsScoreMultiplier, remoteConfig);

    /// <summary>Shows the popup of a move. Returns true for a best score, a combo or a streak, which have sounds of their own.</summary>
    public bool CheckAndPushScoringEffect(ScoreChanging scoreChanging, Vector3 position)
    {
        Complete(scoreChanging);
        var model = ScoringModel.Create(scoreChanging, new ScoringPresenter());
        LastScoreChanging = scoreChanging;
        var template = scoringTemplateProvider.GetTemplate(model, scoreChangingManager.IsDefaultBadgeStyle);
        if (template is not null) Push(template, model, position);
        if (scoreChanging.IsHighScore) onHighScore.Invoke();
        else if (scoreChanging.IsCombo) onCombo.Invoke();
        else if (scoreChanging.IsStreak) onStreak.Invoke();
        else return false;
        return true;
    }

    /// <summary>Closes the popup of the last move early, so that it does not cover what appears on the board.</summary>
    public void ClosePopupSoon()
    {
        if (lastScoreChangingView.Alive()) lastScoreChangingView.CloseSoon();
    }

    /// <summary>Closes the popup at once, because another one follows or the game leaves the screen.</summary>
    public void EndPopup()
    {
        if (lastScoreChangingView.Alive()) lastScoreChangingView.EndAnimation();
    }

    /// <summary>Sets the record and the badges of a move. The record of each period can only be beaten once per game.</summary>
    void Complete(ScoreChanging score)
    {
        score.GameController = gameController;
        score.BadgesConfig = scoreChangingManager.Badges;
        score.IsHighScore = score.BeatenScoreType != ScoreInfo.ScoreType.None && score.BeatenScoreType != LastBeatenScoreType
            && gameController.IsHighScoresRecorded();
        if (score.IsHighScore) LastBeatenScoreType = score.BeatenScoreType;
        else
            score.BeatenScoreType = !score.AreBadgesEnabled ? ScoreInfo.ScoreType.None
                : score.IsCombo ? ScoreInfo.ScoreType.Combo
                : score.IsStreak ? ScoreInfo.ScoreType.Streak
                : ScoreInfo.ScoreType.None;
        score.AreBadgesEnabled = gameController.AreBadgesEnabled(score);
        ApplyDebugScoreChangingInLoop(score);
        ApplyDebugScoreChanging(score);
    }

    void Push(ScoreChangingView template, IScoringModel model, Vector3 position)
    {
        EndPopup();
        var view = lastScoreChangingView = scoreChangingViewFactory.Create(template, GetInParents<UIScreenWithoutIntent>()!.Object);
        view.Rectangle.LocalScale = Rectangle.LocalScale;   // scaled down with the board in a low window
        view.Rectangle.WorldPosition = position;
        var group = view.Object.Add<CanvasGroup>();
        group.Alpha = 0;
        Tweens.Fade(group, 1, ScoreFadeInTime).Ease(Ease.InOutSine);
        view.Show(model);
        Run(AdjustRectScreenPosition(view, position));
    }

    void HideBadges() => SetBadgesActive(false);
    void ShowBadges() => SetBadgesActive(true);

    /// <summary>Shows or hides the popup of the last move. It is hidden while a screenshot of the board is taken.</summary>
    void SetBadgesActive(bool active)
    {
        if (lastScoreChangingView.Alive()) lastScoreChangingView.Object.SetActive(active);
    }

    /// <summary>Moves the popup away from the edge of the screen, one frame later, when its texts have their final width.</summary>
    IEnumerator AdjustRectScreenPosition(ScoreChangingView view, Vector3 position)
    {
        yield return null;
        if (!view.Alive()) yield break;
        var half = view.Rectangle.Size.X;
        foreach (var child in view.Object.Children) half = MathF.Max(half, child.Rectangle.Size.X);
        var screen = screenRectTransform.WorldArea();
        var unit = view.Rectangle.LocalScale.X * screen.Width / screenRectTransform.Size.X;
        half *= 0.5f * unit;
        position.X = Maths.Clamp(position.X, screen.X + half, screen.X + screen.Width - half);
        view.Rectangle.WorldPosition = position;
        var cells = gameController.FieldController.gridContainer.WorldArea();
        view.StayBelow(cells.Y + cells.Height, unit);
    }
}
