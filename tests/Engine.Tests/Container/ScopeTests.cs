/*
 * Checks that a screen with a ContainerScope gets a container of its own, whose services start and
 * end with the screen. Injecting a copy of the template installs the bindings and connects Board
 * and Controller; the next frame initialises the controller, and destroying the screen disposes
 * it. CallLog records these steps in order.
 */
namespace Zorvane.Engine.Tests;

public sealed class ScopeTests : HostTest
{
    sealed class Settings;

    sealed class Controller : IInitializable, IDisposable
    {
        /// <summary>
        /// Controller and Board need each other. This works because the board already exists in the
        /// scene and receives the controller by method.
        /// </summary>
        public Controller(Board board) => CallLog.Note($"controller of {board.Name}");
        public void Initialize() => CallLog.Note("initialize");
        public void Dispose() => CallLog.Note("dispose");
    }

    sealed class Board : Component
    {
        public Controller? Controller { get; private set; }
        [Inject] void Construct(Controller controller) => Controller = controller;
        protected internal override void OnFirstFrame() => CallLog.Note("first frame");
        protected internal override void OnDestroyed() => CallLog.Note("destroyed");
    }

    sealed class GameInstaller : AssetInstaller
    {
        Settings? settings;
        /// <summary>
        /// The installer is injected before it installs, with settings that only the parent
        /// container binds.
        /// </summary>
        [Inject] void Construct(Settings settings) => this.settings = settings;

        public override void InstallBindings()
        {
            Assert.NotNull(settings);
            Container.Bind<Board>().FromScene().AsSingle();
            Container.BindInterfacesAndSelf<Controller>().AsSingle();
        }
    }

    /// <summary>
    /// Built outside the scene, so the template notes nothing itself; only its copies do.
    /// </summary>
    static SceneObject GameTemplate()
    {
        var game = new SceneObject("game");
        game.Add<ContainerScope>().Installers.Add(new GameInstaller());
        new SceneObject("board", game).Add<Board>();
        return game;
    }

    [Fact]
    public void Each_screen_instance_has_its_own_services_and_disposes_them_when_destroyed()
    {
        var root = new Container(null, Scene.Root);
        root.Bind<Settings>().AsSingle();
        root.Start();
        var template = GameTemplate();

        // The second round must repeat all the notes, which it would not if the screens shared a
        // controller.
        for (var i = 0; i < 2; i++)
        {
            var game = template.Instantiate();
            root.Inject(game);
            Assert.Equal("controller of board", CallLog.Take());

            Host.Frame();
            Assert.Equal("initialize, first frame", CallLog.Take());
            Assert.Same(root, game.Get<ContainerScope>()!.Container!.Parent);

            game.Destroy();
            // Destruction takes effect with the frame. The component hears of it first, so its
            // controller is not yet disposed at that moment.
            Host.Frame();
            Assert.Equal("destroyed, dispose", CallLog.Take());
        }
    }

    sealed class Opener : Component
    {
        /// <summary>
        /// Opens the screen in the middle of a frame, while first-frame hooks are already running.
        /// </summary>
        protected internal override void OnFirstFrame() => Scene.Container.Inject(GameTemplate().Instantiate());
    }

    sealed class SettingsInstaller : Installer
    {
        public override void InstallBindings() => Container.Bind<Settings>().AsSingle();
    }

    [Fact]
    public void Services_of_a_screen_are_initialised_before_its_first_frame()
    {
        var app = new SceneObject("app");
        app.Add<Opener>();
        Scene.Load(app, new SettingsInstaller());

        Host.Frame();
        // One frame is enough for the new screen too, and its service must still be initialised
        // ahead of the board's first frame.
        Assert.Equal("controller of board, initialize, first frame", CallLog.Take());
    }
}
