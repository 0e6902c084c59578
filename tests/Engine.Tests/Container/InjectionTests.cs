/*
 * Checks how a container injects components that it creates, copies or is handed, and how bindings
 * find components in the scene. Inject methods and hooks write to the static CallLog, and
 * comparing its joined text verifies the order of calls as well as their number.
 */
namespace Zorvane.Engine.Tests;

public sealed class InjectionTests : HostTest
{
    sealed class Service;

    class BaseScreen : Component
    {
        /// <summary>
        /// Private, so the method of the same name in HomeScreen does not override it and both must
        /// run. The parameterless one is virtual and must run once, as its override.
        /// </summary>
        [Inject] void Construct(Service service) => CallLog.Note($"base gets {service?.GetType().Name}");
        [Inject] protected virtual void Construct() => CallLog.Note("base prepares");
        protected internal override void OnCreated() => CallLog.Note("created");
    }

    sealed class HomeScreen : BaseScreen
    {
        /// <summary>
        /// Without a string binding the default applies; an argument given to the binding replaces
        /// it.
        /// </summary>
        [Inject] void Construct(Service service, string title = "no title") => CallLog.Note($"home gets {title}");
        protected override void Construct() => CallLog.Note("home prepares");
    }

    readonly Container container;

    public InjectionTests()
    {
        container = new(null, Scene.Root);
        container.Bind<Service>().AsSingle();
    }

    [Fact]
    public void Inject_methods_run_once_per_component_starting_with_the_base_class()
    {
        // The object is already active in the scene, so the creation hook runs before any
        // injection. The second Inject reaches the same component through its object and must add
        // nothing.
        var screen = SceneObject.Create("home").Add<HomeScreen>();
        container.Inject(screen);
        container.Inject(screen.Object);
        Assert.Equal("created, base gets Service, home prepares, home gets no title", CallLog.Take());
    }

    [Fact]
    public void Inactive_objects_are_injected_and_notified_when_destroyed()
    {
        var tree = SceneObject.Create("tree");
        var hidden = new SceneObject("hidden");
        hidden.SetActive(false);
        hidden.SetParent(tree);
        var recorder = new SceneObject("never", hidden).Add<Recorder>();
        // Discards what the set-up may have noted, so that only the destruction is compared.
        CallLog.Take();

        container.Inject(tree);
        tree.DestroyNow();

        Assert.True(recorder.IsDestroyed);
        Assert.Equal("never.Destroyed", CallLog.Take());
    }

    [Fact]
    public void A_component_created_by_the_container_is_injected_first_and_placed_below_the_containers_object()
    {
        container.Bind<BaseScreen>().To<HomeScreen>().With("a title").AsSingle();
        Assert.Same(Scene.Root, container.Resolve<BaseScreen>().Object.Parent);
        // Here injection precedes the creation hook, the reverse of a component that was added by
        // hand.
        Assert.Equal("base gets Service, home prepares, home gets a title, created", CallLog.Take());
    }

    [Fact]
    public void A_copy_made_by_the_container_is_injected_before_its_hooks_run()
    {
        // The template itself stays outside the scene, so the single "created" comes from the
        // copy.
        container.Instantiate(new SceneObject("template").Add<HomeScreen>(), SceneObject.Create("parent"));
        Assert.Equal("base gets Service, home prepares, home gets no title, created", CallLog.Take());
    }

    sealed class Navigation : Component
    {
        public JobProvider? Jobs { get; private set; }
        [Inject] void Construct(JobProvider jobs) => Jobs = jobs;
    }

    sealed class JobProvider(Navigation navigation) { public Navigation Navigation => navigation; }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_scene_component_and_a_service_can_depend_on_each_other(bool serviceFirst)
    {
        var hidden = SceneObject.Create("navigation");
        hidden.SetActive(false);
        var navigation = hidden.Add<Navigation>();
        List<Navigation> created = [];
        // The callback collects each navigation it is given, to prove that it runs once although
        // two paths lead to the component.
        container.Bind<Navigation>().FromScene().AsSingle().OnCreated((_, n) => created.Add(n));
        container.Bind<JobProvider>().AsSingle();

        // Starting with the service, its constructor needs the navigation, whose inject method
        // needs the unfinished service. Starting with the scene, the cycle is entered from the
        // other side. Both must end with the same pair.
        if (serviceFirst) container.Resolve<JobProvider>();
        container.Inject(Scene.Root);

        Assert.Same(navigation, container.Resolve<JobProvider>().Navigation);
        Assert.Same(container.Resolve<JobProvider>(), navigation.Jobs);
        Assert.Equal([navigation], created);
    }

    interface IView;
    sealed class View : Component, IView;

    [Fact]
    public void All_scene_components_of_a_type_can_be_resolved()
    {
        // The expected list follows the order in which the objects were created.
        IView[] views = [SceneObject.Create("first").Add<View>(), SceneObject.Create("second").Add<View>()];
        container.Bind<IView>().FromAllInScene().AsSingle();
        Assert.Equal(views, container.Resolve<IReadOnlyList<IView>>());
    }
}
