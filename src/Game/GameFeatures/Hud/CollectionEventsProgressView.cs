using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>
/// Shows the progress of a collection event during a game. Hidden if the game does not count towards any event.
/// </summary>
public sealed partial class CollectionEventsProgressView : Component
{
    const string InputBlockerKey = "Collection Events Tutorial";
    const string Open = "Open";
    const string Close = "Close";
    /// <summary>How long the view stays open after the last collected tile, in seconds.</summary>
    const float OpenTime = 1.5f;
    /// <summary>The delay before the bar fills, in seconds.</summary>
    const float PauseTime = 0.5f;

    /// <summary>
    /// The minimum height of the window for the view to sit above the goal. Otherwise, it covers part of the goal, or
    /// the compact view is shown elsewhere.
    /// </summary>
    const float HeightForBoth = 1890;
    /// <summary>The distance from the top of the window if the view sits above the goal.</summary>
    const float TopY = 60;
    /// <summary>The position of the view if it covers part of the goal.</summary>
    const float OverGoalY = GameScreen.GoalY + 10;
    /// <summary>The scale of the view if it covers part of the goal.</summary>
    const float SizeOverGoal = 0.86f;

    /// <summary>The usual position of the compact view, which has no progress bar.</summary>
    const float CompactX = -330;
    const float CompactY = GameScreen.ScoreY;
    /// <summary>The distance of the compact view from a second goal.</summary>
    const float CompactGap = 12;

    public Animator animator = null!;
    public ParticleAttractor attractor = null!;
    /// <summary>The target that collected items fly to in the full view.</summary>
    public ClipPlayer tile = null!;
    /// <summary>The target that collected items fly to in the compact view.</summary>
    public ClipPlayer compactTile = null!;
    public ProgressBarWithDividers progressBar = null!;
    public CollectionEventsParticles particles = null!;
    /// <summary>The icon of the collected item.</summary>
    public Image icon = null!;
    public Image compactIcon = null!;
    public TextLabel compactText = null!;
    public Rectangle place = null!;
    public Rectangle compactPlace = null!;
    public SceneObject ground = null!;

    LazyInject<ITutorialManager> tutorialManager = null!;
    IZorvaneNavigation navigation = null!;
    GameCycleEvents cycle = null!;

    Objective? currentObjective;
    Tween? openTween;
    /// <summary>Whether items have been collected and none of them has left the board yet.</summary>
    bool hasNewItems;
    bool waitingForProgressBar;
    /// <summary>Whether the compact view is shown, because the bar would cover the goal.</summary>
    bool isCompact;
    /// <summary>The display of the second goal, if the game has two. The compact view is placed next to it.</summary>
    Rectangle? goalBesideScore;

    [Inject]
    void Construct(LazyInject<ITutorialManager> tutorialManager, IZorvaneNavigation navigation, GameCycleEvents cycle)
    {
        this.tutorialManager = tutorialManager;
        this.navigation = navigation;
        this.cycle = cycle;
    }

    /// <summary>
    /// Completes when the running progress animation and the tutorial that may follow it have finished; null if neither
    /// is running. The end-of-game flow waits for it.
    /// </summary>
    public Task? ActiveBusyTask { get; private set; }

    ClipPlayer ActiveFlyTarget => isCompact ? compactTile : tile;

    /// <summary>The scale of the game, which is scaled down in short windows.</summary>
    float GameScale => Math.Min(1, Rectangle.Size.Y / GameScreen.Height);

    /// <summary>Shows the view, with the progress of this objective.</summary>
    /// <param name="goalBesideScore">
    /// The display of the second goal, if the game has two. The compact view is placed next to it.
    /// </param>
    public void Initialize(CollectionEventsAssets assets, Objective objective, Rectangle? goalBesideScore)
    {
        currentObjective = objective;
        this.goalBesideScore = goalBesideScore;
        SetVisibilityState(true);

        progressBar.Init([.. objective.Steps.Select(static step => step.Target)], keepProgress: false);
        progressBar.SetProgress(objective.Collected, animate: false, keepProgress: false);
        progressBar.OnAnimationCompleted += () => waitingForProgressBar = false;
        UpdateItemIcons(assets, objective);
        UpdateCompactText();

        objective.OnCollected += OnCollected;
        cycle.GameStartSequenceCompleted += ReturnToIdle;
    }

    protected override void OnDestroyed()
    {
        cycle.GameStartSequenceCompleted -= ReturnToIdle;
        if (currentObjective is not null) currentObjective.OnCollected -= OnCollected;
    }

