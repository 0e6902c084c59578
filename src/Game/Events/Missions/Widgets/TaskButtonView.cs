/*
 * Puts the player's mission level in a star that starts hidden. OnFirstFrame checks the two
 * switches once, and only if both are on does it show the star, write the current level and
 * subscribe to the animation signal. From then on the signal's steps set the number, until
 * OnDestroyed unsubscribes.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Missions;

/// <summary>Shows the player's level on the button of the missions tab, if remote config enables this.</summary>
public sealed class TaskButtonView : Component
{
    public SceneObject levelStar = null!;
    public TextLabel currentLevelText = null!;

    LazyInject<IRemoteConfig> remoteConfig = null!;
    LazyInject<IMissionsEntryPoint> missionsEntryPoint = null!;
    SignalBus signals = null!;

    public static SceneObject Build()
    {
        var place = Box("MissionsLevel").Add(out TaskButtonView view);
        view.levelStar = LevelStar("").Fill().Hidden();
        view.currentLevelText = view.levelStar.GetInChildren<TextLabel>(withInactive: true)!;
        return place.With(view.levelStar);
    }

    [Inject]
    void Construct(
        LazyInject<IRemoteConfig> remoteConfig,
        LazyInject<IMissionsEntryPoint> missionsEntryPoint,
        SignalBus signals)
    {
        this.remoteConfig = remoteConfig;
        this.missionsEntryPoint = missionsEntryPoint;
        this.signals = signals;
    }

    protected override void OnFirstFrame()
    {
        // Comes before the other reads, so that Manager is asked for a level only when missions
        // are on.
        if (!missionsEntryPoint.Value!.MissionsEnabled) return;
        if (!remoteConfig.Value!.GetBool("show_user_level_task_icon")) return;

        levelStar.SetActive(true);
        SetupLevelText(missionsEntryPoint.Value.Manager.GetLevelData().CurrentLevelInfo.Level);
        signals.Subscribe<MissionsLevelAnimationUpdateSignal>(UpdateLevelOnAnimation);
    }

    /// <summary>
    /// May run after OnFirstFrame returned early with nothing subscribed; signals is still null if
    /// Construct was never called.
    /// </summary>
    protected override void OnDestroyed() =>
        signals?.Unsubscribe<MissionsLevelAnimationUpdateSignal>(UpdateLevelOnAnimation);

    void UpdateLevelOnAnimation(MissionsLevelAnimationUpdateSignal step) => SetupLevelText(step.MissionLevel);

    void SetupLevelText(int level) => currentLevelText.Text = $"{level}";
}
