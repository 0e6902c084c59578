using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class CollectXStateAnimator
{
    const int Stages = 3;
    /// <summary>
    /// The delay before the first picture, the interval between pictures, and how long each one animates, in seconds.
    /// </summary>
    const float Pause = 0.35f;
    const float Interval = 0.55f;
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
        var row = Row(Part(1, collected), Part(2, arrow), Part(3, plant)).AsRow(spacing: 48)
            .Add(out CollectXStateAnimator view).Add(out view.stateAnimator).Add(out ClipPlayer player);
        view.stateAnimator.Graph = stageGraph;
        player.Clips = [sequenceClip];
        player.PlayOnEnable = true;
        return row;

        // Animate a wrapper instead of the picture itself, which may have an animation of its own.
        static SceneObject Part(int stage, SceneObject picture) => Row(picture).Named(Stage(stage));
    }

    static AnimatorGraph CreateGraph()
    {
        var graph = new AnimatorGraph(ResetState).Trigger(ResetState).State(ResetState, Show(0))
            .Go(AnimatorGraph.Any, ResetState, When.Trigger(ResetState));
        for (var stage = 1; stage <= Stages; stage++)
        {
            graph.Trigger(Stage(stage)).State(Stage(stage), Show(stage)).Go(AnimatorGraph.Any, Stage(stage), When.Trigger(Stage(stage)));
        }
        return graph;
    }

    /// <summary>
    /// Creates the clip that reveals the picture of a stage, with earlier pictures visible and later ones hidden.
    /// </summary>
    static Clip Show(int stage)
    {
        var clip = new Clip(stage == 0 ? ResetState : Stage(stage), stage == 0 ? 0 : AppearSeconds);
        for (var part = 1; part <= Stages; part++)
        {
            if (part == stage) clip.Scale(Stage(part), new(0, 0), new(AppearSeconds * 0.6f, 1.12f), new(AppearSeconds, 1, Ease.InOutQuad));
            else clip.Scale(Stage(part), new ClipKey(0, part < stage ? 1 : 0));
        }
        return clip;
    }
}
