using System.Runtime;
using System.Runtime.InteropServices;
using SDL;
using Zorvane.Desktop;
using Zorvane.Engine;
using Zorvane.Server;
using static SDL.SDL3;

// On Windows a program with a window has to ask for the terminal that it was started from.
if (OperatingSystem.IsWindows()) AttachConsole(ParentProcess);

var line = CommandLine.Parse(args);
if (line.Error is not null) return Fail(line.Error, 2);
if (line.Help) return Say(CommandLine.HelpText);
if (line.Version) return Say(App.Version);
if (line.Editor) return Fail("The level editor is not part of this version.", 1);

try
{
    if (!Folders.TryOpen(line.DataFolder))
        return LinkPipe.TrySend(line.DataFolder, line.Link)
            ? 0
            : Fail($"Another program holds the folder {line.DataFolder} and does not answer.", 1);
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    return Fail($"The folder {line.DataFolder} cannot be used: {e.Message}", 1);
}

// What the last run had to compile is compiled ahead of its need, on another thread.
ProfileOptimization.SetProfileRoot(Folders.Cache);
ProfileOptimization.StartProfile("compiled");

AppDomain.CurrentDomain.UnhandledException += static (_, _) =>
{
    DiskQueue.Finish();
    foreach (var (key, value) in Log.CrashFacts) Console.Error.WriteLine($"{key}: {value}");
};

// Made while the display opens.
var web = Task.Run(() => line.Server is not null
    ? WebRequest.Handler
    : new LocalServer(Path.Combine(Folders.Root, "Server"), static () => Time.Utc, WebRequest.Handler));
SDL_SetAppMetadata("Zorvane", App.Version, App.Identifier);
SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);   // the press that brings the window to the front counts
if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) return Fail($"No display can be used: {SDL_GetError()}", 1);

using (var host = new WindowHost(line.Link))
using (new LinkPipe(line.DataFolder, host.TakeLink))
using (PosixSignalRegistration.Create(PosixSignal.SIGTERM, End))
using (PosixSignalRegistration.Create(PosixSignal.SIGINT, End))
using (PosixSignalRegistration.Create(PosixSignal.SIGHUP, End))   // the terminal is closed, or the player logs out
{
    if (line.Server is { IsLoopback: false }) NetworkWatch.Start();
    WebRequest.Handler = web.Result;
    StartScene.Load(line.Server ?? LocalServer.BoxAddress);
    host.Run();
}
SDL_Quit();
return 0;

static void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    App.Quit();
}

static int Say(string text)
{
    Console.WriteLine(text);
    return 0;
}

static int Fail(string text, int code)
{
    Console.Error.WriteLine(text);
    return code;
}

partial class Program
{
    const uint ParentProcess = uint.MaxValue;

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(uint process);
}
