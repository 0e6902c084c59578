namespace Zorvane.Scripts.Game;

// Introduces the daily missions with an overlay that points at their button in the lobby, and with a card that explains
// them.
public sealed partial class ZorvaneTutorialManager
{
    public enum OnboardingTutorialType { None = 0, OnboardingOverlayAndCardOnly = 1 }

    public const string MissionsFtueTutorialCardKey = "daily_missions_ftue_tutorial_card_seen";
    public const string MissionsFtueOnboardingTutorialKey = "missions_ftue_onboarding_tutorial_seen";

    public OnboardingTutorialType GetOnboardingTutorialType() =>
        remoteConfig.GetString("daily_tasks_tutorial_mode") == "onboarding_overlay_and_card_only"
            ? OnboardingTutorialType.OnboardingOverlayAndCardOnly
            : OnboardingTutorialType.None;

    public IJob GetMissionsShowOnboardingOverlayJob() =>
        ShowPopupJob.CreateJob<OnboardingTutorialScreen, OnboardingTutorialScreenIntent>(
            navigation, GetMissionsOnboardingTutorialScreenIntent, ShouldShowMissionsOverlay);

    /// <summary>
    /// Returns the intent for the overlay. The arrow points down, because the button is at the bottom of the screen.
    /// </summary>
    public OnboardingTutorialScreenIntent GetMissionsOnboardingTutorialScreenIntent()
    {
        var button = targetsManager.GetTargetByKey(MissionsFtueOnboardingTutorialKey);
        return new(button?.Rectangle, MissionsFtueOnboardingTutorialKey, BottomArrow: true);
    }

    /// <summary>
    /// Returns the job that shows the card. Whether to show the card is decided now, not when the job runs.
    /// </summary>
    public IJob GetMissionsShowOnboardingCardJob()
    {
        var shouldShow = ShouldShowMissionsTutorial(MissionsFtueTutorialCardKey);
        return ShowPopupJob.CreateJob<MissionsOnboardingTutorialCardScreen, MissionsOnboardingTutorialCardScreenIntent>(
            navigation, static () => new(), () => shouldShow);
    }

    bool ShouldShowMissionsOverlay()
    {
        var button = targetsManager.GetTargetByKey(MissionsFtueOnboardingTutorialKey);
        return button.Alive()
            && ShouldShowMissionsTutorial(MissionsFtueOnboardingTutorialKey)
            && missionsEntryPoint.MissionsEnabled;
    }

    bool ShouldShowMissionsTutorial(string key) =>
        IsTutorialAvailable(key) && GetOnboardingTutorialType() == OnboardingTutorialType.OnboardingOverlayAndCardOnly;
}
