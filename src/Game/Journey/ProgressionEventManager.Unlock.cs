namespace Zorvane.Scripts.Managers;

// The rules for unlocking the journey for new players.
public sealed partial class ProgressionEventManager
{
    public bool EventFeatureIsAvailableByConditions() => DebugOptions.EventForceUnblocked || configs.GetUnlockJourneyType() switch
    {
        UnlockJourneyType.WithXDailyChallengeWins => GetChallengesLeftForJourneyUnlock() <= 0,
        UnlockJourneyType.XHoursAfterInstall or UnlockJourneyType.XCalendarDaysAfterInstall =>
            GetTimeTargetForJourneyUnlock() <= Time.Local,
        _ => true,
    };

    public int GetChallengesLeftForJourneyUnlock() => configs.GetUnlockJourneyType() == UnlockJourneyType.WithXDailyChallengeWins
        ? configs.GetXForUnlockJourney() - ZorvaneDailyChallengeManager.Instance.NumberOfChallengesCompleted()
        : 0;

    public DateTime GetTimeTargetForJourneyUnlock()
    {
        var installed = Time.ToLocal(stats.InstallDate);
        return configs.GetUnlockJourneyType() switch
        {
            UnlockJourneyType.XCalendarDaysAfterInstall => installed.Date.AddDays(configs.GetXForUnlockJourney()),
            UnlockJourneyType.XHoursAfterInstall => installed.AddHours(configs.GetXForUnlockJourney()),
            _ => Time.Local,
        };
    }
}
