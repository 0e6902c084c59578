/*
 * Checks when components get their hooks and how objects are found, parented and destroyed.
 * Objects made with new stay detached until SetParent(null) attaches them, while
 * SceneObject.Create attaches at once. Recorder components write their hook calls to a shared log,
 * and CallLog.Take returns and empties it, so each check sees only what happened since the last
 * one. Frames are advanced through the host, as first frames and deferred destruction depend on
 * them.
 */
namespace Zorvane.Engine.Tests;

public sealed class ObjectLifetimeTests : HostTest
{
    /// <summary>
    /// Creates an object with two children: one is inactive, and the other has a component that is called before those
    /// of other objects.
    /// </summary>
    static SceneObject Tree()
    {
        var root = new SceneObject("root");
        root.Add<Recorder>();

        var inactive = new SceneObject("inactive", root);
        inactive.Add<Recorder>();
        inactive.SetActive(false);

        new SceneObject("early", root).Add<EarlyRecorder>();
        return root;
    }

    [Fact]
    public void No_hooks_run_in_a_detached_tree()
    {
        var tree = Tree();
        Host.Frame();
        Assert.Empty(CallLog.Take());
        Assert.False(tree.ActiveInHierarchy);
    }

    [Fact]
    public void Attaching_a_tree_runs_its_hooks_synchronously_and_its_first_frame_once()
    {
        var tree = Tree();
        tree.SetParent(null);
        // Each Created comes before the first Enabled, and within both rounds the early component
        // leads although it was added last. The inactive child gets no hook yet.
        Assert.Equal("early.Created, root.Created, early.Enabled, root.Enabled", CallLog.Take());

        const string frame = "early.Frame, root.Frame, early.LateFrame, root.LateFrame";
        Host.Frame();
        Assert.Equal($"early.FirstFrame, root.FirstFrame, {frame}", CallLog.Take());

        // Switching off and on repeats Disabled and Enabled only. Created and FirstFrame belong to
        // the first time.
        tree.SetActive(false);
        tree.SetActive(true);
        Assert.Equal("early.Disabled, root.Disabled, early.Enabled, root.Enabled", CallLog.Take());
        Host.Frame();
        Assert.Equal(frame, CallLog.Take());
    }

    [Fact]
    public void An_inactive_child_is_initialised_when_first_activated()
    {
        var copy = Tree().Instantiate();
        // Discards the hooks of the copy's active objects, so that only those of the child remain
        // to be compared.
        CallLog.Take();
        copy.Children[0].SetActive(true);
        Assert.Equal("inactive.Created, inactive.Enabled", CallLog.Take());
    }

    [Fact]
    public void A_disabled_component_gets_no_frames_and_starts_once_enabled()
    {
        var o = new SceneObject("a");
        var recorder = o.Add<Recorder>();
        // Disables the component from within its Created hook, so Enabled must not follow, and
        // FirstFrame has to wait until it is enabled later.
        recorder.WhenCreated = static r => r.Enabled = false;
        o.SetParent(null);
        Host.Frames(10);
        Assert.Equal("a.Created", CallLog.Take());

        recorder.Enabled = true;
        Host.Frame();
        Assert.Equal("a.Enabled, a.FirstFrame, a.Frame, a.LateFrame", CallLog.Take());

        recorder.Enabled = false;
        Host.Frame();
        Assert.Equal("a.Disabled", CallLog.Take());
    }

    [Fact]
    public void Lookups_skip_destroyed_children_although_they_remain_until_the_end_of_the_frame()
    {
        var parent = SceneObject.Create("parent");
        for (var i = 0; i < 3; i++) SceneObject.Create("old", parent).Add<Recorder>();
        // Destroy leaves the list of children unchanged until the end of the frame, so it may be
        // called while looping over that list.
        foreach (var child in parent.Children) child.Destroy();
        var next = SceneObject.Create("new", parent).Add<Recorder>();

        // Three destroyed children and the new one. Code that walks the list itself must expect
        // dead objects, which the lookups below filter out.
        Assert.Equal(4, parent.Children.Count);
        Assert.Same(next, parent.GetInChildren<Recorder>());
        Assert.Equal([next], parent.GetAllInChildren<Recorder>());

        Host.Frame();
        Assert.Equal([next.Object], parent.Children);
    }

    [Fact]
    public void Lookups_skip_inactive_objects_unless_asked_for_them()
    {
        var parent = SceneObject.Create("parent");
        var shown = SceneObject.Create("shown", parent).Add<Recorder>();
        var hidden = SceneObject.Create("hidden", shown.Object).Add<Recorder>();
        hidden.Object.SetActive(false);

        Assert.Equal([shown], parent.GetAllInChildren<Recorder>());
        // The hidden object is inactive itself and sits below the shown one, so this lookup must
        // also descend into nested objects.
        Assert.Equal([shown, hidden], parent.GetAllInChildren<Recorder>(withInactive: true));
    }

