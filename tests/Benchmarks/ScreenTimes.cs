using System.Diagnostics;
using System.Globalization;
using System.Runtime;

namespace Zorvane.Benchmarks;

/// <summary>
/// Opens each screen in a program of its own, as the first thing that the player does, and tells its longest frame until it rests. The
/// budget is 16 ms. Only a compiled program tells the truth: <c>screens.sh</c> makes one.
/// </summary>
static class ScreenTimes
{
    const int Rounds = 5, FramesInLobby = 150, FramesToOpen = 90;

    /// <summary>Screens that open otherwise than with prepared data.</summary>
    static readonly Dictionary<string, Action> ways = new()
    {
        ["Game"] = RunningGame.OpenClassic,
        ["Level"] = static () => SingleInstance<ProgressionEventManager>.Instance!.OpenNextGame(
            ScreenNames.LobbyScreen, cancelIfBlockingOfflineMatch: false, placement: ""),
        ["Map"] = static () => ZorvaneNavigation.Instance!.SwitchToProgressionScreen(new(), animated: false),
    };

    /// <summary>Lists the medians, the worst first.</summary>
    public static void MeasureAll(string[] wanted)
    {
        GameResources.Register();
        string[] names = wanted is [] ? [.. ways.Keys, .. DebugNavigationOpenScreen.GetScreensTypes()] : wanted;
        var profiles = Directory.CreateTempSubdirectory("zorvane-screens-").FullName;
        try
        {
            var times = names.ToDictionary(static name => name, name =>
            {
                RunOnce(name, profiles);   // the program learns in its first run what to compile ahead
                return Enumerable.Range(0, Rounds).Select(_ => RunOnce(name, profiles)).Order().ElementAt(Rounds / 2);
            });
            foreach (var (name, time) in times.OrderByDescending(static t => t.Value)) Console.WriteLine($"{time,6:0.0} ms  {name}");
        }
        finally { Directory.Delete(profiles, recursive: true); }
    }

    /// <summary>Opens one screen in this program.</summary>
    public static void Measure(string name, string profiles)
    {
        ProfileOptimization.SetProfileRoot(profiles);
        ProfileOptimization.StartProfile(name);
        using var program = new RunningGame(static at => new OffscreenHost(start: at));
        program.Start();
        _ = PreparedJourney.Prepare(won: 20, seen: 20);
        program.Host.Frames(FramesInLobby);
        var open = ways.GetValueOrDefault(name)
            ?? (() => _ = DebugNavigationOpenScreen.Variants.First(variant => variant.Screen.Name == name).Open());
        var longest = TimeOfFrame(program.Host, open);
        for (var i = 0; i < FramesToOpen; i++) longest = Math.Max(longest, TimeOfFrame(program.Host, null));
        Console.WriteLine(longest.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>In milliseconds, without what the frame waits for because its clock is not the real one.</summary>
    static double TimeOfFrame(OffscreenHost host, Action? press)
    {
        host.Clock.Advance(OffscreenHost.FrameSeconds);
        WebRequest.AwaitAnswers();
        DiskQueue.AwaitSettled();
        var start = Stopwatch.GetTimestamp();
        press?.Invoke();
        host.Step(OffscreenHost.FrameSeconds);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static double RunOnce(string name, string profiles)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, ["screen", name, profiles]) { RedirectStandardOutput = true };
        using var program = Process.Start(start)!;
        var told = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        return double.TryParse(told.Split('\n', StringSplitOptions.RemoveEmptyEntries).LastOrDefault(), CultureInfo.InvariantCulture, out var time)
            ? time : throw new InvalidOperationException($"The screen '{name}' did not come: {told}");
    }
}
