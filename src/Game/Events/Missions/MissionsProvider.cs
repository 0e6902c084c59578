namespace Zorvane.Scripts.Missions;

/// <summary>Chooses which of the server's missions the player gets.</summary>
public sealed class MissionsProvider(MissionsFactory factory, MissionsSaveManager saves)
{
    const int MinimumTaskAmount = 3;

    /// <summary>
    /// Those that the player has already. Else he gets the goal of the day and some others by chance: first of those that only this day
    /// offers, then of those that can always be done.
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
