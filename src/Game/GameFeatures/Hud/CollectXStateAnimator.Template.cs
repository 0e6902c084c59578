using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class CollectXStateAnimator
{
    const int Stages = 3;
    /// <summary>The delay before the first picture, in seconds.</summary>
    const float Pause = 0.35f;
    /// <summary>The interval between pictures, in seconds.</summary>
    const float Interval = 0.55f;
    /// <summary>How long each picture animates, in seconds.</summary>
    const float AppearSeconds = 0.3f;

    static readonly AnimatorGraph stageGraph = CreateGraph();

    static readonly Clip sequenceClip = new Clip("Story", Pause + Interval * Stages)
        .Call<CollectXStateAnimator>(0, static a => a.Reset())
        .Call<CollectXStateAnimator>(Pause, static a => a.SetStage(1))
        .Call<CollectXStateAnimator>(Pause + Interval, static a => a.SetStage(2))
        .Call<CollectXStateAnimator>(Pause + Interval * 2, static a => a.SetStage(3));

    /// <summary>
    /// Builds a row of pictures that explains what happens to collected items. The pictures appear one after another.
    /// </summary>
    public static SceneObject Build(SceneObject collected, SceneObject arrow, SceneObject plant)
    {
        var row = Row(Part(1, collected), Part(2, arrow), Part(3, plant)).AsRow(spacing: 48);
        row.Add(out CollectXStateAnimator view).Add(out view.stateAnimator).Add(out ClipPlayer player);
        view.stateAnimator.Graph = stageGraph;
        player.PlayOnEnable = sequenceClip;
        return row;

        // Animate a wrapper instead of the picture itself, which may have an animation of its own.
        static SceneObject Part(int stage, SceneObject picture) => Row(picture).Named(Stage(stage));
    }

    static AnimatorGraph CreateGraph()
    {
        var graph = new AnimatorGraph(ResetState);
        AddState(ResetState, Show(0));
        for (var stage = 1; stage <= Stages; stage++) AddState(Stage(stage), Show(stage));
        return graph;

        // Each state is entered by a trigger of the same name.
        void AddState(string name, Clip clip) =>
            graph.Trigger(name).State(name, clip).Go(AnimatorGraph.Any, name, When.Trigger(name));
    }

    /// <summary>
    /// Creates the clip that reveals the picture of a stage, with earlier pictures visible and later ones hidden.
    /// </summary>
    static Clip Show(int stage)
    {
        var clip = stage == 0 ? new Clip(ResetState, 0) : new Clip(Stage(stage), AppearSeconds);
        for (var part = 1; part <= Stages; part++)
        {
            ClipKey[] keys = part == stage
                ? [new(0, 0), new(AppearSeconds * 0.6f, 1.12f), new(AppearSeconds, 1, Ease.InOutQuad)]
                : [new(0, part < stage ? 1 : 0)];
            clip.Scale(Stage(part), keys);
        }
        return clip;
    }
}
