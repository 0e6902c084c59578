namespace Zorvane.Missions;

static class JourneyLevels
{
    /// <summary>What is left of the journey that the player can play now, and none without one.</summary>
    public static IEnumerable<Level<IGameLogicComponentsProvider>> GetLevelsToPlay(this IJourneyManager journey)
    {
        journey.TrySetNewActiveEvent();
        return journey.IsEventPlayableByConditions() ? journey.GetUncompletedLevels() : [];
    }
}
