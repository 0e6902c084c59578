namespace Zorvane.Scripts.Managers;

/// <summary>The moments at which players may be asked to rate the game.</summary>
public enum RateUsTriggerType
{
    RateUsTriggerAfterDC = 0,
    RateUsJourneyAward = 1,
    RateUsHighScoreMoreX = 2,
    RateUsAppStartXGameStartY = 3,
}
