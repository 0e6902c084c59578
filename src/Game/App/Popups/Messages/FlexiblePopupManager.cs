/*
 * Reads the message popup's config and on/off switch from remote config, and creates the job that
 * shows it. The job calls CanShow when it runs and GetIntent just before the popup is pushed, so a
 * popup that is held back does not restart the waiting period.
 */
namespace Zorvane.Scripts.Managers;

/// <summary>Shows the message from remote config if its trigger conditions are met.</summary>
public static class FlexiblePopupManager
{
    /// <summary>
    /// With the minimum date as default, a first showing passes any realistic day limit.
    /// </summary>
    static readonly PrefsValue<DateTime> flexibleLastShownTime =
        new("flexible_popup_last_shown_time", DateTime.MinValue);

    public static FlexiblePopupTriggerConfig? Config =>
        SDK.RemoteConfig.GetObject<FlexiblePopupTriggerConfig>("flexible_popup");

    public static bool IsEnabled => SDK.RemoteConfig.GetObject<bool>("flexible_popup_enabled");

    public static IJob CreateShowFlexiblePopupJob(FlexiblePopupIntent intent)
    {
        return ShowPopupJob.CreateJob<FlexiblePopup, FlexiblePopupIntent>(
            ZorvaneNavigation.Instance!, GetIntent, shouldShow: () => CanShow(intent.Config));

        // Called when the popup opens.
        FlexiblePopupIntent GetIntent()
        {
            flexibleLastShownTime.Value = Time.Utc;
            return intent;
        }
    }

    static bool CanShow(FlexiblePopupTriggerConfig? config)
    {
        if (config is null || !IsEnabled)
        {
            Log($"Can't show flexible popup, config: {config}, IsEnabled: {IsEnabled}");
            return false;
        }

        // This must match exactly: with GameStartX 2, the popup is allowed at a count of 2, but
        // not at 3.
        var availableByGames = ZorvaneGameStartCounterBySession.Instance.NewGameStartCounter == config.GameStartX;
        // Fractions count: 1.5 days means 36 hours.
        var availableByTime = (Time.Utc - flexibleLastShownTime).TotalDays >= config.MinDaysY;
        Log($"CanShow, availableByGames: {availableByGames}, availableByTime: {availableByTime}");
        return availableByGames && availableByTime;
    }

    static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.FlexiblePopup);
}
