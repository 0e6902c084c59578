using System.Collections;

namespace Zorvane.Missions;

/// <summary>
/// Shows the player's level and the progress towards the next one. Animates the XP of collected rewards and celebrates
/// each new level.
/// </summary>
public sealed partial class MissionsLevelView : Component
{
    /// <summary>One animation of the progress bar, which may end with a new level.</summary>
    readonly record struct AnimationStep(long Start, long End, long Max, int Level, bool IsLevelUpStep);

    /// <summary>
    /// This level has the numeral X even if it is not the tenth with its name, but no numeral if it is the first.
    /// </summary>
    const int LevelWithNumberTen = 510;

    public DailyMissionsLevelUpAnimation dailyMissionsLevelUpAnimation = null!;
    public ProgressBarAnimation progressBarAnimation = null!;
    public TextLabel currentLevelText = null!;
    public TextLabel nextLevelText = null!;
    /// <summary>The star of the next level. Hidden at the last level.</summary>
    public SceneObject nextLevelStar = null!;
    /// <summary>The level's name.</summary>
    public Localized badgeTextLocalization = null!;
    /// <summary>The delay between collecting a reward and animating the progress bar, in seconds.</summary>
    public float animationStartDelay = 0.45f;
    /// <summary>Raised when all collected rewards have been shown.</summary>
    public readonly WiredEvent animationCompleted = new();

    IMissionsManager? missionsManager;
    SignalBus signalBus = null!;
    /// <summary>The level and XP that the progress bar shows or is moving towards.</summary>
    MissionsLevelDto shownLevel;
    bool isAnimationInProgress;

    [Inject]
    void Construct(IMissionsManager missionsManager, SignalBus signalBus)
    {
        this.missionsManager = missionsManager;
        this.signalBus = signalBus;
    }

    protected override void OnFirstFrame()
    {
        signalBus.Subscribe<MissionCollectedSignal>(OnMissionCollected);
        missionsManager!.MissionsChanged += SetupView;   // the levels are not known until there are missions
        SetupView();
    }

    protected override void OnEnabled()
    {
        if (missionsManager is not null) SetupView();
    }

    protected override void OnDestroyed()
    {
        signalBus?.Unsubscribe<MissionCollectedSignal>(OnMissionCollected);
        missionsManager?.MissionsChanged -= SetupView;
    }

    /// <summary>Shows the current level without animation.</summary>
    void SetupView()
    {
        if (isAnimationInProgress) return;

        shownLevel = missionsManager!.GetLevelData();
        var (level, xp) = shownLevel;
        progressBarAnimation.SetValue(0, xp, missionsManager.GetXpForLevelUpToLevel(level.Level + 1));
        SetupLevel(level.Level);
    }

    /// <summary>
    /// Shows a level. At the last one, the bar is full, has no numbers, and takes the place of the next level's star.
    /// </summary>
    void SetupLevel(int level)
    {
        currentLevelText.Text = $"{level}";
        nextLevelText.Text = $"{level + 1}";
        SetupLevelName(badgeTextLocalization, level);

        var isLast = missionsManager!.GetLevelInfo(level).IsLast;
        nextLevelStar.SetActive(!isLast);
        progressBarAnimation.progressText!.Object.SetActive(!isLast);
        var bar = progressBarAnimation.Rectangle;
        bar.SizeDelta = bar.SizeDelta with { X = isLast ? LastBarWidth : BarWidth };
        if (isLast) progressBarAnimation.SetValue(0, 1, 1);
    }

    void SetupLevelName(Localized name, int level)
    {
        name.Get<TextParameters>()!["NUM"] = GetRomanNumber(level);
        name.Term = missionsManager!.GetLevelInfo(level).LocalizationKey;
    }

    /// <summary>
    /// Returns the level's Roman numeral among the levels that share its name, or an empty string for the first of
    /// them.
    /// </summary>
    string GetRomanNumber(int level)
    {
        var key = missionsManager!.GetLevelInfo(level).LocalizationKey;
        var position = 1;
        for (var previous = level - 1; previous >= 1; previous--)
        {
            if (missionsManager.GetLevelInfo(previous).LocalizationKey != key) break;
            position++;
        }

        if (position == 1) return "";
        return StringExtensions.ConvertNumberToRomanString(level == LevelWithNumberTen ? 10 : position);
    }

    void OnMissionCollected(MissionCollectedSignal signal)
    {
        if (IsActiveAndEnabled && !isAnimationInProgress) Run(ShowProgressAnimation());
    }

    /// <summary>
    /// Animates the XP of collected rewards. Rewards collected during the animation are shown together afterwards.
    /// </summary>
    IEnumerator ShowProgressAnimation()
    {
        isAnimationInProgress = true;
        try
        {
            yield return Wait.Seconds(animationStartDelay);
            while (shownLevel != missionsManager!.GetLevelData())
            {
                var previousLevel = shownLevel;
                shownLevel = missionsManager.GetLevelData();
                foreach (var step in GetSteps(previousLevel, shownLevel)) yield return ShowStepAnimation(step);
            }
            animationCompleted.Invoke();
        }
        finally
        {
            isAnimationInProgress = false;
            // If the player has left during the animation, other views must still be updated to the new level.
            if (!IsActiveAndEnabled)
            {
                var level = missionsManager!.GetLevelData().CurrentLevelInfo.Level;
                signalBus.Fire(new MissionsLevelAnimationUpdateSignal(level));
            }
        }
    }

    IEnumerable<AnimationStep> GetSteps(MissionsLevelDto from, MissionsLevelDto to)
    {
        var start = from.CurrentXp;
        var level = from.CurrentLevelInfo.Level;
        while (level < to.CurrentLevelInfo.Level)
        {
            level++;
            var levelUpXp = missionsManager!.GetXpForLevelUpToLevel(level);
            yield return new(start, End: levelUpXp, Max: levelUpXp, level, IsLevelUpStep: true);
            start = 0;
        }

        if (to.CurrentLevelInfo.IsLast) yield break;
        var nextLevelXp = missionsManager!.GetXpForLevelUpToLevel(level + 1);
        yield return new(start, End: to.CurrentXp, Max: nextLevelXp, level, IsLevelUpStep: false);
    }

    IEnumerator ShowStepAnimation(AnimationStep step)
    {
        yield return progressBarAnimation.ShowAnimation(0, step.Start, step.End, step.Max);
        if (step.IsLevelUpStep)
        {
            yield return Wait.Until(() => dailyMissionsLevelUpAnimation.CloseAnimationFinished);
            SetupLevelName(dailyMissionsLevelUpAnimation.levelNameText, step.Level);
            dailyMissionsLevelUpAnimation.levelNumberText.Text = $"{step.Level}";
            yield return dailyMissionsLevelUpAnimation.PlayAnimation();
        }

        signalBus.Fire(new MissionsLevelAnimationUpdateSignal(step.Level));
        SetupLevel(step.Level);
    }
}
