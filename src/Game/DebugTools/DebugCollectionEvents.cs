namespace Zorvane.Scripts.DebugTools;

/// <summary>Simulates progress in collection events, so that testers can see the related screens.</summary>
public static class DebugCollectionEvents
{
    /// <summary>The number of steps in which a plant grows.</summary>
    const int Steps = 5;

    /// <summary>The number of tiles to collect for each step.</summary>
    const int Target = 10;

    static ICollectionEventsManager Events => Scene.Container.Resolve<ICollectionEventsManager>();

    /// <summary>Fills the plant room with a half-grown plant and plants from earlier weeks.</summary>
    public static PlantRoomScreenIntent RoomIntent()
    {
        for (var week = 1; week <= 4 && Events.GetStartedObjectives().Count <= 4; week++)
        {
            var start = Time.Utc.AddDays(-7 * (week + 1));
            var end = Time.Utc.AddDays(-7 * week);
            var grown = CreateEvent(plant: 5 - week, start, end);

            var completedSteps = 6 - week;
            grown.Objectives[0].Collect(completedSteps * Target, Objective.CollectionSource.Other);
            Events.Model.Events.Insert(0, grown);
        }

        if (Events.GetFirstAvailableObjective() is { } objective)
        {
            var half = objective.Target / 2;
            objective.Collect(half - objective.Collected, Objective.CollectionSource.Other);
        }
        return new(LobbyScreen.Classic);
    }

    /// <summary>Creates an event whose plant reaches the given step. Each step uses a different plant.</summary>
    public static CollectEventsEndGameScreenIntent GrowthIntent(int step)
    {
        var collectEvent = CreateEvent(plant: step, Time.Utc, DateTime.MaxValue);
        var objective = collectEvent.Objectives[0];

        // Start shortly after the previous step, and reach the given one during the game.
        objective.Collect((step - 1) * Target + 3, Objective.CollectionSource.Other);
        objective.ResetCollectedInGameplay();
        objective.Collect(Target, Objective.CollectionSource.Other);
        return new(collectEvent, objective, Scene.Container.Resolve<CollectionEventsAssets>(), Events.Model);
    }

    static CollectEvent CreateEvent(int plant, DateTime from, DateTime to)
    {
        var id = new CollectionEventId($"debug {plant}");
        var step = new StepConfig(Target, new(new(plant), 1), new(plant));
        return CollectionEventsManager.CreateEventBasedOnConfig(new()
        {
            CollectEventId = id,
            StartDate = from,
            EndDate = to,
            AvailableModes = AvailableModeFlags.Classic,
            Objectives =
            [
                new()
                {
                    Id = new(-plant),
                    CollectionEventId = id,
                    StartDate = from,
                    EndDate = to,
                    Steps = [.. Enumerable.Repeat(step, Steps)],
                },
            ],
        });
    }
}
