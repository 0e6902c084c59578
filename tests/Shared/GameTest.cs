using System.Diagnostics;
using System.Globalization;

namespace Zorvane.Game.Tests;

/// <summary>
/// Base class for tests that run the program. Tests that need the game itself must start it, for example with
/// <see cref="RunningGame.Start"/>.
/// </summary>
public abstract class GameTest : IDisposable
{
    protected readonly RunningGame Program;

    readonly CultureInfo originalCulture = CultureInfo.CurrentCulture;
    readonly CultureInfo originalUICulture = CultureInfo.CurrentUICulture;

    /// <inheritdoc cref="RunningGame(Func{DateTimeOffset?, OffscreenHost}?)"/>
    protected GameTest(Func<DateTimeOffset?, OffscreenHost>? createHost = null)
    {
        Log.Echo = null;

        var english = CultureInfo.GetCultureInfo("en");
        CultureInfo.CurrentCulture = english;
        CultureInfo.CurrentUICulture = english;

        Program = new(createHost);
    }

    protected OffscreenHost Host => Program.Host;
    protected Player Player => Program.Player;
    protected List<(string Text, LogType Type)> Logged => Program.Logged;
    protected List<RecordedEvent> Events => Program.Events;

    protected void Restart(DateTimeOffset? at = null) => Program.Restart(at);
    protected void PressEscape(double wait = 1) => Player.PressEscape(wait);

    /// <summary>Runs frames until the condition is met; fails if that takes too long.</summary>
    protected void WaitFor(Func<bool> isDone)
    {
        const int maxFrames = 1200;
        // While little is on the screen, these frames can pass before other threads have had a chance to run.
        var leastTime = TimeSpan.FromSeconds(5);

        var stopwatch = Stopwatch.StartNew();
        for (var i = 0; !isDone() && (i < maxFrames || stopwatch.Elapsed < leastTime); i++) Host.Frame();

        Assert.True(
            isDone(),
            $"The condition was not met within {maxFrames} frames. Failures: {string.Join("; ", Program.Failures)}");
    }

    /// <summary>Runs frames until the task completes, and rethrows its exception if it failed.</summary>
    protected void Finish(Task task)
    {
        WaitFor(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    protected T Finish<T>(Task<T> task)
    {
        Finish((Task)task);
        return task.Result;
    }

    protected void AssertNothingFailed() => Assert.Empty(Program.Failures);

    public virtual void Dispose()
    {
        Program.Dispose();
        CultureInfo.CurrentCulture = originalCulture;
        CultureInfo.CurrentUICulture = originalUICulture;
        GC.SuppressFinalize(this);
    }
}
