namespace Zorvane.Game.Tests;

public sealed class SingletonTests : GameTest
{
    sealed class Plain : ComponentSingleton<Plain>;
    sealed class Lasting : PersistentComponentSingleton<Lasting>;
    sealed class Lazy : LazyComponentSingleton<Lazy>
    {
        public int Initialized;
        protected override void Initialize() => Initialized++;
    }

    [Fact]
    public void Of_plain_components_the_last_counts_until_it_is_destroyed()
    {
        SceneObject.Create("first").Add<Plain>();
        var second = SceneObject.Create("second").Add<Plain>();
        Assert.Same(second, Plain.Instance);
        Assert.Equal("Singleton 'Plain' trying initialise twice!", Assert.Single(Logged).Text);
        second.Object.Destroy();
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
}
