using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>The opening, counting and winning animations of goal views. They apply to the child named "View".</summary>
static class GoalAnimations
{
    const string View = "View";

    static readonly Clip waiting = new Clip("Waiting", 0).Alpha(View, new ClipKey(0, 0));
    static readonly Clip open = new Clip("Open", 0.3f)
        .Alpha(View, new(0, 0), new(0.15f, 1))
        .Scale(View, new(0, 0.93f), new(0.18f, 1.03f), new(0.3f, 1, Ease.InOutQuad));
    static readonly Clip idle = new Clip("Idle", 0.15f).Scale(View, new ClipKey(0.15f, 1));
    static readonly Clip counting = new Clip("Counting", 0.1f).Scale(View, new ClipKey(0.1f, 1.05f));
    static readonly Clip won = new Clip("Won", 0.5f)
        .Scale(View, new(0, 1), new(0.15f, 1.14f), new(0.32f, 0.97f, Ease.InOutQuad), new(0.5f, 1, Ease.InOutQuad))
        .Call<GoalSparks>(0.05f, static s => s.Play());

    static readonly AnimatorGraph graph = new AnimatorGraph("Waiting")
        .Bool("HideOnStart")
        .Trigger("OpenView")
        .Bool("Animating")
        .Trigger("OnWinSparkle")
        .State("Waiting", waiting)
        .State("Open", open)
        .State("Idle", idle)
        .State("Counting", counting)
        .State("Won", won)
        .Go(AnimatorGraph.Any, "Won", When.Trigger("OnWinSparkle"))
        .Go("Waiting", "Open", When.Trigger("OpenView"))
        .Go("Open", "Idle")
        .Go("Won", "Idle")
        .Go("Idle", "Counting", When.Is("Animating"))
        .Go("Counting", "Idle", When.Is("Animating", false));

    /// <summary>
    /// Adds the animations to a goal view, including the sparks that are shown when the goal is reached.
    /// </summary>
    public static SceneObject AddGoalAnimations(
        this SceneObject view, out Animator animator, out GameViewAnimatorHelper helper)
    {
        // The group makes the child fade with all its contents.
        view.Children.First(static child => child.Name == View).Add<CanvasGroup>();

        view.Add(out animator).Add(out helper).Add(out GoalSparks sparks);
        animator.Graph = graph;
        animator.KeepState = true;
        helper.animator = animator;

        view.With(Look.Sparks(24).Get(out sparks.particles));
        sparks.particles.Box = view.Rectangle.Size * new Vector2(0.7f, 0.5f);
        sparks.particles.StartSize = 52;
        sparks.particles.StartLifetime = 0.9f;
        return view;
    }
}

/// <summary>Plays the sparks of a goal view. Triggered by an animation clip.</summary>
sealed class GoalSparks : Component
{
    public ParticleSystem particles = null!;

    public void Play() => particles.Play();
}
