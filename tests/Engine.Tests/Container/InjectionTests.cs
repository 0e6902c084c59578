namespace Zorvane.Engine.Tests;

public sealed class InjectionTests : HostTest
{
    sealed class Service;

    class BaseScreen : Component
    {
        [Inject] void Construct(Service service) => Calls.Note($"base {service is not null}");
        [Inject] protected virtual void Construct() => Calls.Note("base prepare");
        protected internal override void OnCreated() => Calls.Note("created");
    }

    sealed class HomeScreen : BaseScreen
    {
        [Inject] void Construct(Service service, string title = "none") => Calls.Note($"home {title}");
        protected override void Construct() => Calls.Note("home prepare");
    }

    readonly Container container;

    public InjectionTests()
    {
        container = new(null, Scene.Root);
        container.Bind<Service>().AsSingle();
    }

    [Fact]
    public void Marked_methods_run_from_the_base_down_once_in_a_components_life()
    {
        var screen = SceneObject.Create("home").Add<HomeScreen>();
        container.Inject(screen);
        container.Inject(screen.Object);
        Assert.Equal("created, base True, home prepare, home none", Calls.Take());
    }

    [Fact]
    public void Inactive_parts_of_a_tree_are_injected_too_and_get_their_last_hook()
    {
        var tree = SceneObject.Create("tree");
        var hidden = new SceneObject("hidden");
        hidden.SetActive(false);
        hidden.SetParent(tree);
        var recorder = new SceneObject("never", hidden).Add<Recorder>();
        Calls.Take();
        container.Inject(tree);
        tree.DestroyNow();
        Assert.True(recorder.IsDestroyed);
        Assert.Equal("never.Destroyed", Calls.Take());
    }

    [Fact]
    public void What_the_container_makes_is_injected_before_its_hooks_and_hangs_below_its_object()
    {
        var template = new SceneObject("template").Add<HomeScreen>();
        container.Bind<HomeScreen>().FromTemplate(template).With("copy").AsSingle();
        container.Bind<BaseScreen>().To<HomeScreen>().FromNewObject("made").AsSingle();

        Assert.Same(Scene.Root, container.Resolve<HomeScreen>().Object.Parent);
        Assert.Equal("base True, home prepare, home copy, created", Calls.Take());
        Assert.Equal("made", container.Resolve<BaseScreen>().Name);
        Assert.Equal("base True, home prepare, home none, created", Calls.Take());
        container.Instantiate(template, SceneObject.Create("parent"));
        Assert.Equal("base True, home prepare, home none, created", Calls.Take());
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
    public void A_scene_component_and_its_service_may_need_each_other(bool serviceFirst)
    {
        var hidden = SceneObject.Create("navigation");
        hidden.SetActive(false);
        var navigation = hidden.Add<Navigation>();
        List<Navigation> created = [];
        container.Bind<Navigation>().FromScene().AsSingle().OnCreated((_, n) => created.Add(n));
        container.Bind<JobProvider>().AsSingle();

        if (serviceFirst) container.Resolve<JobProvider>();
        container.Inject(Scene.Root);
        Assert.Same(navigation, container.Resolve<JobProvider>().Navigation);
        Assert.Same(container.Resolve<JobProvider>(), navigation.Jobs);
        Assert.Equal([navigation], created);
    }

    interface IView;
    sealed class View : Component, IView;
    sealed class Button : Component
    {
        public IView? View { get; private set; }
        [Inject] void Construct(IView view) => View = view;
    }

    [Fact]
    public void Components_find_their_siblings_and_services_all_of_a_kind()
    {
        List<IView> views = [];
        for (var i = 0; i < 2; i++)
        {
            var o = SceneObject.Create("button");
            views.Add(o.Add<View>());
            o.Add<Button>();
        }
        container.Bind<IView>().FromSibling().WhenInjectedInto(typeof(Button));
        container.Bind<IView>().FromAllInScene().AsSingle();
        container.Inject(Scene.Root);
        Assert.Equal(views, Scene.FindAll<Button>().Select(b => b.View!));
        Assert.Equal(views, container.Resolve<IReadOnlyList<IView>>());
    }

    sealed class Cell : Component
    {
        public string Key { get; private set; } = "";
        [Inject] void Construct(string key, Service service) => Key = key;
        public sealed class Factory : Factory<string, Cell>, ICellFactory;
    }

    interface ICellFactory : IFactory<string, Cell>;

    sealed class CellMaker(Container container) : IFactory<string, Cell>
    {
        public Cell Create(string key) => container.Create<Cell>(key + " by maker");
    }

    sealed record Reward(int Amount, Service Service, string Name)
    {
        public sealed class Factory : Factory<int, string, Reward>;
    }

    [Theory]
    [InlineData("new", "a", "Cell")]
    [InlineData("template", "a", "cell(Clone)")]
    [InlineData("maker", "a by maker", "Cell")]
    public void Factories_make_products_with_arguments_and_services(string way, string key, string name)
    {
        var binding = container.BindFactory<Cell.Factory>().As<ICellFactory>();
        if (way == "template") binding.FromTemplate(new SceneObject("cell").Add<Cell>());
        if (way == "maker") binding.MadeBy<CellMaker>();
        container.BindFactory<Reward.Factory>();

        var cell = container.Resolve<ICellFactory>().Create("a");
        Assert.Equal((key, name), (cell.Key, cell.Name));
        Assert.Same(container.Resolve<Cell.Factory>(), container.Resolve<ICellFactory>());
        Assert.Equal(new Reward(7, container.Resolve<Service>(), "coins"), container.Resolve<Reward.Factory>().Create(7, "coins"));
    }
}
