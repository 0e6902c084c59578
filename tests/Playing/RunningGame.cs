using Zorvane.Scripts.LevelEditor;
using Zorvane.Server;

namespace Zorvane.Playing;

/// <summary>
/// A running instance of the program, with data files that survive restarts. Only one instance can exist at a time. The
/// player has already completed the tutorial, except after <see cref="LoadForNewPlayer"/>.
/// </summary>
public sealed class RunningGame : IDisposable
{
    /// <summary>How many seconds to wait for a screen to open.</summary>
    const double ScreenTimeoutSeconds = 10;

    readonly string files = Directory.CreateTempSubdirectory("zorvane-").FullName;
    readonly Func<DateTimeOffset?, OffscreenHost> createHost;

    /// <param name="createHost">
    /// Creates the host for each run, which starts at the given time. The default one renders no images.
    /// </param>
    public RunningGame(Func<DateTimeOffset?, OffscreenHost>? createHost = null)
    {
        // Tests lock files only on purpose, so waiting longer is pointless.
        SafeFile.LockTimeout = TimeSpan.FromMilliseconds(40);

        this.createHost = createHost ?? (static at => new(start: at, paintsPixels: false));
        (Host, Player) = Run(at: null);

        BuiltInServer = new(Path.Combine(files, "Server"), static () => Time.Utc, WebRequest.Handler);
        Proxy = new(BuiltInServer);
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
    }

    public OffscreenHost Host { get; private set; }
    public Player Player { get; private set; }

    /// <summary>The built-in server. It keeps running while the game restarts.</summary>
    public LocalServer BuiltInServer { get; }

    /// <summary>Sits between the game and its servers. Reports requests and can make them fail.</summary>
    public ServerProxy Proxy { get; }

    /// <summary>
    /// Handles all web requests of the game from its next start on. Null leaves them to <see cref="Proxy"/>.
    /// </summary>
    public HttpMessageHandler? WebHandlerOverride { get; set; }

    /// <summary>The analytics events of all runs.</summary>
    public List<RecordedEvent> Events { get; } = [];

    /// <summary>The log messages of all runs.</summary>
    public List<(string Text, LogType Type)> Logged { get; } = [];

    /// <summary>The exceptions and errors among the log messages.</summary>
    public IEnumerable<string> Failures =>
        from line in Logged
        where line.Type is LogType.Exception or LogType.Error
        select line.Text;

    /// <summary>The open screens, topmost last.</summary>
    public static IReadOnlyList<UIScreenWithoutIntent> Screens => ZorvaneNavigation.Instance!.Stack;

    public static UIScreenWithoutIntent CurrentScreen => Screens[^1];

    /// <summary>Starts the game and waits for its first screen.</summary>
    /// <param name="configure">Adds or replaces service bindings for this start.</param>
    public void Start(Action<Container>? configure = null)
    {
        Load(configure);
        RunUntil(static () => Screens.Count > 0 && ZorvaneNavigation.Instance!.InputEnabled, "No screen opened");
        DiskQueue.Finish();   // otherwise, data saved during the start might not be on disk yet
    }

