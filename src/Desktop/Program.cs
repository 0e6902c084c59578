using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Zorvane.Desktop;
using Zorvane.Engine;
using Zorvane.Scripts;
using Zorvane.Scripts.LevelEditor;
using Zorvane.Server;
using static SDL.SDL3;

var line = CommandLine.Parse(args);
if (line.Error is not null) return Answer.Fail(line.Error, 2);
if (line.Help) return Answer.Say(CommandLine.HelpText);
if (line.Version) return Answer.Say(App.Version);

DrawingMemory.ShareBetweenThreads();
ComposeTable.KeepBelow(line.DataFolder);
SessionBus.StartNone();
GameResources.RegisterAhead();
try
{
    // Another program may just be starting, ending, or busy: it answers, or leaves the folder.
    var start = Stopwatch.GetTimestamp();
    while (!Folders.TryOpen(line.DataFolder))
    {
        if (LinkPipe.TrySend(line.DataFolder, line.Link, line.Notification))
            return line.Editor ? Answer.Say($"Zorvane is open with the folder {line.DataFolder}. Close it to open the level editor.") : 0;
        if (Stopwatch.GetElapsedTime(start).TotalSeconds > 15)
            return Answer.Fail($"Another program holds the folder {line.DataFolder} and does not answer.", 1);
        Thread.Sleep(50);
    }
}
catch (Exception e) when (SafeFile.IsOutOfReach(e))
{
    return Answer.Fail($"The folder {line.DataFolder} cannot be used: {e.Message}", 1);
}

AppDomain.CurrentDomain.UnhandledException += static (_, _) =>
{
    DiskQueue.Finish();
    foreach (var (key, value) in Log.CrashFacts) Console.Error.WriteLine($"{key}: {value}");
};

// Made and read while the display opens. Later starts ask again until the pipe is there.
Prefs.ReadAhead();
DocumentForms.ReadAhead();
ComposeTable.MakeFolder();
var pipe = Task.Run(static () => new LinkPipe(Folders.Root));
var box = line.Server is not null
    ? null
    : Task.Run(static () => new LocalServer(Path.Combine(Folders.Root, "Server"), static () => Time.Utc, WebRequest.Handler));
SDL_SetAppMetadata("Zorvane", App.Version, App.Identifier);
SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);   // the press that brings the window to the front counts
// The system loads one library at a time, and theirs are large: that of the display goes first.
_ = Task.Run(static () => (Font.Default, Look.Bold));
_ = Task.Run(static () => SHA256.HashData([]));

try
{
    using var host = new WindowHost(line.Link, line.Notification, keepsPlace: !line.Editor, Load);
    using var term = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
    using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);   // the terminal is closed, or the player logs out
    host.Run(pipe.Result);
}
catch (NoWindowException e)
{
    return Answer.Fail(e.Message, 1);
}
finally
{
    pipe.Result.Dispose();
}
SDL_Quit();
return 0;

void Load()
{
    if (line.Server is { IsLoopback: false }) NetworkWatch.Start();
    if (box is not null) WebRequest.Handler = box.Result;
    var server = line.Server ?? LocalServer.BoxAddress;
    if (line.Editor)
    {
        DataLayerInstaller.UseRemoteEnvironment = !line.EditsFiles;
        LevelEditorScene.Load(server, box?.Result.DesignerToken.Text);
    }
    else StartScene.Load(server);
}

static void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    App.Quit();
}
