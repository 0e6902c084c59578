using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>The plants of the collection events.</summary>
static class PlantScenes
{
    const int Steps = 5;

    /// <summary>All plants at all stages.</summary>
    [Demo("plants/stages", Script = "wait 2; picture")]
    static SceneObject Stages() => Card().AsGrid(2 * (Steps + 1), 78, 118, spacing: 8, around: 20).With(
        [.. from kind in Enumerable.Range(1, 12) from step in Enumerable.Range(0, Steps + 1) select Plant(kind, step, grows: false, 94)]);

    /// <summary>Some plants, each growing by one step.</summary>
    [Demo("plants/growth", Script = "wait 1.9; film 4; wait 0.5; picture a; wait 0.3; picture b; wait 0.3; picture c; wait 1.5; picture d")]
    static SceneObject Growth() => Column(
        [.. from step in (int[])[2, 4, 5] select Row([.. Enumerable.Range(1, 4).Select(kind => Plant(kind, step, grows: true, 300))])
            .AsRow(spacing: 10)]);

    static SceneObject Plant(int kind, int steps, bool grows, float height)
    {
        StepConfig step = new(1, default, new(kind));
        Objective objective = new(
            Enumerable.Repeat(step, Steps).Select(static step => new Step(step)), new() { Steps = [.. Enumerable.Repeat(step, Steps)] });
        objective.Collect(grows ? steps - 1 : steps, Objective.CollectionSource.Other);
        objective.ResetCollectedInGameplay();
        if (grows) objective.Collect(1, Objective.CollectionSource.Other);
        var holder = Box("Holder").Size(height * 0.8f, height);
        PlantProgressView.Place(CollectionEventsAssets.Create(), objective, holder)!.Init(
            objective, skipAnimation: !grows, isLobby: !grows);
        return holder;
    }
}
