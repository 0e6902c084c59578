using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class CollectXStateAnimator
{
    const int Stages = 3;
    /// <summary>Until the first part comes, from each to the next, and until it is there.</summary>
    const float Pause = 0.35f, Apart = 0.55f, Coming = 0.3f;

    static readonly AnimatorGraph oneByOne = CreateGraph();

    static readonly Clip story = new Clip("Story", Pause + Apart * Stages)
        .Call<CollectXStateAnimator>(0, static a => a.Reset())
        .Call<CollectXStateAnimator>(Pause, static a => a.SetStage(1))
        .Call<CollectXStateAnimator>(Pause + Apart, static a => a.SetStage(2))
        .Call<CollectXStateAnimator>(Pause + Apart * 2, static a => a.SetStage(3));

    /// <summary>Tells in three pictures, which come one by one whenever they are shown, what becomes of what is collected.</summary>
    public static SceneObject Build(SceneObject collected, SceneObject way, SceneObject grown)
    {
        var row = Row(Part(1, collected), Part(2, way), Part(3, grown)).AsRow(spacing: 48)
            .Add(out CollectXStateAnimator view).Add(out view.stateAnimator).Add(out ClipPlayer player);
        view.stateAnimator.Graph = oneByOne;
        (player.Clips, player.PlayOnEnable) = ([story], true);
        return row;

        // The picture may have a motion of its own.
        static SceneObject Part(int stage, SceneObject picture) => Row(picture).Named(Stage(stage));
    }

    static AnimatorGraph CreateGraph()
    {
        var graph = new AnimatorGraph(Beginning).Trigger(Beginning).State(Beginning, Show(0))
            .Go(AnimatorGraph.Any, Beginning, When.Trigger(Beginning));
        for (var stage = 1; stage <= Stages; stage++)
            graph.Trigger(Stage(stage)).State(Stage(stage), Show(stage)).Go(AnimatorGraph.Any, Stage(stage), When.Trigger(Stage(stage)));
        return graph;
    }

    /// <summary>The part of a stage comes, those before it are there, and those after it are not.</summary>
    static Clip Show(int stage)
    {
        var clip = new Clip(stage == 0 ? Beginning : Stage(stage), stage == 0 ? 0 : Coming);
        for (var part = 1; part <= Stages; part++)
            if (part == stage) clip.Scale(Stage(part), new(0, 0), new(Coming * 0.6f, 1.12f), new(Coming, 1, Ease.InOutQuad));
            else clip.Scale(Stage(part), new ClipKey(0, part < stage ? 1 : 0));
        return clip;
    }
}
