namespace Zorvane.Engine.Tests;

public sealed class CopyTests : HostTest
{
    sealed class Look
    {
        public SceneObject? Shown;
        public int Count;
    }

    readonly record struct NamedObject(string Name, SceneObject Object);

    sealed class View : Component
    {
        public readonly WiredEvent Clicked = new();
        public readonly WiredEvent<int> Chosen = new();
        public readonly TaskCompletionSource Ready = new();
        public View? Other;
        public SceneObject? Outside;
        public Look? First;
        public Look? Second;
        public List<SceneObject> Parts = [];
        public NamedObject[] Named = [];
        public object? Boxed;
        public Dictionary<string, Look> Looks = [];
        public int Clicks;
        public int Choice;
        int counter = 7;

        public int Counter { get => counter; set => counter = value; }
        public void OnClick() => Clicks++;
    }

    static View Template(out SceneObject child, SceneObject outside)
    {
        var root = new SceneObject("view");
        child = new SceneObject("child", root);
        var view = root.Add<View>();

        var look = new Look { Shown = child, Count = 3 };
        view.First = look;
        view.Second = look;
        view.Other = child.Add<View>();
        view.Outside = outside;
        view.Parts.Add(child);
        view.Named = [new("c", child)];
        view.Boxed = ("c", child);
        view.Looks["x"] = look;

        view.Clicked.Wire(view, static v => v.OnClick());
        view.Clicked.Wire(view.Other, static v => v.Clicks += 5);
        view.Chosen.Wire(view, static (v, n) => v.Choice = n);
        return view;
    }

    [Fact]
    public void References_within_the_tree_are_remapped_to_the_copy_and_others_are_kept()
    {
        var outside = SceneObject.Create("outside");
        var view = Template(out var child, outside);
        var copy = view.Instantiate();
        var twin = copy.Object.Children[0];

        Assert.Equal("view(Clone)", copy.Name);
        Assert.NotSame(child, twin);
        Assert.Same(twin, copy.First!.Shown);
        Assert.Same(copy.First, copy.Second);
        Assert.Same(copy.First, copy.Looks["x"]);
        Assert.NotSame(view.First, copy.First);
        Assert.Equal([twin], copy.Parts);
        Assert.Same(twin, copy.Named[0].Object);
        Assert.Same(child, view.Named[0].Object);
        Assert.Equal(("c", twin), copy.Boxed);
        Assert.Equal(("c", child), view.Boxed);
        Assert.Same(outside, copy.Outside);
    }

    [Fact]
    public void Wired_calls_target_the_copy_and_listeners_are_not_copied()
    {
        var view = Template(out _, SceneObject.Create("outside"));
        var heard = 0;
        view.Clicked.Add(() => heard++);
        var copy = view.Instantiate();

        copy.Clicked.Invoke();
        copy.Chosen.Invoke(4);
        Assert.Equal((0, 0, 0), (heard, view.Clicks, view.Choice));
        Assert.Equal((1, 5, 4), (copy.Clicks, copy.Other!.Clicks, copy.Choice));
    }

    [Fact]
    public void Wiring_a_capturing_lambda_throws()
    {
        var view = new SceneObject("v").Add<View>();
        var local = 3;
        Assert.Throws<ArgumentException>(() => view.Clicked.Wire(view, v => v.Clicks = local));
    }

    [Fact]
    public void Private_fields_are_reset_in_copies_of_live_objects()
    {
        var live = SceneObject.Create("live").Add<View>();
        live.Counter = 20;
        live.Clicks = 2;
        var copy = live.Instantiate();
        Assert.Equal((7, 2), (copy.Counter, copy.Clicks));
    }

    [Fact]
    public void Each_copy_keeps_the_objects_in_its_own_readonly_fields()
    {
        var template = new SceneObject("view").Add<View>();
        template.Instantiate().Ready.SetResult();
        Assert.False(template.Instantiate().Ready.Task.IsCompleted);
    }

    [Fact]
    public void Removed_listeners_and_destroyed_targets_are_not_called()
    {
        var view = SceneObject.Create("v").Add<View>();
        var doomed = SceneObject.Create("d").Add<View>();
        List<string> calls = [];
        Action second = () => calls.Add("second");

        view.Clicked.Wire(doomed, static d => d.Clicks++);
        view.Clicked.Add(() =>
        {
            calls.Add("first");
            view.Clicked.Remove(second);
            throw new InvalidOperationException("broken");
        });
        view.Clicked.Add(second);
        view.Clicked.Add(() => calls.Add("third"));

        doomed.Object.Destroy();
        view.Clicked.Invoke();
        Assert.Equal(["first", "third"], calls);
        Assert.Equal(0, doomed.Clicks);
        Assert.Single(Logged);
    }

    [Fact]
    public void A_template_is_found_by_type_without_building_others()
    {
        List<string> built = [];
        Templates.Register<Recorder>("one", () => Build("one"));
        Templates.Register<EarlyRecorder>("two", () => Build("two"));
        Templates.Register<View>("three", () => Build("three"));

        Assert.Equal("one", Templates.Find(typeof(Recorder))!.Name);
        Assert.Equal("one", Templates.Find(typeof(Recorder))!.Name);
        Assert.Equal("three", Templates.Find("three")!.Name);
        Assert.Null(Templates.Find("four"));
        Assert.Equal(["one", "three"], built);

        SceneObject Build(string name)
        {
            built.Add(name);
            return new(name);
        }
    }

    [Fact]
    public void A_pool_respects_its_maximum_and_rejects_releasing_an_item_twice()
    {
        var destroyed = 0;
        var pool = new ObjectPool<object>(static () => new(), onDestroy: _ => destroyed++, max: 20);
        var items = Enumerable.Range(0, 25).Select(_ => pool.Get()).ToList();

        items.ForEach(pool.Release);
        Assert.Equal((20, 5), (pool.CountInactive, destroyed));
        Assert.Throws<InvalidOperationException>(() => pool.Release(items[0]));
        Assert.Same(items[19], pool.Get());
        pool.Release(items[19]);

        pool.Clear();
        Assert.Equal((0, 25), (pool.CountInactive, destroyed));
    }
}
