/*
 * Wraps the creation of the end popup's job in a prepared job, handing over local functions
 * instead of finished values. The intent, the due check and the awards check therefore read the
 * save, the main config and the remote config when they are called, not when CreateJob runs.
 */
using EventIntent = Zorvane.Scripts.Screens.PopupProgressionEventsBase.PopupProgressionEventIntent;

namespace Zorvane.Scripts.Helpers;

/// <summary>Creates the job that tells the player, once, that a journey ended before they completed it.</summary>
public static class ShowEndPopupJob
{
    public static IJob CreateJob(
        INavigation navigation,
        ProgressionEventSaveData? saveData,
        JourneySurfacingTriggerType trigger,
        string? analyticsSourceScreen,
        IJourneyConfigManager configManager,
        IAssetBundleProvider assetBundleProvider)
    {
        return SimpleJob.Prepare(CreatePopupJob);

        IJob CreatePopupJob() =>
            ShowPopupJob.CreateJob<PopupProgressionEventsEndAwards, PopupProgressionEventsEnd, EventIntent>(
                navigation,
                CreateIntent,
                IsDue,
                ShowsAwards);

        // Relies on IsDue having returned true, because FindLook can return null and IsDue is what
        // rules that out.
        EventIntent CreateIntent() => new(saveData!, FindLook()!, trigger, analyticsSourceScreen);
        ProgressionEventsConfig? FindLook() => configManager.GetMainConfig(saveData?.AssetBundle);
        bool IsDue() => saveData.NeedShowEventEndPopup(assetBundleProvider) && FindLook() is not null;

        // Needs at least one collected medallion and exactly this remote config value. A missing
        // save, zero medallions or any other value gives false.
        bool ShowsAwards() => saveData is { MedallionsCollected: > 0 }
            && SDK.RemoteConfig.GetString("journey_end_popup_flow") == "show_awards_dont_redirect_to_awards";
    }
}