    [Fact]
    public void A_throwing_hook_is_logged_each_time_and_stops_neither_others_nor_the_next_frames()
    {
        var bad = SceneObject.Create("bad").Add<Recorder>();
        bad.WhenFirstFrame = Fail;
        bad.WhenFrame = Fail;
        SceneObject.Create("good").Add<Recorder>();

        Host.Frames(2);
        Assert.Equal(2, CallLog.Take().Split(", ").Count(c => c == "good.Frame"));

        // The first frame runs both failing hooks and the second only the ordinary one: 2 + 1 = 3.
        const int failures = 3;   // one in the special hook of the first frame, and one in each frame
        Assert.Equal(Enumerable.Repeat(("InvalidOperationException: broken", LogType.Exception), failures), Logged);

        static void Fail(Recorder recorder) => throw new InvalidOperationException("broken");
    }

    interface ITarget;
    sealed class Target : Component, ITarget;

    [Fact]
    public async Task A_component_destroyed_before_an_await_is_not_alive_afterwards()
    {
        // Held through an interface, so the check does not depend on the static type being a
        // component.
        ITarget target = SceneObject.Create("t").Add<Target>();
        ((Component)target).Object.Destroy();
        // Completes at once, so no frame runs in between. The component must count as dead
        // straight after Destroy.
        await Task.CompletedTask;
        // The reference itself stays set. A null check cannot tell that the component is dead, so
        // callers need Alive.
        Assert.NotNull(target);
        Assert.False(target.Alive());
    }

    [Fact]
    public void Objects_created_in_a_frame_hook_get_their_first_frame_in_the_next_frame()
    {
        SceneObject.Create("a").Add<Recorder>().WhenFrame = static r =>
        {
            // Clears the hook on its first call, so that just one object is created.
            r.WhenFrame = null;
            SceneObject.Create("b").Add<Recorder>();
        };

        Host.Frame();
        Assert.DoesNotContain("b.FirstFrame", CallLog.Take());
        Host.Frame();
        Assert.Contains("b.FirstFrame", CallLog.Take());
    }

    [Fact]
    public void An_object_can_be_destroyed_after_a_delay()
    {
        // This longer delay is registered first and is still pending at the end. It must not hold
        // up the shorter one.
        SceneObject.Create("later").Destroy(1);
        var o = SceneObject.Create("a");
        o.Add<Recorder>();
        o.Destroy(0.1f);

        Host.Run(0.05);
        Assert.True(o.Alive());
        // 0.15 seconds have now passed, beyond the delay of 0.1. The object's rectangle dies with
        // it.
        Host.Run(0.1);
        Assert.False(o.Alive());
        Assert.False(o.Rectangle.Alive());
        Assert.EndsWith("a.Disabled, a.Destroyed", CallLog.Take());
    }

    [Fact]
    public void Destroying_an_object_again_has_no_effect()
    {
        var o = SceneObject.Create("a");
        o.Add<Recorder>();
        o.Destroy(0.1f);
        Host.Run(0.15);
        CallLog.Take();

        // Both the deferred and the immediate way must ignore a dead object, so Disabled and
        // Destroyed are not called twice.
        o.Destroy();
        o.DestroyNow();
        Host.Frame();
        Assert.Empty(CallLog.Take());
    }

    [Fact]
    public void Objects_destroyed_in_a_final_hook_get_theirs_too_and_no_others_are_skipped()
    {
        var parent = SceneObject.Create("p");
        var a = SceneObject.Create("a", parent);
        var b = SceneObject.Create("b", parent);
        var c = SceneObject.Create("c", parent);
        var d = SceneObject.Create("d", parent);
        b.Add<Recorder>().WhenDestroyed = _ => a.DestroyNow();   // must not cause the next object to be skipped
        // Nobody has destroyed d before this hook, so it joins while the destruction is already
        // under way and must still be finished in the same frame.
        c.Add<Recorder>().WhenDestroyed = _ => d.Destroy();
        d.Add<Recorder>();

        a.Destroy();
        b.Destroy();
        c.Destroy();
        Host.Frame();
        // Compares only the end of the log, as the hooks from creating the objects come first.
        // Object a has no recorder and so leaves no entry.
        Assert.EndsWith(
            "b.Disabled, b.Destroyed, c.Disabled, c.Destroyed, d.Disabled, d.Destroyed", CallLog.Take());
        Assert.Empty(parent.Children);
    }

    [Fact]
    public void An_object_cannot_be_parented_to_its_own_descendant()
    {
        var above = SceneObject.Create("above");
        var below = SceneObject.Create("below", above);
        // Such a parent would close a loop, and walking up or down the tree would never end.
        Assert.Throws<ArgumentException>(() => above.SetParent(below));
    }
}
