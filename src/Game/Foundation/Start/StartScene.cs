using Corvantis.UI;
using Zorvane.Engine;
using Zorvane.Scripts.Installers;
using Zorvane.Scripts.Screens;

/// <summary>The scene that the game starts with: the composition root, the application and the stack of screens.</summary>
public static class StartScene
{
    public static void Load()
    {
        GameResources.Register();
        var scene = new SceneObject("Start");
        var root = scene.Add<RootInstaller>();
        new SceneObject("Application", scene).Add<ZorvaneApplication>();
        new SceneObject("Camera", scene).Add<Camera>();

        var canvas = new SceneObject("Canvas", scene);
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();
        canvas.Add<Raycaster>();
        canvas.Add<UIScreenFactory>();
        canvas.Add<ZorvaneNavigation>();
        Scene.Load(scene, root, new MigrationInstaller());
    }
}
