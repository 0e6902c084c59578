using Corvantis.LiveOps;

/// <summary>Loads the title, and then the scene that contains the whole game.</summary>
public static class StartScene
{
    /// <summary>The lowest aspect ratio (width divided by height) at which the game still fills the window.</summary>
    const float MinAspectRatio = 0.3f;

    /// <summary>
    /// Loads a scene that shows only the title. It needs no registered resources, and looks like the game at launch.
    /// </summary>
    public static void LoadTitle()
    {
        var scene = new SceneObject("Title");
        AddCanvas(scene).With(TitleScreen.Build());

        Drawing.Background = Look.PageColor;
        Scene.Load(scene);
    }

    /// <param name="server">
    /// The URL of the game server and the live-ops service, or null to use those from the game's settings.
    /// </param>
    /// <param name="configure">Called to add or replace service bindings.</param>
    public static void Load(Uri? server = null, Action<Container>? configure = null)
    {
        Log.Guard(AtomicSave.Recover);
        DocumentBackups.Keep(BackedUpDocuments.Names);
        GameResources.Register();

        if (server is not null)
        {
            Resources.Load<GameServerConfig>("GameServerConfig")!.UseServer(server);
            Resources.Load<LiveOpsConfig>("QRVLiveOpsConfig")!.UseServer(server);
        }

        var scene = new SceneObject("Start");
        new SceneObject("Camera", scene).Add<Camera>();
        new SceneObject("Saves", scene).Add<ZorvaneUserDataManager>();
        AddSound(scene);
        AddScreens(scene);
        scene.Add<AdStateListener>();

        Drawing.Background = Look.PageColor;
        Scene.Load(scene, new RootInstaller(configure));
    }

    static void AddSound(SceneObject scene)
    {
        var sound = new SceneObject("Sound", scene).Add<ZorvaneSoundManager>();
        sound.audioMixer = Sounds.Mixer;
        sound.fallbackAudioGroup = Sounds.EffectsGroup;
        sound.Object.Add<BackgroundMusic>();
        sound.Object.Add<SoundEffectPlayerHelper>().soundEffects = [.. Sounds.Effects];
    }

    /// <summary>Adds everything that is visible, from back to front.</summary>
    static void AddScreens(SceneObject scene)
    {
        var canvas = AddCanvas(scene);
        canvas.Add<ScreenManager>();
        canvas.Add<UIScreenFactory>();

        var pageBackground = Look.PageBackground().Hidden();
        pageBackground.SetParent(canvas);

        var navigation = new SceneObject("Screens", canvas).Fill().Add<ZorvaneNavigation>();
        navigation.DisableHiddenScreens = true;
        navigation.FinishAnimationsOnDisabledScreens = true;
        navigation.HandleAndroidBackButton = true;

        var blocker = new SceneObject("Blocker", canvas).Fill().Hidden();
        blocker.Add<Image>().Color = Color.Clear;
        navigation.UIBlocker = blocker;

        // This must be in front of the screens, because the title is a child of the application.
        new SceneObject("Application", canvas).Fill().Add<ZorvaneApplication>().pageBackground = pageBackground;
        new SceneObject("HouseVideos", canvas).Fill().Add<VideoAdsNavigationScreen>().HandleAndroidBackButton = true;
        ZorvaneAdBlocker.Build().SetParent(canvas);
        SaveFailureWarning.Build().SetParent(canvas);
    }

    static SceneObject AddCanvas(SceneObject scene)
    {
        var canvas = new SceneObject("Canvas", scene);
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>().MinAspect = MinAspectRatio;
        return canvas;
    }
}
