namespace Zorvane.Scripts.DebugTools;

/// <summary>Simulates progress in collection events, so that testers can see the related screens.</summary>
public static class DebugCollectionEvents
{
    const int Steps = 5;
    const int Target = 10;

    static ICollectionEventsManager Events => Scene.Container.Resolve<ICollectionEventsManager>();

    /// <summary>Fills the plant room with a half-grown plant and plants from earlier weeks.</summary>
    public static PlantRoomScreenIntent RoomIntent()
    {
        for (var week = 1; week <= 4 && Events.GetStartedObjectives().Count <= 4; week++)
        {
            var grown = CreateEvent(plant: 5 - week, Time.Utc.AddDays(-7 * (week + 1)), Time.Utc.AddDays(-7 * week));
            grown.Objectives[0].Collect((6 - week) * Target, Objective.CollectionSource.Other);
            Events.Model.Events.Insert(0, grown);
        }
        if (Events.GetFirstAvailableObjective() is { } objective)
        {
            objective.Collect(objective.Target / 2 - objective.Collected, Objective.CollectionSource.Other);
        }
        return new(LobbyScreen.Classic);
    }

    /// <summary>Creates an event whose plant reaches the given step. Each step uses a different plant.</summary>
    public static CollectEventsEndGameScreenIntent GrowthIntent(int step)
    {
        var collectEvent = CreateEvent(plant: step, Time.Utc, DateTime.MaxValue);
        var objective = collectEvent.Objectives[0];
        objective.Collect((step - 1) * Target + 3, Objective.CollectionSource.Other);
        objective.ResetCollectedInGameplay();
        objective.Collect(Target, Objective.CollectionSource.Other);
        return new(collectEvent, objective, Scene.Container.Resolve<CollectionEventsAssets>(), Events.Model);
    }

    static CollectEvent CreateEvent(int plant, DateTime from, DateTime to)
    {
        var id = new CollectionEventId($"debug {plant}");
        return CollectionEventsManager.CreateEventBasedOnConfig(new()
        {
            CollectEventId = id, StartDate = from, EndDate = to, AvailableModes = AvailableModeFlags.Classic,
            Objectives =
            [
                new()
                {
                    Id = new(-plant), CollectionEventId = id, StartDate = from, EndDate = to,
                    Steps = [.. Enumerable.Repeat(new StepConfig(Target, new(new(plant), 1), new(plant)), Steps)],
                },
            ],
        });
    }
}