    /// <summary>
    /// Positions the view. Where it overlaps the goal, it is scaled down so that it does not cover the score.
    /// </summary>
    protected override void OnRectangleChanged()
    {
        var height = Rectangle.Size.Y;
        var isLow = height < HeightForBoth;
        var scale = isLow ? SizeOverGoal * GameScale : 1;
        var overGoalY = OverGoalY * GameScale + place.Size.Y / 2 * scale - height / 2;
        place.LocalScale = new(scale);
        place.AnchoredPosition = new(0, isLow ? overGoalY : -TopY);
        PlaceCompactView();
        ground.SetActive(isLow);

        var staysOn = animator.Graph == alwaysOn;
        if (staysOn) animator.Set(IsLow, isLow);
        isCompact = isLow && staysOn;
        attractor.Target = ActiveFlyTarget.Rectangle;
    }

    public void SetVisibilityState(bool visible) => Object.SetActive(visible);

    public void SetProgress(int value, bool animate) => progressBar.SetProgress(value, animate, keepProgress: true);

    /// <summary>
    /// Returns whether a collected item can leave the board. When a clear completes the objective, only its first item
    /// can.
    /// </summary>
    public bool HasValidObjective() => currentObjective is { IsCompleted: false } || hasNewItems;

    /// <summary>Emits items as particles, unless they have to stay on the board.</summary>
    /// <returns>Whether any items were emitted.</returns>
    public bool EmitParticles(Vector3 position, int count)
    {
        if (count == 0 || !HasValidObjective()) return false;

        particles.Emit(position, count);
        hasNewItems = false;
        return true;
    }

    /// <summary>Blocks input. It is enabled again when a progress animation ends.</summary>
    public void BlockInput() => navigation.DisableInput(InputBlockerKey);
    public void EnableInput() => navigation.EnableInput(InputBlockerKey);

    void PlaceCompactView()
    {
        var x = CompactX;
        if (goalBesideScore.Alive())
        {
            var goal = goalBesideScore.WorldArea();
            var rightEdge = Rectangle.ToLocal(new(goal.X + goal.Width, 0, 0)).X;
            x = rightEdge + CompactGap + compactPlace.Size.X / 2;
        }
        compactPlace.AnchoredPosition = new(x, CompactY * GameScale);
    }

    void UpdateCompactText()
    {
        if (currentObjective is not null) compactText.Text = $"{currentObjective.Collected}/{currentObjective.Target}";
    }

    void UpdateItemIcons(CollectionEventsAssets assets, Objective objective)
    {
        var tileId = objective.GetCurrentStepConfig().Tile.Id;
        if (assets.TryGetTileSet(tileId, out var tileSet))
        {
            particles.Initialize(tileSet.Icon);
            icon.Sprite = tileSet.Icon;
            compactIcon.Sprite = tileSet.Icon;
        }
        else
        {
            ZorvaneLogger.LogError(
                $"Failed to find tile set with tile id: {tileId}, objective id: {objective.ObjectiveId}",
                ZorvaneLogger.Context.Game);
        }
    }

    void OnCollected(Objective objective, Objective.CollectionSource source, int amount)
    {
        if (source != Objective.CollectionSource.Tile) return;

        hasNewItems = true;
        waitingForProgressBar = true;
        ActiveBusyTask ??= FinishProgress();

        var isOpen = openTween is { IsActive: true };
        if (!isCompact && !isOpen) animator.Trigger(Open);

        Tweens.After(this, PauseTime, () => SetProgress(objective.Collected, animate: true)).Unscaled();
        openTween?.Kill();
        openTween = Tweens.After(this, OpenTime, ReturnToIdle).Unscaled();
    }

    void OnItemArrived()
    {
        ActiveFlyTarget.Stop();
        ActiveFlyTarget.Play(caughtClip);
        Sounds.PlayRewardLanding();
        UpdateCompactText();
    }

    void ReturnToIdle()
    {
        UpdateCompactText();
        PlaceCompactView();
        animator.Trigger(Close);
    }

    /// <summary>
    /// Waits for the bar to fill, then shows the tutorial if the player has not seen it yet. Always re-enables input.
    /// </summary>
    async Task FinishProgress()
    {
        try
        {
            var isTutorialDue = tutorialManager.Value!.IsCollectionEventsFtueTutorialAvailable();
            if (isTutorialDue) BlockInput();
            while (waitingForProgressBar && this.Alive()) await Time.NextFrame();
            if (!isTutorialDue || !this.Alive()) return;

            tutorialManager.Value!.SeeCollectionEventsFtueTutorial();
            var tutorial = navigation.Push<CollectEventsTutorialScreen, CollectEventsTutorialScreenIntent>(
                new(ScreenNames.GameScreen, currentObjective), animated: true);
            EnableInput();
            await tutorial.CloseTask;
        }
        finally
        {
            EnableInput();
            ActiveBusyTask = null;
        }
    }
}
