using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>The scene where designers create levels. Loaded instead of the game's start scene.</summary>
public static class LevelEditorScene
{
    const float MinAspect = 5 / 4f;
    const float MaxAspect = 16 / 9f;
    const float PhoneWidth = 1080;

    /// <param name="server">The URL of the game server, or null to use the one from the game's settings.</param>
    /// <param name="token">The designer's token for the server, if it is already known.</param>
    public static void Load(Uri? server = null, string? token = null)
    {
        GameResources.Register();
        Templates.Register<LevelEditorEndGameScreen>(nameof(LevelEditorEndGameScreen), LevelEditorEndGameScreen.Build);
        if (server is not null) Resources.Load<GameServerConfig>("GameServerConfig")!.UseServer(server);

        var scene = new SceneObject("LevelEditor");
        new SceneObject("Camera", scene).Add<Camera>();
        BuildSound(scene);
        BuildDesk(scene);
        var tiles = new SceneObject("Tiles", scene).Add<TileCreator>();
        BuildPhone(scene);

        Drawing.Background = PageColor;
        Scene.Load(scene, new LevelEditorInstaller(ZorvaneDailyChallengeGemsHolder.GetGemsConfig(), tiles, token));
    }

    static void BuildSound(SceneObject scene)
    {
        var sound = new SceneObject("Sound", scene).Add<ZorvaneSoundManager>();
        sound.audioMixer = Sounds.Mixer;
        sound.fallbackAudioGroup = Sounds.EffectsGroup;
    }

    /// <summary>Builds the editor itself, which fills the window.</summary>
    static void BuildDesk(SceneObject scene)
    {
        var canvas = new SceneObject("Desk", scene);
        canvas.Add<Canvas>();
        var scaler = canvas.Add<CanvasScaler>();
        scaler.ReferenceSize = new(LevelEditorScreen.Width, 0);
        scaler.MinAspect = MinAspect;
        scaler.MaxAspect = MaxAspect;
        canvas.Add<Raycaster>();
        canvas.With(LevelEditorScreen.Build());
    }

    /// <summary>
    /// Builds a phone-shaped area in the centre of the wide window, because the screens are made for phones.
    /// </summary>
    static void BuildPhone(SceneObject scene)
    {
        var canvas = new SceneObject("Phone", scene);
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>().FollowsHeight = true;
        canvas.Add<ScreenManager>();
        canvas.Add<UIScreenFactory>();

        var screens = Box("Screens").Fill().Add(out LevelEditorNavigation navigation).Add(out RectMask _);
        screens.Rectangle.AnchorMin = new(0.5f, 0);
        screens.Rectangle.AnchorMax = new(0.5f, 1);
        screens.Rectangle.SetSize(Axis.Horizontal, PhoneWidth);
        navigation.HandleAndroidBackButton = true;
        navigation.DisableHiddenScreens = true;

        var backdrop = Box("Backdrop").Fill().Add(out navigation.backdrop);
        navigation.backdrop.Color = Shade with { A = 0 };
        navigation.backdrop.TakesHits = false;
        navigation.backdrop.RepeatsInMargins = true;

        var errors = ExceptionDisplay.Build().Get(out navigation.errors);
        canvas.With(backdrop, screens, errors);
    }
}
