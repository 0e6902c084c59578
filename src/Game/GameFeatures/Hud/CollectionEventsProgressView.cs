using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>
/// Shows the progress of a collection event during a game. Hidden if the game does not count towards any event.
/// <para>
/// There are two variants: one appears only while the player collects items, the other stays visible. In low windows,
/// the first one briefly covers the goal, while the second one shows the compact view in place of the full one.
/// </para>
/// </summary>
public sealed partial class CollectionEventsProgressView : Component
{
    const string InputBlockerKey = "Collection Events Tutorial";
    /// <summary>The animator's trigger for collected items.</summary>
    const string Open = "Open";
    /// <summary>The animator's trigger for the view's state between collections.</summary>
    const string Close = "Close";
    /// <summary>How long the view stays open after the last collected tile, in seconds.</summary>
    const float OpenTime = 1.5f;
    /// <summary>The delay before the bar fills, in seconds.</summary>
    const float PauseTime = 0.5f;

    /// <summary>The minimum height of a window in which the full view fits above the goal.</summary>
    const float MinHeightAboveGoal = 1890;
    /// <summary>The distance of the full view from the top of the window, if it fits above the goal.</summary>
    const float TopMargin = 60;
    /// <summary>How far above the centre of the game the full view is if it covers the goal.</summary>
    const float OverGoalY = GameScreen.GoalY + 10;
    /// <summary>The scale of the full view if it covers the goal. Keeps the score visible.</summary>
    const float ScaleOverGoal = 0.86f;

    /// <summary>The usual position of the compact view, to the left of the score.</summary>
    const float CompactX = -330;
    const float CompactY = GameScreen.ScoreY;
    /// <summary>The distance of the compact view from a goal in its usual position.</summary>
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
    /// <summary>The area of the full view.</summary>
    public Rectangle place = null!;
    /// <summary>The area of the compact view.</summary>
    public Rectangle compactPlace = null!;
    /// <summary>The background of the full view, which is needed only if it covers the goal.</summary>
    public SceneObject ground = null!;

    LazyInject<ITutorialManager> tutorialManager = null!;
    IZorvaneNavigation navigation = null!;
    GameCycleEvents cycle = null!;
    CollectionEventsAssets assets = null!;

    Objective? currentObjective;
    /// <summary>Closes the view after a while. Active as long as the view is open.</summary>
    Tween? closeTimer;
    /// <summary>Whether items have been collected and none of them has left the board yet.</summary>
    bool hasNewItems;
    /// <summary>Whether the bar has yet to fill, or is filling.</summary>
    bool waitingForProgressBar;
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

    bool IsAlwaysVisible => animator.Graph == alwaysOn;
    /// <summary>Whether the window is too low for the full view to fit above the goal.</summary>
    bool IsWindowLow => Rectangle.Size.Y < MinHeightAboveGoal;
    bool IsCompact => IsAlwaysVisible && IsWindowLow;
    ClipPlayer ActiveFlyTarget => IsCompact ? compactTile : tile;

    /// <summary>The scale of the game, which shrinks to fit the window.</summary>
    float GameScale => Math.Min(1, Rectangle.Size.Y / GameScreen.Height);

    /// <summary>Shows the view, with the progress of this objective.</summary>
    /// <param name="goalBesideScore">
    /// The goal to the left of the score, if the game has one there. The compact view is then placed between them.
    /// </param>
    public void Initialize(CollectionEventsAssets assets, Objective objective, Rectangle? goalBesideScore)
    {
        this.assets = assets;
        this.goalBesideScore = goalBesideScore;
        progressBar.OnAnimationCompleted += () => waitingForProgressBar = false;
        cycle.GameStartSequenceCompleted += ReturnToIdle;
        SetObjective(objective);
    }

