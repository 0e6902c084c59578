/*
 * Parses the command line, then either takes over the data folder or passes its link and
 * notification to the process that holds it, and exits. The owner routes standard error through
 * the log file and creates the window, both only after the folder is open. Play then starts
 * background tasks, lets Load choose the server and first scene, and runs the window's loop.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Zorvane.Desktop;
using Zorvane.Engine;
using Zorvane.Scripts.LevelEditor;
using Zorvane.Server;
using static SDL.SDL3;

var line = CommandLine.Parse(args);
if (line.Error is not null) return StartupMessage.ReportError(line.Error, code: 2);
if (line.Help) return StartupMessage.Print(CommandLine.HelpText);
if (line.Version) return StartupMessage.Print(App.Version);

// Runs before any background task starts, because PreventAutolaunch may change an environment
// variable, which other threads must not be reading.
NativeHeap.LimitArenas();
ComposeCache.SetCacheFolder(line.DataFolder);
SessionBus.PreventAutolaunch();

try
{
    // The process that has locked the folder may be starting, exiting or busy, so give it some time.
    var start = Stopwatch.GetTimestamp();
    while (!Folders.TryOpen(line.DataFolder))
    {
        if (LinkPipe.TrySend(line.DataFolder, line.Link, line.Notification))
        {
            var explanation = line.Editor
                ? "Close it to open the level editor."
                : "Its window was brought to the front.";
            return StartupMessage.Print($"Zorvane is already running in {line.DataFolder}. {explanation}");
        }
        // Checked only between attempts. A send may wait 0.1 s to connect and 10 s for an answer,
        // so one that begins at 14.9 s can delay this error to about 25 s.
        if (Stopwatch.GetElapsedTime(start).TotalSeconds > 15)
        {
            return StartupMessage.ReportError(
                $"Zorvane is already running in {line.DataFolder}, but does not respond. " +
                "End that process or restart the computer.", code: 1);
        }
        Thread.Sleep(50);
    }
}
catch (Exception e) when (SafeFile.IsAccessError(e))
{
    return StartupMessage.ReportError($"Failed to open the data folder {line.DataFolder}: {e.Message}", code: 1);
}

var log = new LogFile(Console.Error, Path.Combine(Folders.Cache, "log.txt"));
Console.SetError(log);
Log.Echo = Console.Error;

AppDomain.CurrentDomain.UnhandledException += (_, e) =>
{
    // The runtime itself prints the exception to standard error.
    log.WriteToFileOnly($"Unhandled exception. {e.ExceptionObject}{Environment.NewLine}");
    foreach (var (key, value) in Log.CrashFacts) Console.Error.WriteLine($"{key}: {value}");
    // The log only queues its text, and the process ends after this handler, so give the disk up
    // to 5 seconds.
    DiskQueue.Finish(TimeSpan.FromSeconds(5));
};

ComposeCache.CreateCacheFolder();
SDL_SetAppMetadata("Zorvane", App.Version, App.Identifier);
// The click that brings the window to the front also counts as input.
SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);

try
{
    Action loadTitle = line.Editor ? static () => { } : StartScene.LoadTitle;
    // Disposed at the end of this block, after the signal registrations and before SDL_Quit.
    using var host = new WindowHost(line.Link, line.Notification, remembersPlacement: !line.Editor, loadTitle);

    using var term = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitOnSignal);
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitOnSignal);
    // SIGHUP means that the terminal was closed or the player logged out.
    using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, QuitOnSignal);

    Play(host);
}
catch (NoWindowException e)
{
    return StartupMessage.ReportError(e.Message, code: 1);
}
SDL_Quit();
return 0;

void Play(WindowHost host)
{
    // Start these background tasks only now, because they would have delayed the title.
    GameResources.RegisterInBackground();
    Prefs.Preload();
    JsonContractWarmUp.Start();
    var pipe = Task.Run(static () => new LinkPipe(Folders.Root));   // later launches retry until the pipe exists
    var localServer = line.Server is null ? Task.Run(CreateLocalServer) : null;
    _ = Task.Run(static () => Font.Default);
    _ = Task.Run(static () => SHA256.HashData([]));

    try
    {
        Load(localServer);
        host.Run(pipe.Result);
    }
    finally
    {
        // Runs even if Load throws, and waits for the task, so that a pipe still being opened is
        // closed too.
        pipe.Result.Dispose();
    }
}

static LocalServer CreateLocalServer() =>
    new(Path.Combine(Folders.Root, "Server"), static () => Time.Utc, WebRequest.Handler);

void Load(Task<LocalServer>? localServer)
{
    if (line.Server is { IsLoopback: false }) NetworkWatch.Start();
    // Result waits until CreateLocalServer has read the previous handler, so the server is given
    // that one and not itself.
    if (localServer is not null) WebRequest.Handler = localServer.Result;

    var server = line.Server ?? LocalServer.InProcessAddress;
    if (line.Editor)
    {
        DataLayerInstaller.UseRemoteEnvironment = !line.EditsFiles;
        LevelEditorScene.Load(server, localServer?.Result.DesignerToken.Text);
    }
    else
    {
        StartScene.Load(server);
        // Not awaited, because Load must return before host.Run can start.
        _ = LogFirstScreenTime();
    }
}

// Call this after the scene is loaded: Instance is read immediately, before the first await.
static async Task LogFirstScreenTime()
{
    await ZorvaneApplication.Instance!.SplashScreenClosedTcs.Task;
    await Time.NextFrame();
    Log.Info($"First screen shown after {App.MillisecondsSinceProcessStart} ms.");
}

static void QuitOnSignal(PosixSignalContext signal)
{
    // Suppresses the default termination, so that the loop can end and the cleanup above still
    // runs.
    signal.Cancel = true;
    App.Quit();
}
