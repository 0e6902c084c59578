namespace Zorvane.Engine.Tests;

public sealed class SceneStartTests : HostTest
{
    static readonly List<string> calls = [];

    sealed class Lifecycle;

    sealed class Tracker : IInitializable
    {
        public Tracker() => calls.Add("tracker");
        public void Initialize() => calls.Add("tracker initialize");
    }

    sealed class Ads
    {
        readonly LazyInject<Lifecycle> later;

        public Ads(Lifecycle? now, LazyInject<Lifecycle> later)
        {
            this.later = later;
            calls.Add($"ads, lifecycle {now is not null}");
        }

        public bool SeesLifecycle => later.Value is not null;
    }

    sealed class Application : Component
    {
        public static Lifecycle? Lifecycle;
        [Inject] void Construct(Ads ads) => calls.Add("construct");
        protected internal override void OnCreated()
        {
            Lifecycle = new();
            calls.Add("created");
        }
        protected internal override void OnEnabled() => calls.Add("enabled");
        protected internal override void OnFirstFrame() => calls.Add("first frame");
        protected internal override void OnFrame() => calls.Add("frame");
    }

    sealed class Hidden : Component
    {
        [Inject] void Construct() => calls.Add("hidden construct");
        protected internal override void OnCreated() => calls.Add("hidden created");
    }

    sealed class RootInstaller : SceneInstaller
    {
        public override void InstallBindings()
        {
            calls.Add("install");
            Container.BindInterfacesAndSelf<Tracker>().AsSingle();
            Container.Bind<Ads>().AtStart();
            Container.Bind<Lifecycle>().FromMethod(_ => Application.Lifecycle).AsSingle();
        }
    }

    [Fact]
    public void A_scene_starts_in_its_order()
    {
        Application.Lifecycle = null;
        calls.Clear();
        var tree = new SceneObject("start");
        var installer = tree.Add<RootInstaller>();
        var hidden = new SceneObject("hidden", tree);
        hidden.Add<Hidden>();
        hidden.SetActive(false);
        new SceneObject("app", tree).Add<Application>();

        Scene.Load(tree, installer);
        Host.Frame();

        Assert.Equal(
            ["install", "ads, lifecycle False", "hidden construct", "construct", "created", "enabled",
                "tracker", "tracker initialize", "first frame", "frame"],
            calls);
        Assert.True(Scene.Container.Resolve<Ads>().SeesLifecycle);
    }
}
