using System.Numerics;

namespace Zorvane.Gallery;

/// <summary>The default scene for demos: a paper-coloured canvas.</summary>
static class Stage
{
    /// <summary>
    /// Loads the game's resources, then builds and shows a tree. A tree without a camera is put on the default canvas.
    /// </summary>
    public static void Show(Func<SceneObject> build)
    {
        GameResources.Register();
        var shown = build();
        var hasCamera = shown.GetInChildren<Camera>(withInactive: true) is not null;
        Scene.Load(hasCamera ? shown : PutOnStage(shown), new Services());
    }

    /// <summary>The services that widgets need when they are shown without the game.</summary>
    sealed class Services : Installer
    {
        public override void InstallBindings()
        {
            Container.Bind<IUrlOpener>().To<OpenUrlHelper>().AsSingle();
            Container.Bind<IHapticFeedbackManager>().To<StubHapticFeedbackManager>().AsSingle();
            Container.Bind<ITileCounterFactory>().To<TileCounterFactory>().AsSingle();
        }
    }

    static SceneObject PutOnStage(SceneObject shown)
    {
        var scene = new SceneObject("Scene");
        new SceneObject("Camera", scene).Add<Camera>();

        var canvas = new SceneObject("Canvas", scene);
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();
        canvas.Add<Raycaster>();

        var paper = new SceneObject("Paper", canvas);
        paper.Rectangle.AnchorMin = Vector2.Zero;
        paper.Rectangle.AnchorMax = Vector2.One;
        paper.Rectangle.SizeDelta = Vector2.Zero;
        paper.Add<Image>().Color = new(0.973f, 0.949f, 0.898f);

        shown.SetParent(canvas);
        return scene;
    }
}
