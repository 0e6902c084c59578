namespace Zorvane.Scripts.Missions;

/// <summary>Selects the player's missions from those provided by the server.</summary>
public sealed class MissionsProvider(MissionsFactory factory, MissionsSaveManager saves)
{
    const int MinimumTaskAmount = 3;

    /// <summary>
    /// Returns the missions the player already has. If there are none, returns the daily goal and a random selection of others, giving
    /// priority to missions that cannot always be completed. Returns no missions if the server provides too few.
    /// </summary>
    public IReadOnlyList<Mission> GetMissions(int numberOfTasks, IReadOnlyList<MissionConfig> missionConfigs)
    {
        Mission[] kept = [.. missionConfigs.Where(config => saves.FindMissionState(config.Uuid) is not null).Select(factory.Create)];
        if (kept.Length > 0) return kept;

        if (missionConfigs.Count < MinimumTaskAmount)
        {
            Log.Error($"The number of server missions {missionConfigs.Count} is less than minimum allowed amount {MinimumTaskAmount}!");
            return [];
        }
        List<Mission> dailyGoals = [], ofToday = [], always = [];
        foreach (var config in missionConfigs)
        {
            var mission = factory.Create(config);
            var (isConditional, isAvailable) = (mission.IsConditional(), mission.IsAvailable());
            ZorvaneLogger.Log(
                $"Mission type {mission.Type}, IsConditional {isConditional}, IsAvailable {isAvailable}", ZorvaneLogger.Context.Missions);
            if (mission.Type == MissionTypes.CollectXMissionsKey) dailyGoals.Add(mission);
            else if (!isConditional) always.Add(mission);
            else if (isAvailable) ofToday.Add(mission);
        }
        return
        [
            .. dailyGoals,
            .. ofToday.Shuffle(RandomExtensions.Random).Concat(always.Shuffle(RandomExtensions.Random))
                .Take(Math.Max(numberOfTasks, MinimumTaskAmount)),
        ];
    }
}
