/*
 * Shows plants without a running event. Plant builds an objective of its own for each picture,
 * collects as many steps as the picture needs and lets PlantProgressView draw the result. Stages
 * shows finished states in a grid, and Growth leaves the last step to be animated.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>The plants of the collection events.</summary>
static class PlantScenes
{
    const int Steps = 5;

    /// <summary>All plants at all stages.</summary>
    [Demo("plants/stages", Script = "wait 2; picture")]
    static SceneObject Stages()
    {
        var plants =
            from kind in Enumerable.Range(1, CollectionEventsAssets.Create().PlantCount)
            from step in Enumerable.Range(0, Steps + 1)
            select Plant(kind, step, grows: false, height: 94);
        // A plant has 6 stages, 0 to 5, so the 12 columns hold two kinds in each row.
        return Card().AsGrid(2 * (Steps + 1), 78, 118, spacing: 8, around: 20).With([.. plants]);
    }

    /// <summary>Some plants, each growing by one step.</summary>
    [Demo("plants/growth", Script = """
        wait 1.9; film 4; wait 0.5; picture a; wait 0.3; picture b; wait 0.3; picture c; wait 1.5; picture d
        """)]
    static SceneObject Growth()
    {
        var rows = Column();
        foreach (var step in (int[])[2, 4, 5])
        {
            var plants = Enumerable.Range(1, 4).Select(kind => Plant(kind, step, grows: true, height: 300));
            rows.With(Row([.. plants]).AsRow(spacing: 10));
        }
        return rows;
    }

    static SceneObject Plant(int kind, int steps, bool grows, float height)
    {
        StepConfig[] stepConfigs = [.. Enumerable.Repeat(new StepConfig(1, default, new(kind)), Steps)];
        var objective = new Objective(stepConfigs.Select(static step => new Step(step)), new() { Steps = stepConfigs });
        // A growing plant stops one step short, so steps must be at least 1 for it. With steps = 4
        // it collects 3, resets the gameplay count so that these are old progress, then collects
        // the 1 that Init animates.
        objective.Collect(grows ? steps - 1 : steps, Objective.CollectionSource.Other);
        objective.ResetCollectedInGameplay();
        if (grows) objective.Collect(1, Objective.CollectionSource.Other);

        var holder = Box("Holder").Size(height * 0.8f, height);
        var plant = PlantProgressView.Place(CollectionEventsAssets.Create(), objective, holder)!;
        plant.Init(objective, skipAnimation: !grows, isLobby: !grows);
        return holder;
    }
}
