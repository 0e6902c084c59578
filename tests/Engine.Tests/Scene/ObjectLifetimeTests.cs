namespace Zorvane.Engine.Tests;

public sealed class ObjectLifetimeTests : HostTest
{
    static SceneObject Tree()
    {
        var root = new SceneObject("a");
        root.Add<Recorder>();

        var inactive = new SceneObject("b", root);
        inactive.Add<Recorder>();
        inactive.SetActive(false);

        new SceneObject("c", root).Add<EarlyRecorder>();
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
        Assert.Equal("c.Created, a.Created, c.Enabled, a.Enabled", CallLog.Take());
        Host.Frame();
        Assert.Equal("c.FirstFrame, a.FirstFrame, c.Frame, a.Frame, c.LateFrame, a.LateFrame", CallLog.Take());

        tree.SetActive(false);
        tree.SetActive(true);
        Host.Frame();
        var calls = CallLog.Take();
        Assert.Equal("c.Disabled, a.Disabled, c.Enabled, a.Enabled, c.Frame, a.Frame, c.LateFrame, a.LateFrame", calls);
    }

    [Fact]
    public void An_inactive_child_is_initialised_when_first_activated()
    {
        var copy = Tree().Instantiate();
        CallLog.Take();
        copy.Children[0].SetActive(true);
        Assert.Equal("b.Created, b.Enabled", CallLog.Take());
    }

    [Fact]
    public void A_disabled_component_gets_no_frames_and_starts_once_enabled()
    {
        var o = new SceneObject("a");
        var recorder = o.Add<Recorder>();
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
    public void Lookups_skip_destroyed_children_immediately_and_inactive_ones_unless_asked_for()
    {
        var parent = SceneObject.Create("p");
        for (var i = 0; i < 3; i++) SceneObject.Create("old", parent).Add<Recorder>();
        foreach (var child in parent.Children) child.Destroy();
        var next = SceneObject.Create("new", parent).Add<Recorder>();
        SceneObject.Create("new", parent);
        var hidden = SceneObject.Create("hidden", next.Object).Add<Recorder>();
        hidden.Object.SetActive(false);

        Assert.Equal(5, parent.Children.Count);
        Assert.Same(next, parent.GetInChildren<Recorder>());
        Assert.Equal([next], parent.GetAllInChildren<Recorder>());
        Assert.Equal([next, hidden], parent.GetAllInChildren<Recorder>(withInactive: true));
        Host.Frame();
        Assert.Equal(2, parent.Children.Count);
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
        Assert.Equal(Enumerable.Repeat(("InvalidOperationException: broken", LogType.Exception), 3), Logged);

        static void Fail(Recorder recorder) => throw new InvalidOperationException("broken");
    }

    interface ITarget;
    sealed class Target : Component, ITarget;

    [Fact]
    public async Task A_component_destroyed_before_an_await_is_not_alive_afterwards()
    {
        ITarget target = SceneObject.Create("t").Add<Target>();
        ((Component)target).Object.Destroy();
        await Task.CompletedTask;
        Assert.NotNull(target);
        Assert.False(target.Alive());
    }

    [Fact]
    public void Objects_created_in_a_frame_hook_get_their_first_frame_in_the_next_frame()
    {
        SceneObject.Create("a").Add<Recorder>().WhenFrame = static r =>
        {
            r.WhenFrame = null;
            SceneObject.Create("b").Add<Recorder>();
        };

        Host.Frame();
        Assert.DoesNotContain("b.FirstFrame", CallLog.Take());
        Host.Frame();
        Assert.Contains("b.FirstFrame", CallLog.Take());
    }

    [Fact]
    public void Delayed_destruction_runs_the_final_hooks_after_the_delay()
    {
        SceneObject.Create("later").Destroy(1);
        var o = SceneObject.Create("a");
        o.Add<Recorder>();
        o.Destroy(0.1f);
        CallLog.Take();

        Host.Run(0.05);
        Assert.True(o.Alive());
        Host.Run(0.1);
        Assert.False(o.Alive());
        Assert.False(o.Rectangle.Alive());

        o.Destroy();
        o.DestroyNow();
        Host.Frame();
        Assert.EndsWith("a.Disabled, a.Destroyed", CallLog.Take());
    }

    [Fact]
    public void Objects_destroyed_in_a_final_hook_get_theirs_too_and_no_others_are_skipped()
    {
        var parent = SceneObject.Create("p");
        var a = SceneObject.Create("a", parent);
        var b = SceneObject.Create("b", parent);
        var c = SceneObject.Create("c", parent);
        var d = SceneObject.Create("d", parent);
        b.Add<Recorder>().WhenDestroyed = _ => a.DestroyNow();
        c.Add<Recorder>().WhenDestroyed = _ => d.Destroy();
        d.Add<Recorder>();

        a.Destroy();
        b.Destroy();
        c.Destroy();
        Host.Frame();
        Assert.EndsWith(
            "b.Disabled, b.Destroyed, c.Disabled, c.Destroyed, d.Disabled, d.Destroyed", CallLog.Take());
        Assert.Empty(parent.Children);
    }

    [Fact]
    public void An_object_cannot_be_parented_to_its_own_descendant()
    {
        var above = SceneObject.Create("above");
        var below = SceneObject.Create("below", above);
        Assert.Throws<ArgumentException>(() => above.SetParent(below));
    }
}
