using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>Shows the progress of a collection event during a game.</summary>
public sealed partial class CollectionEventsProgressView : Component
{
    const string InputBlockerKey = "Collection Events Tutorial";
    const string Open = "Open";
    const string Close = "Close";
    /// <summary>
    /// How long the view stays open after the last collected tile, and the delay before the bar fills, in seconds.
    /// </summary>
    const float OpenTime = 1.5f;
    const float PauseTime = 0.5f;
    /// <summary>
    /// The view sits above the goal if the window is tall enough for both. Otherwise, it covers part of the goal, or
    /// the compact view is shown elsewhere.
    /// </summary>
    const float HeightForBoth = 1890;
    const float TopY = 60;
    const float OverGoalY = GameScreen.GoalY + 10;
    const float SizeOverGoal = 0.86f;
    /// <summary>
    /// The usual position of the compact view, which has no progress bar, and its distance from a second goal.
    /// </summary>
    const float CompactX = -330;
    const float CompactY = GameScreen.ScoreY;
    const float CompactGap = 12;

    public Animator animator = null!;
    public ParticleAttractor attractor = null!;
    /// <summary>The targets that collected items fly to in the full and in the compact view.</summary>
    public ClipPlayer tile = null!;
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

    CollectionEventsAssets? assets;
    Objective? currentObjective;
    LazyInject<ITutorialManager> tutorialManager = null!;
    IZorvaneNavigation navigation = null!;
    GameCycleEvents cycle = null!;
    Tween? openTween;
    /// <summary>
    /// The number of items that were collected last, reset to 0 as soon as the first of them leaves the board.
    /// </summary>
    int lastCollectedAmount;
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

    public void Initialize(CollectionEventsAssets? assets)
    {
        this.assets = assets;
        progressBar.OnAnimationCompleted += () => waitingForProgressBar = false;
        cycle.GameStartSequenceCompleted += ReturnToIdle;
    }

    /// <summary>
    /// Positions the view. Where it overlaps the goal, it is scaled down so that it does not cover the score.
    /// </summary>
    protected override void OnRectangleChanged()
    {
        var height = Rectangle.Size.Y;
        var isLow = height < HeightForBoth;
        var game = Math.Min(1, height / GameScreen.Height);
        var size = isLow ? SizeOverGoal * game : 1;
        place.LocalScale = new(size);
        place.AnchoredPosition = new(0, isLow ? OverGoalY * game + place.Size.Y / 2 * size - height / 2 : -TopY);
        PlaceCompactView();
        ground.SetActive(isLow);
        var staysOn = animator.Graph == alwaysOn;
        if (staysOn) animator.Set(IsLow, isLow);
        isCompact = isLow && staysOn;
        attractor.Target = ActiveFlyTarget.Rectangle;
    }

    public void SetGoalBesideScore(Rectangle? goalBesideScore) => this.goalBesideScore = goalBesideScore;

    void PlaceCompactView()
    {
        var x = CompactX;
        if (goalBesideScore.Alive())
        {
            var goal = goalBesideScore.WorldArea();
            x = Rectangle.ToLocal(new(goal.X + goal.Width, 0, 0)).X + CompactGap + compactPlace.Size.X / 2;
        }
        compactPlace.AnchoredPosition = new(x, CompactY * Math.Min(1, Rectangle.Size.Y / GameScreen.Height));
    }

    protected override void OnDestroyed()
    {
        cycle.GameStartSequenceCompleted -= ReturnToIdle;
        if (currentObjective is not null) currentObjective.OnCollected -= OnCollected;
    }

    /// <summary>Sets the objective whose progress is shown. If there is none, the view is hidden.</summary>
    public void SetObjective(Objective? objective)
    {
        if (currentObjective is not null) currentObjective.OnCollected -= OnCollected;
        currentObjective = objective;
        SetVisibilityState(objective is not null);
        if (objective is null) return;
        objective.OnCollected += OnCollected;
        progressBar.Init([.. objective.Steps.Select(static step => step.Target)], keepProgress: false);
        progressBar.SetProgress(objective.Collected, animate: false, keepProgress: false);
        UpdateItemIcons(objective);
        UpdateCompactText();
    }

    ClipPlayer ActiveFlyTarget => isCompact ? compactTile : tile;

    void UpdateCompactText()
    {
        if (currentObjective is not null) compactText.Text = $"{currentObjective.Collected}/{currentObjective.Target}";
    }

    void OnItemArrived()
    {
        ActiveFlyTarget.Stop();
        ActiveFlyTarget.Play("Caught");
        Sounds.PlayRewardLanding();
        UpdateCompactText();
    }

    public void SetVisibilityState(bool visible) => Object.SetActive(visible);

    void UpdateItemIcons(Objective objective)
    {
        var tile = objective.GetCurrentStepConfig().Tile.Id;
        if (assets?.TryGetTileSet(tile, out var tileSet) == true)
        {
            particles.Initialize(tileSet.Icon);
            icon.Sprite = compactIcon.Sprite = tileSet.Icon;
        }
        else
        {
            ZorvaneLogger.LogError(
                $"Failed to find tile set with tile id: {tile}, objective id: {objective.ObjectiveId}", ZorvaneLogger.Context.Game);
        }
    }

    /// <summary>
    /// Whether the objective is still incomplete, or none of the items that were collected last has left the board yet.
    /// </summary>
    public bool HasValidObjective() => currentObjective is { IsCompleted: false } || lastCollectedAmount > 0;

    /// <summary>Emits items as particles if <see cref="HasValidObjective"/> returns true.</summary>
    /// <returns>Whether any items were emitted.</returns>
    public bool EmitParticles(Vector3 position, int count)
    {
        if (count == 0 || !HasValidObjective()) return false;
        particles.Emit(position, count);
        lastCollectedAmount = 0;
        return true;
    }

    public void SetProgress(int value, bool animate) => progressBar.SetProgress(value, animate, keepProgress: true);

    /// <summary>Blocks input. It is enabled again when a progress animation ends.</summary>
    public void BlockInput() => navigation.DisableInput(InputBlockerKey);
    public void EnableInput() => navigation.EnableInput(InputBlockerKey);

    void OnCollected(Objective objective, Objective.CollectionSource source, int amount)
    {
        if (source != Objective.CollectionSource.Tile) return;
        lastCollectedAmount = amount;
        waitingForProgressBar = true;
        ActiveBusyTask ??= FinishProgress();
        if (!isCompact && openTween is not { IsActive: true }) animator.Trigger(Open);
        Tweens.After(this, PauseTime, () => SetProgress(objective.Collected, animate: true)).Unscaled();
        openTween?.Kill();
        openTween = Tweens.After(this, OpenTime, ReturnToIdle).Unscaled();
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
