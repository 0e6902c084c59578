using System.Numerics;
using Corvantis.GameServer;
using Corvantis.UI;
using Zorvane.Engine;
using Zorvane.Scripts.Assets;
using Zorvane.Scripts.Installers;
using Zorvane.Scripts.Managers;
using Zorvane.Scripts.Screens;

/// <summary>The scene that the game starts with: the composition root, the application and the stack of screens.</summary>
public static class StartScene
{
    /// <param name="server">Where the game server is; null for the one that comes with the game.</param>
    public static void Load(Uri? server = null)
    {
        GameResources.Register();
        if (server is not null) Resources.Load<GameServerConfig>("GameServerConfig")!.ServerUrl = server.AbsoluteUri;
        var scene = new SceneObject("Start");
        var root = scene.Add<RootInstaller>();
        new SceneObject("Camera", scene).Add<Camera>();
        new SceneObject("Saves", scene).Add<ZorvaneUserDataManager>();
        var sound = new SceneObject("Sound", scene).Add<ZorvaneSoundManager>();
        (sound.audioMixer, sound.fallbackAudioGroup) = (Sounds.Mixer, Sounds.EffectsGroup);
        sound.Object.Add<BackgroundMusic>();

        var canvas = new SceneObject("Canvas", scene);
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();
        canvas.Add<Raycaster>();
        canvas.Add<ScreenManager>();
        canvas.Add<UIScreenFactory>();
        var navigation = AddLayer("Screens", canvas).Add<ZorvaneNavigation>();
        (navigation.DisableHiddenScreens, navigation.FinishAnimationsOnDisabledScreens, navigation.HandleAndroidBackButton) = (true, true, true);
        // Above the screens, for the title hangs below it.
        AddLayer("Application", canvas).Add<ZorvaneApplication>();
        Drawing.Background = new(0.937f, 0.898f, 0.816f);
        Scene.Load(scene, root, new MigrationInstaller());
    }

    static SceneObject AddLayer(string name, SceneObject canvas)
    {
        var layer = new SceneObject(name, canvas);
        layer.Rectangle.AnchorMin = Vector2.Zero;
        layer.Rectangle.AnchorMax = Vector2.One;
        layer.Rectangle.SizeDelta = Vector2.Zero;
        return layer;
    }
}
