/*
 * Tests helpers for scene trees, areas, object status and animations on small scenes built in
 * code. The tree tests share one tree with a duplicate name and an inactive child. The animation
 * tests share an animator with a run of known length, and let the host pass the time in steps that
 * end just before and just after it.
 */
namespace Zorvane.Game.Tests;

public sealed class SceneHelperTests : GameTest
{
    /// <summary>
    /// Returns the root of this tree, in which "last" is inactive:
    /// <code>
    /// root
    ///   first
    ///     deep
    ///       same
    ///   same
    ///   last
    /// </code>
    /// </summary>
    static SceneObject CreateTree()
    {
        var root = SceneObject.Create("root");
        var first = new SceneObject("first", root);
        var deep = new SceneObject("deep", first);
        new SceneObject("same", deep);
        new SceneObject("same", root);
        new SceneObject("last", root).SetActive(false);
        return root;
    }

    [Fact]
    public void All_children_are_searched_depth_first()
    {
        var root = CreateTree();
        // Two objects are named "same". A depth-first search finds the one below "deep" first,
        // while a breadth-first search would return the direct child of the root.
        Assert.Equal("deep", root.FindChildRecursively("same")!.Parent!.Name);
        // Inactive objects are found as well.
        Assert.NotNull(root.FindChildRecursively("last"));
    }

    [Fact]
    public void Active_children_are_counted_even_if_their_parent_is_inactive()
    {
        var root = CreateTree();
        root.SetActive(false);
        // Only the direct children's own state counts: "first" and "same" are active, "last" is
        // not, and the inactive root changes nothing.
        Assert.Equal(2, root.ActiveChildCount());
        Assert.Equal("first", root.GetFirstActiveChild()!.Name);
        Assert.Equal("same", root.GetLastActiveChild()!.Name);

        root.DestroyAllChild();
        Assert.Null(root.GetFirstActiveChild());
    }

    /// <summary>
    /// The centre is at 10 + 4/2 = 12 and 10 + 2/2 = 11. The doubled size of 8 by 4 moves the
    /// corner to 12 - 4 = 8 and 11 - 2 = 9.
    /// </summary>
    [Fact]
    public void Areas_are_scaled_around_their_centre() =>
        Assert.Equal(new(8, 9, 8, 4), new Area(10, 10, 4, 2).Scale(2));

    [Fact]
    public void The_object_status_distinguishes_destroyed_objects_from_null()
    {
        var x = SceneObject.Create("x");
        Assert.Equal("ok", x.GetEngineObjectStatus());
        // The variable still refers to the object afterwards, so the status "dead" must come from
        // the object's own state.
        x.DestroyNow();
        Assert.Equal("dead", x.GetEngineObjectStatus());
        Assert.Equal("null", ((SceneObject?)null).GetEngineObjectStatus());
    }

    /// <summary>Creates an animator that is idle until "Go" makes it run for half a second.</summary>
    Animator CreateAnimator()
    {
        var animator = SceneObject.Create("view").Add<Animator>();
        animator.Graph = new AnimatorGraph("Idle")
            .Trigger("Go")
            .State("Idle")
            .State("Run", new("Run", 0.5f))
            .Go("Idle", "Run", When.Trigger("Go"));
        // Lets a frame pass, so that the animator can enter Idle before a test uses it.
        Host.Frame();
        return animator;
    }

    [Fact]
    public void Awaiting_an_animation_completes_at_its_end()
    {
        var animator = CreateAnimator();
        // The state is named before it is entered, so the task has to wait for both its start and
        // its end.
        var run = animator.AwaitAnimationEnd(Animator.Hash("Run"));
        Host.Run(1);
        Assert.False(run.IsCompleted);   // it has not even started

        Task? current = null;
        // The wait without a state begins right after the trigger, before another frame has
        // passed. It must still cover the run that follows, not end with Idle.
        MainThread.Post(() =>
        {
            animator.Trigger("Go");
            current = animator.AwaitAnimationEnd();
        });
        // The run takes 0.5 seconds, so it is unfinished after 0.4 and over after 0.6.
        Host.Run(0.4);
        Assert.False(run.IsCompleted);
        Assert.False(current!.IsCompleted);

        Host.Run(0.2);
        Assert.True(run.IsCompletedSuccessfully);
        Assert.True(current.IsCompletedSuccessfully);
    }

    [Fact]
    public void Awaiting_an_animation_completes_when_its_object_is_deactivated()
    {
        var animator = CreateAnimator();
        var run = animator.AwaitAnimationEnd(Animator.Hash("Run"));
        // "Run" was never started and cannot start any more, so without this rule the caller would
        // wait forever. The task completes normally instead of being cancelled.
        animator.Object.SetActive(false);
        Host.Frames(2);
        Assert.True(run.IsCompletedSuccessfully);
    }
}
