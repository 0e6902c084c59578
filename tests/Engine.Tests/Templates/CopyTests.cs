/*
 * Checks what Instantiate does with references, shared data, events and private state, and also
 * covers event calls, the template registry and the object pool. View has fields of many shapes,
 * which CreateTemplate points at one child and one shared Look. The copy tests then compare
 * identities: references inside the copied tree must move to the new objects, while those to the
 * outside stay. They also look at the source, which copying must leave alone.
 */
namespace Zorvane.Engine.Tests;

public sealed class CopyTests : HostTest
{
    /// <summary>
    /// A plain class and no component, so it has to be copied as data, including the reference
    /// inside it.
    /// </summary>
    sealed class Look
    {
        public SceneObject? Shown;
        public int Count;
    }

    /// <summary>
    /// A reference inside a struct can only be redirected by storing the changed struct back in its
    /// array element.
    /// </summary>
    readonly record struct NamedObject(string Name, SceneObject Object);

    sealed class View : Component
    {
        /// <summary>
        /// Readonly fields keep the objects that each view creates for itself. Wired calls must
        /// therefore be carried over into the copy's own event.
        /// </summary>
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
        /// <summary>
        /// The initial 7 tells a fresh field from a copied one.
        /// </summary>
        int counter = 7;

        public int Counter { get => counter; set => counter = value; }
        public void OnClick() => Clicks++;
    }

    /// <summary>Creates a view with a child, which all kinds of fields refer to.</summary>
    static (View View, SceneObject Child) CreateTemplate()
    {
        var view = new SceneObject("view").Add<View>();
        var child = new SceneObject("child", view.Object);
        // One instance goes into two fields and a dictionary, which shows whether sharing
        // survives.
        var look = new Look { Shown = child, Count = 3 };
        view.First = look;
        view.Second = look;
        view.Looks["x"] = look;
        view.Parts.Add(child);
        view.Named = [new("c", child)];
        // The tuple is boxed, so the copy needs a box of its own. Changing this one would alter
        // the template.
        view.Boxed = ("c", child);
        return (view, child);
    }

    [Fact]
    public void References_to_objects_of_the_tree_point_to_their_copies()
    {
        var (view, child) = CreateTemplate();
        var copy = view.Instantiate();
        Assert.Equal("view(Clone)", copy.Name);

        var copiedChild = copy.Object.Children[0];
        Assert.NotSame(child, copiedChild);
        Assert.Same(copiedChild, copy.First!.Shown);
        Assert.Equal([copiedChild], copy.Parts);
        Assert.Same(copiedChild, copy.Named[0].Object);
        // Tuples compare their items, so this passes only if the box refers to the copied child.
        Assert.Equal(("c", copiedChild), copy.Boxed);

        // The template still refers to its own child.
        Assert.Same(child, view.Named[0].Object);
        Assert.Equal(("c", child), view.Boxed);
    }

    [Fact]
    public void Data_that_several_fields_share_is_copied_once()
    {
        var (view, _) = CreateTemplate();
        var copy = view.Instantiate();
        Assert.NotSame(view.First, copy.First);
        // Copying field by field would give two separate objects, and a change through First would
        // no longer show in Second.
        Assert.Same(copy.First, copy.Second);
        Assert.Same(copy.First, copy.Looks["x"]);
    }

    [Fact]
    public void References_to_objects_outside_the_tree_are_kept()
    {
        var outside = SceneObject.Create("outside");
        var view = new SceneObject("view").Add<View>();
        view.Outside = outside;
        Assert.Same(outside, view.Instantiate().Outside);
    }

    [Fact]
    public void Wired_calls_target_the_copy()
    {
        var view = new SceneObject("view").Add<View>();
        // The second target sits on a child, so it has to be found in the copied tree as well.
        view.Other = new SceneObject("child", view.Object).Add<View>();
        // The lambda receives its target as an argument, so a copy can call the same lambda with
        // another target.
        view.Clicked.Wire(view, static v => v.OnClick());
        view.Clicked.Wire(view.Other, static v => v.Clicks += 5);
        view.Chosen.Wire(view, static (v, n) => v.Choice = n);

        var copy = view.Instantiate();
        copy.Clicked.Invoke();
        Assert.Equal(1, copy.Clicks);
        Assert.Equal(5, copy.Other!.Clicks);
        // The copy's event must not reach the template.
        Assert.Equal(0, view.Clicks);

        copy.Chosen.Invoke(4);
        Assert.Equal(4, copy.Choice);
        Assert.Equal(0, view.Choice);
    }

