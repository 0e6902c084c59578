using Corvantis.LiveOps;

/// <summary>The scene that the game starts with: the composition root, the application and the stack of screens.</summary>
public static class StartScene
{
    /// <summary>As a part of its height: a strip at the side of a wide display.</summary>
    const float NarrowestWindow = 0.3f;

    /// <summary>The title alone. It looks as the game does when it has just begun, and needs nothing that is still being loaded.</summary>
    public static void LoadTitle()
    {
        var scene = new SceneObject("Title");
        AddCanvas(scene).With(TitleScreen.Build());
        Drawing.Background = Look.Ground;
        Scene.Load(scene);
    }

    /// <param name="server">Where the game server is; null for the one that the game's own settings name.</param>
    /// <param name="more">Binds what this start adds to the game's services, or replaces.</param>
    public static void Load(Uri? server = null, Action<Container>? more = null)
    {
        Log.Guard(DocumentFile.FinishTogether);
        DocumentFile.KeepSpares(KeptTwice.Names);
        GameResources.Register();
        if (server is not null)
        {
            Resources.Load<GameServerConfig>("GameServerConfig")!.UseServer(server);
            Resources.Load<LiveOpsConfig>("QRVLiveOpsConfig")!.UseServer(server);
        }
        var scene = new SceneObject("Start");
        new SceneObject("Camera", scene).Add<Camera>();
        new SceneObject("Saves", scene).Add<ZorvaneUserDataManager>();
        var sound = new SceneObject("Sound", scene).Add<ZorvaneSoundManager>();
        (sound.audioMixer, sound.fallbackAudioGroup) = (Sounds.Mixer, Sounds.EffectsGroup);
        sound.Object.Add<BackgroundMusic>();
        sound.Object.Add<SoundEffectPlayerHelper>().soundEffects = [.. Sounds.Effects];

        var canvas = AddCanvas(scene);
        canvas.Add<ScreenManager>();
        canvas.Add<UIScreenFactory>();
        var paper = Look.PageGround().Hidden();
        paper.SetParent(canvas);
        var navigation = new SceneObject("Screens", canvas).Fill().Add<ZorvaneNavigation>();
        navigation.DisableHiddenScreens = navigation.FinishAnimationsOnDisabledScreens = navigation.HandleAndroidBackButton = true;
        var blocker = new SceneObject("Blocker", canvas).Fill().Hidden();
        blocker.Add<Image>().Color = Color.Clear;
        navigation.UIBlocker = blocker;
        // Above the screens, for the title hangs below it.
        new SceneObject("Application", canvas).Fill().Add<ZorvaneApplication>().paper = paper;
        new SceneObject("HouseVideos", canvas).Fill().Add<VideoAdsNavigationScreen>().HandleAndroidBackButton = true;
        ZorvaneAdBlocker.Build().SetParent(canvas);
        UnsavedNote.Build().SetParent(canvas);
        scene.Add<AdStateListener>();
        Drawing.Background = Look.Ground;
        Scene.Load(scene, new RootInstaller(more));
    }

    static SceneObject AddCanvas(SceneObject scene)
    {
        var canvas = new SceneObject("Canvas", scene);
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>().Narrowest = NarrowestWindow;
        return canvas;
    }
}
