/*
 * Checks the order in which a scene starts: bindings are installed, services marked AtStart are
 * created, components are injected, and only then do the hooks of active components run. Other
 * initializable services follow with the first frame. Services, components and installers note
 * their steps in CallLog, which the tests compare as text after Scene.Load and after a frame.
 */
namespace Zorvane.Engine.Tests;

public sealed class SceneStartTests : HostTest
{
    sealed class Lifecycle;

    sealed class Tracker : IInitializable
    {
        public Tracker() => CallLog.Note("tracker");
        public void Initialize() => CallLog.Note("tracker initialize");
    }

    sealed class Ads
    {
        readonly LazyInject<Lifecycle> later;

        /// <summary>
        /// The first parameter is null while the application has not been created, and injection
        /// must accept that. The lazy one is only stored, as reading it here would be too early as
        /// well.
        /// </summary>
        public Ads(Lifecycle? now, LazyInject<Lifecycle> later)
        {
            HadLifecycle = now is not null;
            this.later = later;
            CallLog.Note("ads");
        }

        /// <summary>Whether the lifecycle existed when this service was created.</summary>
        public bool HadLifecycle { get; }
        public bool HasLifecycle => later.Value is not null;
    }

    sealed class Application : Component
    {
        /// <summary>
        /// Set by the creation hook and read by the binding in RootInstaller. Being static, it
        /// outlives a test.
        /// </summary>
        public static Lifecycle? Lifecycle;
        [Inject] void Construct(Ads ads) => CallLog.Note("app construct");

        protected internal override void OnCreated()
        {
            Lifecycle = new();
            CallLog.Note("app created");
        }

        protected internal override void OnEnabled() => CallLog.Note("app enabled");
        protected internal override void OnFirstFrame() => CallLog.Note("app first frame");
        protected internal override void OnFrame() => CallLog.Note("app frame");
    }

    sealed class Hidden : Component
    {
        [Inject] void Construct() => CallLog.Note("hidden construct");
        protected internal override void OnCreated() => CallLog.Note("hidden created");
    }

    sealed class RootInstaller : SceneInstaller
    {
        public override void InstallBindings()
        {
            CallLog.Note("install");
            Container.BindInterfacesAndSelf<Tracker>().AsSingle();
            Container.Bind<Ads>().AtStart();
            // Returns null until the application is created. AsSingle does not keep that null, so
            // a later request finds the object.
            Container.Bind<Lifecycle>().FromMethod(_ => Application.Lifecycle).AsSingle();
        }
    }

    static void LoadScene()
    {
        // Clears what an earlier test left; otherwise the service would find a lifecycle at once.
        Application.Lifecycle = null;
        var tree = new SceneObject("start");
        var installer = tree.Add<RootInstaller>();
        var hidden = new SceneObject("hidden", tree);
        hidden.Add<Hidden>();
        // Inactive before loading, so this component is injected but its creation hook does not
        // run.
        hidden.SetActive(false);
        new SceneObject("app", tree).Add<Application>();
        Scene.Load(tree, installer);
    }

    [Fact]
    public void Scene_startup_runs_in_a_fixed_order()
    {
        LoadScene();
        // Injection covers the whole tree before the first hook runs, which is why "app construct"
        // follows the hidden object and precedes "app created".
        Assert.Equal("install, ads, hidden construct, app construct, app created, app enabled", CallLog.Take());

        Host.Frame();
        // The tracker is not bound with AtStart, so it is created only now, yet still initialised
        // before any component sees the frame.
        Assert.Equal("tracker, tracker initialize, app first frame, app frame", CallLog.Take());
    }

    [Fact]
    public void A_lazy_dependency_finds_what_the_scene_creates_after_the_service()
    {
        LoadScene();
        var ads = Scene.Container.Resolve<Ads>();
        // False shows that this is the instance from the start of the scene; one created now would
        // have received the lifecycle.
        Assert.False(ads.HadLifecycle);
        Assert.True(ads.HasLifecycle);
    }

    sealed class Broken { public Broken() => throw new FormatException("damaged"); }

    sealed class BrokenScreen : Component
    {
        [Inject] void Construct(Broken broken) => CallLog.Note("never");
    }

    sealed class BrokenInstaller : Installer
    {
        public override void InstallBindings()
        {
            // Bound before the tracker, so its failure comes first and must not prevent the next
            // service from being created.
            Container.Bind<Broken>().AtStart();
            Container.BindInterfaces<Tracker>().AtStart();
        }
    }

    [Fact]
    public void The_scene_starts_even_if_a_service_cannot_be_created()
    {
        var tree = new SceneObject("start");
        tree.Add<BrokenScreen>();
        tree.Add<Hidden>();

        Scene.Load(tree, new BrokenInstaller());
        Host.Frame();

        Assert.Equal("tracker, hidden construct, hidden created, tracker initialize", CallLog.Take());
        // Broken is requested twice, at the start and for BrokenScreen, and each failure is
        // logged. The other component is injected and created regardless.
        Assert.Equal(2, Logged.Count);
    }
}