    /// <summary>Starts the game without running any frames.</summary>
    public void Load(Action<Container>? configure = null)
    {
        WebRequest.Handler = WebHandlerOverride ?? Proxy;
        StartScene.Load(LocalServer.InProcessAddress, container =>
        {
            SDK.Analytics = new RecordingAnalytics(Events);
            configure?.Invoke(container);
        });

        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.CollectionEventsFtueTutorialKey);
        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey);
        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueTutorialCardKey);
    }

    /// <summary>Starts the game as a new player sees it, without running any frames.</summary>
    public void LoadForNewPlayer()
    {
        ZorvaneTutorialManager.OnboardingTutorialCompleted = false;
        Load();
        ZorvaneTutorialManager.Reset();
    }

    /// <summary>Starts the level editor instead of the game, without running any frames.</summary>
    public void LoadEditor()
    {
        WebRequest.Handler = WebHandlerOverride ?? Proxy;
        LevelEditorScene.Load(LocalServer.InProcessAddress, BuiltInServer.DesignerToken.Text);
    }

    /// <summary>
    /// Kills the program, so that only data already on disk or queued for writing survives. Then launches it again,
    /// without starting the game.
    /// </summary>
    public void Restart(DateTimeOffset? at = null)
    {
        using ManualResetEventSlim isWritten = new();
        DiskQueue.Add(isWritten.Set);
        isWritten.Wait();
        var onDisk = FindFiles().ToDictionary(static path => path, File.ReadAllBytes);

        End();
        foreach (var path in FindFiles()) File.Delete(path);
        foreach (var (path, content) in onDisk)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, content);
        }

        (Host, Player) = Run(at);
    }

    public void Dispose()
    {
        End();
        Directory.Delete(files, recursive: true);
    }

    public static void OpenClassic() =>
        Scene.Container.Resolve<ClassicGameUtil>().OpenGame(newGame: true, ScreenNames.LobbyScreen);

    /// <summary>Opens a screen with its sample data and waits until it is open.</summary>
    public UIScreenWithoutIntent Open(DebugNavigationOpenScreen.Variant variant)
    {
        var screen = variant.Open();
        RunUntil(() => screen.IsCompleted, $"{variant.Screen.Name} did not open");
        return screen.Result;
    }

    /// <summary>Opens one of the <see cref="SampleLevels"/>, or resumes it.</summary>
    public static void OpenLevel(
        string name, GameLogic.GameMode mode = GameLogic.GameMode.BonusLevel, int? version = null) =>
        OpenLevel(levels => levels.CreateIntent(name, ScreenNames.LobbyScreen), mode, version);

    public static void OpenLevel(
        Level<IGameLogicComponentsProvider> level, GameLogic.GameMode mode = GameLogic.GameMode.BonusLevel) =>
        OpenLevel(levels => levels.CreateIntent(level, ScreenNames.LobbyScreen), mode, version: null);

    /// <summary>Opens a level with a fixed random seed, and marks the tutorials of its tiles as seen.</summary>
    static void OpenLevel(Func<SampleLevels, GameIntent> create, GameLogic.GameMode mode, int? version)
    {
        var level = create(Scene.Container.Resolve<SampleLevels>());
        var rules = (NewGameLogicProvider)level.Info!.GameLogicComponentsProvider;
        rules.Initialize(rules.LevelID, mode, version ?? rules.LevelConfigId);
        rules.Seed = 1;
        foreach (var key in rules.GetAvailableForTutorialMechanics()) ZorvaneTutorialManager.SeeTutorial(key);
        ZorvaneNavigation.Instance!.PushNewGameWithoutAD(level);
    }

    void RunUntil(Func<bool> isDone, string errorMessage)
    {
        var end = Host.Clock.GetUtcNow().AddSeconds(ScreenTimeoutSeconds);
        do
        {
            var isLate = Host.Clock.GetUtcNow() > end;
            if (isLate) throw new TimeoutException($"{errorMessage}. Failures: {string.Join("; ", Failures)}");

            Host.Frame();
        }
        while (!isDone());
    }

    /// <summary>
    /// Returns the program's files, except for the lock, unfinished files and those of the server, which keeps running.
    /// </summary>
    string[] FindFiles() =>
    [
        .. from path in Directory.GetFiles(files, "*", SearchOption.AllDirectories)
           let name = Path.GetRelativePath(files, path)
           where name != "lock"
           where !name.StartsWith("Server", StringComparison.Ordinal)
           where !name.EndsWith(".new", StringComparison.Ordinal)
           select path,
    ];

    (OffscreenHost, Player) Run(DateTimeOffset? at)
    {
        var host = createHost(at);
        Log.Received += (text, _, type) => Logged.Add((text, type));
        if (!Folders.TryOpen(files)) throw new InvalidOperationException($"{files} is in use");
        return (host, new(host));
    }

    void End()
    {
        Folders.Close();
        Host.Dispose();
    }
}