    /// <summary>Shows the progress of another objective, or hides the view if there is none.</summary>
    public void SetObjective(Objective? objective)
    {
        if (currentObjective is not null) currentObjective.OnCollected -= OnCollected;
        currentObjective = objective;
        SetVisibilityState(objective is not null);
        if (objective is null) return;

        objective.OnCollected += OnCollected;
        // Show what was collected earlier without the effect for new progress, which keepProgress would add.
        progressBar.Init([.. objective.Steps.Select(static step => step.Target)], keepProgress: false);
        progressBar.SetProgress(objective.Collected, animate: false, keepProgress: false);
        UpdateItemIcons(objective);
        UpdateCompactText();
    }

    protected override void OnDestroyed()
    {
        cycle.GameStartSequenceCompleted -= ReturnToIdle;
        if (currentObjective is not null) currentObjective.OnCollected -= OnCollected;
    }

    protected override void OnRectangleChanged()
    {
        if (IsWindowLow) PlaceOverGoal();
        else PlaceAboveGoal();
        ground.SetActive(IsWindowLow);
        PlaceCompactView();

        if (IsAlwaysVisible) animator.Set(IsLow, IsWindowLow);   // selects the full or the compact view
        attractor.Target = ActiveFlyTarget.Rectangle;
    }

    void PlaceAboveGoal()
    {
        place.LocalScale = new(1);
        place.AnchoredPosition = new(0, -TopMargin);
    }

    void PlaceOverGoal()
    {
        var scale = ScaleOverGoal * GameScale;
        var centre = OverGoalY * GameScale;
        var topEdge = centre + place.Size.Y / 2 * scale;
        var topOfWindow = Rectangle.Size.Y / 2;

        place.LocalScale = new(scale);
        place.AnchoredPosition = new(0, topEdge - topOfWindow);
    }

    public void SetVisibilityState(bool visible) => Object.SetActive(visible);

    public void SetProgress(int value, bool animate) => progressBar.SetProgress(value, animate, keepProgress: true);

    /// <summary>
    /// Returns whether a collected item can fly to the view. If a clear collects several items and completes the
    /// objective, only the first one can.
    /// </summary>
    public bool HasValidObjective() => currentObjective is { IsCompleted: false } || hasNewItems;

    /// <summary>Lets collected items fly to the view as particles, if they can.</summary>
    /// <returns>Whether any items were emitted.</returns>
    public bool EmitParticles(Vector3 position, int count)
    {
        if (count == 0 || !HasValidObjective()) return false;

        particles.Emit(position, count);
        hasNewItems = false;
        return true;
    }

    /// <summary>Blocks input. <see cref="FinishProgress"/> enables it again.</summary>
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

    void UpdateItemIcons(Objective objective)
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

        var isOpen = closeTimer is { IsActive: true };
        if (!IsCompact && !isOpen) animator.Trigger(Open);

        Tweens.After(this, PauseTime, () => SetProgress(objective.Collected, animate: true)).Unscaled();
        closeTimer?.Kill();
        closeTimer = Tweens.After(this, OpenTime, ReturnToIdle).Unscaled();
    }

    /// <summary>Called when a collected item has flown to the view.</summary>
    void OnItemArrived()
    {
        ActiveFlyTarget.Stop();
        ActiveFlyTarget.Play(caughtClip);
        Sounds.PlayRewardLanding();
        UpdateCompactText();
    }

    /// <summary>
    /// Hides the view until the next items are collected. The variant that stays visible returns to its usual size; at
    /// the start of a game, this is when it appears.
    /// </summary>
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

            tutorialManager.Value!.SeeCollectionEventsFtueTutorial();   // marks it as seen
            var tutorial = navigation.Push<CollectEventsTutorialScreen, CollectEventsTutorialScreenIntent>(
                new(ScreenNames.GameScreen, currentObjective), animated: true);
            EnableInput();   // the player must be able to use the tutorial
            await tutorial.CloseTask;
        }
        finally
        {
            EnableInput();
            ActiveBusyTask = null;
        }
    }
}
