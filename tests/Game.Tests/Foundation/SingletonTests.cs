/*
 * Pins the rules of three kinds of component singletons and of the component pool, with small
 * private classes as subjects. The kinds differ in who wins: the latest plain component, the first
 * lasting one across scenes, and a lazy one that creates itself on first use.
 */
using Zorvane.Engine;
using Zorvane.Scripts.Utils;

namespace Zorvane.Game.Tests;

public sealed class SingletonTests : GameTest
{
    sealed class Plain : ComponentSingleton<Plain>;
    sealed class Lasting : PersistentComponentSingleton<Lasting>;
    sealed class Node : Component;

    sealed class Lazy : LazyComponentSingleton<Lazy>
    {
        public int Initialized;
        protected override void Initialize() => Initialized++;
    }

    /// <summary>
    /// Ignores the key, so all items come from the one pool of the template.
    /// </summary>
    sealed class Nodes(SceneObject parent, Node template) : AbstractComponentPoolsManager<Node, int>(parent)
    {
        public override Node GetItem(int key) => GetPoolForItem(template).Get();
        public int Waiting => GetPoolForItem(template).CountInactive;
    }

    [Fact]
    public void Of_plain_components_the_last_counts_until_it_is_destroyed()
    {
        SceneObject.Create("first").Add<Plain>();
        var second = SceneObject.Create("second").Add<Plain>();
        Assert.Same(second, Plain.Instance);
        // The second component is reported, yet takes the place of the first.
        Assert.Equal("Singleton 'Plain' trying initialise twice!", Assert.Single(Logged).Text);
        second.Object.Destroy();
        // The first still exists but does not become the instance again.
        Assert.Null(Plain.Instance);
    }

    [Fact]
    public void Of_lasting_components_the_first_counts_in_every_scene()
    {
        SceneObject Build()
        {
            var scene = new SceneObject("scene");
            new SceneObject("lasting", scene).Add<Lasting>();
            return scene;
        }
        Scene.Load(Build());
        var first = Lasting.Instance;
        Scene.Load(Build());
        // Lets the surplus component of the second scene disappear before they are counted.
        Host.Frame();
        Assert.Same(first, Lasting.Instance);
        Assert.Same(first, Assert.Single(Scene.FindAll<Lasting>()));
    }

    [Fact]
    public void A_lazy_component_is_made_and_initialized_once()
    {
        Assert.Same(Lazy.Instance, Lazy.Instance);
        Assert.Equal(1, Lazy.Instance.Initialized);
        Assert.Equal(typeof(Lazy).FullName, Assert.Single(Scene.FindAll<Lazy>()).Object.Name);
    }

    [Fact]
    public void A_pool_keeps_twenty_items_and_knows_its_own_by_name()
    {
        var parent = SceneObject.Create("pool");
        var nodes = new Nodes(parent, new SceneObject("Node").Add<Node>());
        var items = Enumerable.Range(0, 25).Select(nodes.GetItem).ToList();
        // Taken out of the pool's parent, so its release has to put it back there.
        items[0].Object.SetParent(null);
        foreach (var item in items) nodes.ReleaseItem(item);
        Host.Frame();
        // Of 25 released items the pool keeps 20, all inactive below the parent; the other 5 are
        // gone after the frame.
        Assert.Equal((20, 20, 0), (nodes.Waiting, parent.Children.Count, parent.ActiveChildCount()));
        // The item was already released above, and a second release is refused.
        Assert.Throws<InvalidOperationException>(() => nodes.ReleaseItem(items[0]));
        Assert.True(nodes.GetItem(0).Object.ActiveSelf);
    }
}
