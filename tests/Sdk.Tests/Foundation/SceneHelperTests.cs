namespace Zorvane.Game.Tests;

public sealed class SceneHelperTests : GameTest
{
    static SceneObject Tree()
    {
        var root = SceneObject.Create("root");
        new SceneObject("same", new SceneObject("deep", new("first", root)));
        new SceneObject("same", root);
        new SceneObject("last", root).SetActive(false);
        return root;
    }

    [Fact]
    public void All_children_are_searched_depth_first()
    {
        Assert.Equal("deep", Tree().FindChildRecursively("same")!.Parent!.Name);
        Assert.NotNull(Tree().FindChildRecursively("last"));
    }

    [Fact]
    public void Active_children_are_counted_even_if_their_parent_is_inactive()
    {
        var root = Tree();
        root.SetActive(false);
        Assert.Equal(2, root.ActiveChildCount());
        Assert.Equal("first", root.GetFirstActiveChild()!.Name);
        Assert.Equal("same", root.GetLastActiveChild()!.Name);

        root.DestroyAllChild();
        Assert.Null(root.GetFirstActiveChild());
    }

    [Fact]
    public void Areas_are_scaled_around_their_centre() =>
        Assert.Equal(new(8, 9, 8, 4), new Area(10, 10, 4, 2).Scale(2));

    [Fact]
    public void The_object_status_distinguishes_destroyed_objects_from_null()
    {
        var x = SceneObject.Create("x");
        Assert.Equal("ok", x.GetEngineObjectStatus());
        x.DestroyNow();
        Assert.Equal("dead", x.GetEngineObjectStatus());
        Assert.Equal("null", ((SceneObject?)null).GetEngineObjectStatus());
    }

    [Fact]
    public void Awaiting_an_animation_completes_at_its_end_or_when_it_is_deactivated()
    {
        var animator = SceneObject.Create("view").Add<Animator>();
        animator.Graph = new AnimatorGraph("Idle")
            .Trigger("Go")
            .State("Idle")
            .State("Run", new("Run", 0.5f))
            .Go("Idle", "Run", When.Trigger("Go"));
        Host.Frame();

        var ran = animator.AwaitAnimationEnd(Animator.Hash("Run"));
        Host.Run(1);
        Assert.False(ran.IsCompleted);

        Task? ended = null;
        MainThread.Post(() =>
        {
            animator.Trigger("Go");
            ended = animator.AwaitAnimationEnd();
        });
        Host.Run(0.4);
        Assert.False(ran.IsCompleted || ended!.IsCompleted);
        Host.Run(0.2);
        Assert.True(ran.IsCompletedSuccessfully && ended.IsCompletedSuccessfully);

        var lost = animator.AwaitAnimationEnd(Animator.Hash("Idle"));
        animator.Object.SetActive(false);
        Host.Frames(2);
        Assert.True(lost.IsCompletedSuccessfully);
    }
}
