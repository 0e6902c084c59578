namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the surveys: there are none.</summary>
public sealed class SurveyManager
{
    public enum SurveyTriggerType { GameClassic = 0, GameDaily = 1, GameJourney = 2, GameAll = 3 }

    public void Initialize() { }
    public IJob CreateShowSurveyPopupJob(SurveyTriggerType triggerType, string sourceScreen) => SimpleJob.Nothing;
}
