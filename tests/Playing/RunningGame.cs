using Zorvane.Scripts.LevelEditor;
using Zorvane.Server;

namespace Zorvane.Playing;

/// <summary>
/// The program as its player sees it, over files of its own that outlive restarts. The player knows the game already. There can be only
/// one at a time.
/// </summary>
public sealed class RunningGame : IDisposable
{
    /// <summary>Longer than any title stands.</summary>
    const double Patience = 10;

    readonly string files = Directory.CreateTempSubdirectory("zorvane-").FullName;
    readonly Func<DateTimeOffset?, OffscreenHost> createHost;

    /// <param name="createHost">Makes the host of each run, which begins at the given time; without it nothing is painted.</param>
    public RunningGame(Func<DateTimeOffset?, OffscreenHost>? createHost = null)
    {
        SafeFile.Patience = TimeSpan.FromMilliseconds(40);   // who holds these files does so on purpose
        this.createHost = createHost ?? (static at => new(start: at, pictures: false));
        (Host, Player) = Run(at: null);
        Box = new(Path.Combine(files, "Server"), static () => Time.Utc, WebRequest.Handler);
        Gate = new(Box);
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
    }

    public OffscreenHost Host { get; private set; }
    public Player Player { get; private set; }

    /// <summary>The server that comes with the game. It goes on while the game is ended and started.</summary>
    public LocalServer Box { get; }

    /// <summary>Lies between the game and the web, <see cref="Box"/> included: sees all requests, and lets them fail.</summary>
    public ServerGate Gate { get; }

    /// <summary>Answers all that the game asks of the web from its next start on; null leaves that to <see cref="Gate"/>.</summary>
    public HttpMessageHandler? Server { get; set; }

    /// <summary>Every event that the game told since the first run began.</summary>
    public List<ToldEvent> Events { get; } = [];

    /// <summary>Every line since the first run began.</summary>
    public List<(string Text, LogType Type)> Logged { get; } = [];
    public IEnumerable<string> Failures =>
        from line in Logged where line.Type is LogType.Exception or LogType.Error select line.Text;

    /// <summary>The open screens, the one in front last.</summary>
    public static IReadOnlyList<UIScreenWithoutIntent> Screens => ZorvaneNavigation.Instance!.Stack;
    public static UIScreenWithoutIntent Shown => Screens[^1];

    /// <summary>Starts the game and sees its first screen come.</summary>
    /// <param name="more">Binds what this start adds to the game's services, or replaces.</param>
    public void Start(Action<Container>? more = null)
    {
        Load(more);
        RunUntil(static () => Screens.Count > 0 && ZorvaneNavigation.Instance!.InputEnabled, "No screen came");
        DiskQueue.Finish();   // what is saved together at the start reaches the disk only some frames later
    }

    /// <summary>Starts the game and leaves all of its frames to the caller.</summary>
    public void Load(Action<Container>? more = null)
    {
        WebRequest.Handler = Server ?? Gate;
        StartScene.Load(LocalServer.BoxAddress, container =>
        {
            SDK.Analytics = new OverheardAnalytics(Events);
            more?.Invoke(container);
        });
        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.CollectionEventsFtueTutorialKey);
        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey);
        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueTutorialCardKey);
    }

    /// <summary>The same for somebody who has never played.</summary>
    public void LoadForNewPlayer()
    {
        ZorvaneTutorialManager.OnboardingTutorialCompleted = false;
        Load();
        ZorvaneTutorialManager.Reset();
    }

    /// <summary>Starts the editor of levels in place of the game, and leaves all of its frames to the caller.</summary>
    public void LoadEditor()
    {
        WebRequest.Handler = Server ?? Gate;
        LevelEditorScene.Load(LocalServer.BoxAddress, Box.DesignerToken.Text);
    }

    /// <summary>Kills the program, so that only what is on disk by now stays, and runs it again.</summary>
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

    public static void OpenClassic() => Scene.Container.Resolve<ClassicGameUtil>().OpenGame(newGame: true, ScreenNames.LobbyScreen);

    /// <summary>Opens a screen with its prepared data and sees it come.</summary>
    public UIScreenWithoutIntent Open(DebugNavigationOpenScreen.Variant variant)
    {
        var screen = variant.Open();
        RunUntil(() => screen.IsCompleted, $"No {variant.Screen.Name} came");
        return screen.Result;
    }

    /// <summary>Opens one of the levels that ship with the game, or goes on with it.</summary>
    public static void OpenLevel(string name, GameLogic.GameMode mode = GameLogic.GameMode.BonusLevel, int? version = null) =>
        OpenLevel(levels => levels.CreateIntent(name, ScreenNames.LobbyScreen), mode, version);

    public static void OpenLevel(Level<IGameLogicComponentsProvider> level, GameLogic.GameMode mode = GameLogic.GameMode.BonusLevel) =>
        OpenLevel(levels => levels.CreateIntent(level, ScreenNames.LobbyScreen), mode);

    /// <summary>The level is always dealt the same figures, and the player knows its tiles.</summary>
    static void OpenLevel(
        Func<SampleLevels, GameIntent> create, GameLogic.GameMode mode = GameLogic.GameMode.BonusLevel, int? version = null)
    {
        var level = create(Scene.Container.Resolve<SampleLevels>());
        var rules = (NewGameLogicProvider)level.Info!.GameLogicComponentsProvider;
        rules.Initialize(rules.LevelID, mode, version ?? rules.LevelConfigId);
        rules.Seed = 1;
        foreach (var key in rules.GetAvailableForTutorialMechanics()) ZorvaneTutorialManager.SeeTutorial(key);
        ZorvaneNavigation.Instance!.PushNewGameWithoutAD(level);
    }

    void RunUntil(Func<bool> isDone, string complaint)
    {
        var end = Host.Clock.GetUtcNow().AddSeconds(Patience);
        do
        {
            if (Host.Clock.GetUtcNow() > end) throw new TimeoutException($"{complaint}. Failures: {string.Join("; ", Failures)}");
            Host.Frame();
        }
        while (!isDone());
    }

    /// <summary>Those of the program, but for downloads in progress. The server is another one.</summary>
    string[] FindFiles() =>
    [
        .. from path in Directory.GetFiles(files, "*", SearchOption.AllDirectories)
           let name = Path.GetRelativePath(files, path)
           where name != "lock" && !name.StartsWith("Server", StringComparison.Ordinal) && !name.EndsWith(".new", StringComparison.Ordinal)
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
