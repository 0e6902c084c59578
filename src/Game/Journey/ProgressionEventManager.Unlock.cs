/*
 * Decides whether journeys are open, from the daily challenges completed or the local time since
 * installation; the debug option or any other unlock type opens them at once.
 */
namespace Zorvane.Scripts.Managers;

// The rules for unlocking the journey for new players.
public sealed partial class ProgressionEventManager
{
    public bool EventFeatureIsAvailableByConditions()
    {
        if (DebugOptions.EventForceUnblocked) return true;

        return configs.GetUnlockJourneyType() switch
        {
            UnlockJourneyType.WithXDailyChallengeWins => GetChallengesLeftForJourneyUnlock() <= 0,
            UnlockJourneyType.XHoursAfterInstall or UnlockJourneyType.XCalendarDaysAfterInstall =>
                GetTimeTargetForJourneyUnlock() <= Time.Local,
            _ => true,
        };
    }

    public int GetChallengesLeftForJourneyUnlock()
    {
        if (configs.GetUnlockJourneyType() != UnlockJourneyType.WithXDailyChallengeWins) return 0;

        // Not clamped: with 3 required and 5 completed this is -2, so test for <= 0.
        return configs.GetXForUnlockJourney() - ZorvaneDailyChallengeManager.Instance.NumberOfChallengesCompleted();
    }

    public DateTime GetTimeTargetForJourneyUnlock()
    {
        var installed = Time.ToLocal(stats.InstallDate);
        // With X = 2 and an install at 18:00 on Monday, calendar days give Wednesday 00:00, hours
        // give Monday 20:00.
        return configs.GetUnlockJourneyType() switch
        {
            UnlockJourneyType.XCalendarDaysAfterInstall => installed.Date.AddDays(configs.GetXForUnlockJourney()),
            UnlockJourneyType.XHoursAfterInstall => installed.AddHours(configs.GetXForUnlockJourney()),
            _ => Time.Local,
        };
    }
}
