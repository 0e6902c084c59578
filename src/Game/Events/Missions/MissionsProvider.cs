namespace Zorvane.Scripts.Missions;

/// <summary>Selects the player's missions from those provided by the server.</summary>
public sealed class MissionsProvider(MissionsFactory factory, MissionsSaveManager saves)
{
    const int MinimumTaskAmount = 3;

    /// <summary>
    /// Returns the given missions that the player already has. If there are none, selects new ones: the daily goal and
    /// some random others. Missions that can be completed now, but not always, have priority. If there are too few
    /// missions to choose from, selects none.
    /// </summary>
    public IReadOnlyList<Mission> GetMissions(int numberOfTasks, IReadOnlyList<MissionConfig> missionConfigs)
    {
        var currentConfigs = missionConfigs.Where(config => saves.FindMissionState(config.Uuid) is not null);
        Mission[] current = [.. currentConfigs.Select(factory.Create)];
        if (current.Length > 0) return current;

        if (missionConfigs.Count < MinimumTaskAmount)
        {
            Log.Error(
                $"The number of server missions {missionConfigs.Count} is less than minimum allowed amount " +
                $"{MinimumTaskAmount}!");
            return [];
        }

        return SelectNewMissions(numberOfTasks, missionConfigs);
    }

    Mission[] SelectNewMissions(int numberOfTasks, IReadOnlyList<MissionConfig> missionConfigs)
    {
        List<Mission> dailyGoals = [];
        List<Mission> conditional = [];
        List<Mission> unconditional = [];
        foreach (var config in missionConfigs)
        {
            var mission = factory.Create(config);
            var isConditional = mission.IsConditional();
            var isAvailable = mission.IsAvailable();
            ZorvaneLogger.Log(
                $"Mission type {mission.Type}, IsConditional {isConditional}, IsAvailable {isAvailable}",
                ZorvaneLogger.Context.Missions);

            if (mission.Type == MissionTypes.CollectXMissionsKey) dailyGoals.Add(mission);
            else if (!isConditional) unconditional.Add(mission);
            else if (isAvailable) conditional.Add(mission);
        }

        conditional.Shuffle(RandomExtensions.Random);
        unconditional.Shuffle(RandomExtensions.Random);
        var tasks = conditional.Concat(unconditional).Take(Math.Max(numberOfTasks, MinimumTaskAmount));
        return [.. dailyGoals, .. tasks];
    }
}
