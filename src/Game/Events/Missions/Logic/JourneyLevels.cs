namespace Zorvane.Missions;

static class JourneyLevels
{
    /// <summary>
    /// Returns the uncompleted levels of the active journey, or none if no journey can be played. May activate the next
    /// journey first.
    /// </summary>
    public static IEnumerable<Level<IGameLogicComponentsProvider>> GetLevelsToPlay(this IJourneyManager journey)
    {
        journey.TrySetNewActiveEvent();
        return journey.IsEventPlayableByConditions() ? journey.GetUncompletedLevels() : [];
    }
}