    [Fact]
    public void Listeners_are_not_copied()
    {
        var view = new SceneObject("view").Add<View>();
        var heard = 0;
        // Add registers a listener that captures a local variable. Unlike a wired call, it stays
        // with this event alone.
        view.Clicked.Add(() => heard++);
        view.Instantiate().Clicked.Invoke();
        Assert.Equal(0, heard);
    }

    [Fact]
    public void Wiring_a_capturing_lambda_throws()
    {
        var view = new SceneObject("v").Add<View>();
        var local = 3;
        // The lambda uses local from outside its parameters, and Wire refuses such a lambda right
        // away instead of when a copy is made.
        Assert.Throws<ArgumentException>(() => view.Clicked.Wire(view, v => v.Clicks = local));
    }

    [Fact]
    public void Private_fields_are_reset_in_copies_of_live_objects()
    {
        var live = SceneObject.Create("live").Add<View>();
        live.Counter = 20;   // sets a private field
        live.Clicks = 2;
        var copy = live.Instantiate();
        // The private field starts again at 7 instead of 20, while the public Clicks keeps its 2.
        Assert.Equal(7, copy.Counter);
        Assert.Equal(2, copy.Clicks);
    }

    [Fact]
    public void Each_copy_keeps_the_objects_in_its_own_readonly_fields()
    {
        var template = new SceneObject("view").Add<View>();
        // Completes the task of the first copy. If copies shared the template's object, the second
        // would find it completed.
        template.Instantiate().Ready.SetResult();
        Assert.False(template.Instantiate().Ready.Task.IsCompleted);
    }

    [Fact]
    public void A_destroyed_target_is_not_called()
    {
        var view = SceneObject.Create("view").Add<View>();
        var target = SceneObject.Create("target").Add<View>();
        view.Clicked.Wire(target, static t => t.Clicks++);

        // The wired call stays in place, so Invoke itself has to notice that the target is gone.
        target.Object.Destroy();
        view.Clicked.Invoke();
        Assert.Equal(0, target.Clicks);
    }

    [Fact]
    public void A_listener_can_fail_and_remove_the_next_one_without_affecting_the_others()
    {
        var view = SceneObject.Create("view").Add<View>();
        List<string> calls = [];
        // Kept in a variable because Remove below needs the same delegate.
        Action second = () => calls.Add("second");

        // Changes the list during the call and then throws. The removal must take effect at once,
        // the third listener must not be skipped as the list shrinks, and the exception must end
        // up in the log instead of at the caller.
        view.Clicked.Add(() =>
        {
            calls.Add("first");
            view.Clicked.Remove(second);
            throw new InvalidOperationException("broken");
        });
        view.Clicked.Add(second);
        view.Clicked.Add(() => calls.Add("third"));

        view.Clicked.Invoke();
        Assert.Equal(["first", "third"], calls);
        Assert.Single(Logged);
    }

    [Fact]
    public void A_template_is_found_by_type_without_building_others()
    {
        List<string> built = [];
        // The type given here lets Find choose a template without running its factory.
        Templates.Register<Recorder>("one", () => Build("one"));
        Templates.Register<EarlyRecorder>("two", () => Build("two"));
        Templates.Register<View>("three", () => Build("three"));

        Assert.Equal("one", Templates.Find(typeof(Recorder))!.Name);
        // The second search must reuse the built template, so "one" appears only once in built.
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
    public void A_pool_destroys_items_beyond_its_maximum_and_all_others_when_cleared()
    {
        var destroyed = 0;
        var pool = new ObjectPool<object>(static () => new(), onDestroy: _ => destroyed++, max: 20);
        // ToList takes all 25 items before any is released. Otherwise, the pool could hand out the
        // same item again.
        var items = Enumerable.Range(0, 25).Select(_ => pool.Get()).ToList();

        items.ForEach(pool.Release);
        Assert.Equal(20, pool.CountInactive);
        // 20 of the 25 fit, so 5 are destroyed on release. Clear destroys the other 20, which
        // makes 25.
        Assert.Equal(5, destroyed);

        pool.Clear();
        Assert.Equal(0, pool.CountInactive);
        Assert.Equal(25, destroyed);
    }

    [Fact]
    public void A_pool_returns_the_item_released_last_and_rejects_releasing_one_twice()
    {
        var pool = new ObjectPool<object>(static () => new());
        var first = pool.Get();
        var last = pool.Get();
        pool.Release(first);
        pool.Release(last);

        // Another item was released after this one, so comparing with the latest alone would not
        // detect the repeat.
        Assert.Throws<InvalidOperationException>(() => pool.Release(first));
        // Last in, first out. The rejected release must not have changed this order.
        Assert.Same(last, pool.Get());
        pool.Release(last);   // is in use again, so this is allowed
    }
}
