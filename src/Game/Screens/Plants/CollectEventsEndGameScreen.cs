namespace Zorvane.Scripts.Screens;

/// <summary>
/// Shows how newly collected tiles make the plant grow. Closes automatically; players who have seen it before can skip
/// it.
/// </summary>
public sealed partial class CollectEventsEndGameScreen : UIScreen<CollectEventsEndGameScreenIntent>, IScreenData
{
    const float CloseTimeout = 6;
    const int ParticlesToEmit = 7;

    public SceneObject plantHolder = null!;
    /// <summary>Particles for the collected tiles, which fly to the plant.</summary>
    public CollectionEventsParticles collectionEventsParticles = null!;
    public UIStateBool tapToSkipContainerState = [];
    public SceneObject tapToSkip = null!;
    public Image icon = null!;
    /// <summary>Celebrates the progress with one burst per completed step.</summary>
    public ParticleSystem finalParticles = null!;
    public ProgressBarWithDividers progressBar = null!;
    public Localized title = null!;

    PlantProgressView? plantProgressView;
    Tween? autoClose;
    IAnalytics analytics = null!;

    [Inject]
    void Construct(IAnalytics analytics) => this.analytics = analytics;

    public string ScreenName() => ScreenNames.CollectEventsEndGameScreen;
    public UIScreenWithoutIntent Screen() => this;

    /// <summary>
    /// Starts the timer that closes the screen. Done before the animation starts, so that the player can continue even
    /// if that fails.
    /// </summary>
    public override void OnScreenLoading() => autoClose = Tweens.After(this, CloseTimeout, Close);

    public override void OnScreenLoaded()
    {
        var (_, objective, assets, model) = Intent!;
        if (objective.IsCompleted) Tweens.After(this, CelebrationStart, () => title.Term = "Plants/Completed");
        tapToSkipContainerState.SetState(model.MetaAnimationSeen);
        ShowTile(objective, assets);
        ShowProgress(objective);

        plantProgressView = PlantProgressView.Place(assets, objective, plantHolder);
        if (plantProgressView is not null)
        {
            plantProgressView.Init(objective, skipAnimation: false, isLobby: false);
            LogShown();
        }

        model.SeeMetaAnimation();
        objective.ResetCollectedInGameplay();
    }

    /// <summary>Shows the picture of the tiles that the player collects.</summary>
    void ShowTile(Objective objective, CollectionEventsAssets assets)
    {
        var tile = objective.GetCurrentStepConfig().Tile.Id;
        if (assets.TryGetTileSet(tile, out var tileSet))
        {
            icon.Sprite = tileSet.Icon;
            collectionEventsParticles.Initialize(tileSet.Icon);
        }
        else
        {
            ZorvaneLogger.LogError(
                $"Failed to find tile set with tile id: {tile}, objective id: {objective.ObjectiveId}",
                ZorvaneLogger.Context.Game);
        }
    }

    /// <summary>Animates the progress bar from the progress before the game to the current one.</summary>
    void ShowProgress(Objective objective)
    {
        progressBar.Init([.. objective.Steps.Select(static step => step.Target)], keepProgress: true);
        progressBar.SetProgress(objective.CollectedDifference, animate: false, keepProgress: true);
        progressBar.OnAnimationCompleted += EmitProgressParticles;
        progressBar.SetProgress(objective.Collected, animate: true, keepProgress: true);
    }

    void LogShown() => analytics.LogScreenShown(new()
    {
        Name = AnalyticEvents.ScreenShown,
        ScreenName = ScreenName(),
        ArgumentType = "event_id",
        ArgumentValue = Intent!.CollectEvent.CollectEventId.Id,
        PayloadString = new Dictionary<string, string?> { ["source"] = ScreenNames.GameScreen },
    });

    void EmitProgressParticles()
    {
        collectionEventsParticles.Emit(1);
        for (var i = 1; i < ParticlesToEmit; i++)
        {
            var delay = 0.2f + 0.1f * GlobalRandom.Value;
            Tweens.After(this, delay, () => collectionEventsParticles.Emit(1)).Unscaled();
        }
        finalParticles.Bursts[0].Cycles = Intent!.Objective.CompletedStepsCount;
    }

    public void OnClickSkipButton()
    {
        if (HasLeftStack) return;

        autoClose?.Kill();
        progressBar.StopAnimations();
        plantProgressView?.StopAnimations();
        Close();

        analytics.LogScreenInteraction("close", ScreenName(), analytics.CurrentGameType);
    }

    /// <summary>Equivalent to pressing the skip button, if it is available.</summary>
    public override void OnAndroidBackPressed()
    {
        if (tapToSkip.ActiveSelf) OnClickSkipButton();
    }
}
