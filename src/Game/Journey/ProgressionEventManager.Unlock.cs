namespace Zorvane.Scripts.Managers;

// When the journey opens to a new player.
public sealed partial class ProgressionEventManager
{
    public bool EventFeatureIsAvailableByConditions() => true;
    public int GetChallengesLeftForJourneyUnlock() => 0;
    public DateTime GetTimeTargetForJourneyUnlock() => Time.Local;
}
