/*
 * Checks which component three kinds of singleton treat as their instance when duplicates appear,
 * scenes change or objects are destroyed. The nested classes give each kind a type of its own to
 * work with.
 */
namespace Zorvane.Game.Tests;

public sealed class SingletonTests : GameTest
{
    sealed class Plain : ComponentSingleton<Plain>;
    sealed class Persistent : PersistentComponentSingleton<Persistent>;

    sealed class Lazy : LazyComponentSingleton<Lazy>
    {
        /// <summary>
        /// Counts the calls, so that a repeated initialization shows.
        /// </summary>
        public int Initialized;
        protected override void Initialize() => Initialized++;
    }

    [Fact]
    public void The_latest_plain_singleton_is_the_instance_until_it_is_destroyed()
    {
        SceneObject.Create("first").Add<Plain>();
        var second = SceneObject.Create("second").Add<Plain>();
        Assert.Same(second, Plain.Instance);
        Assert.Equal("Singleton 'Plain' trying initialise twice!", Assert.Single(Logged).Text);

        second.Object.Destroy();
        // The first component still exists but does not become the instance again.
        Assert.Null(Plain.Instance);
    }

    [Fact]
    public void The_first_persistent_singleton_remains_the_instance_in_every_scene()
    {
        Scene.Load(Build());
        var first = Persistent.Instance;

        // The second scene brings a duplicate of its own, which has to be gone after a frame.
        Scene.Load(Build());
        Host.Frame();
        Assert.Same(first, Persistent.Instance);
        Assert.Same(first, Assert.Single(Scene.FindAll<Persistent>()));

        static SceneObject Build()
        {
            var scene = new SceneObject("scene");
            new SceneObject("lasting", scene).Add<Persistent>();
            return scene;
        }
    }

    [Fact]
    public void A_lazy_singleton_is_created_and_initialized_once_and_outlasts_the_scene()
    {
        var first = Lazy.Instance;
        // Loading a scene would remove an ordinary object, so the lazy one has to live outside the
        // scene's content.
        Scene.Load(new("scene"));
        Host.Frame();
        Assert.True(first.Alive());
        Assert.Same(first, Lazy.Instance);
        Assert.Equal(1, Lazy.Instance.Initialized);
        Assert.Equal(typeof(Lazy).FullName, Assert.Single(Scene.FindAll<Lazy>()).Object.Name);
    }
}
