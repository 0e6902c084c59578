using System.Globalization;

namespace Zorvane.Game.Tests;

/// <summary>
/// A test with a host, a data folder of its own that outlives restarts, and a note of every line logged. The player knows the game already.
/// </summary>
public abstract class GameTest : IDisposable
{
    readonly CultureInfo culture = CultureInfo.CurrentCulture;
    readonly string root = Directory.CreateTempSubdirectory("zorvane-").FullName;
    protected readonly List<(string Text, LogType Type)> Logged = [];

    protected GameTest()
    {
        Log.Echo = null;
        Restart();
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
    }

    protected OffscreenHost Host { get; private set; } = null!;

    /// <summary>Ends the program without a word and starts it again over the same files.</summary>
    protected void Restart(DateTimeOffset? at = null)
    {
        if (Host is not null)
        {
            Folders.Close();
            Host.Dispose();
        }
        Host = new(start: at, pictures: false);
        Log.Received += (text, _, type) => Logged.Add((text, type));
        if (!Folders.TryOpen(root)) throw new InvalidOperationException($"{root} is in use");
    }

    /// <summary>Presses the key and sees what comes of it.</summary>
    protected void PressEscape(double wait = 1)
    {
        InputFeed.Key(Key.Escape, true);
        Host.Frame();
        InputFeed.Key(Key.Escape, false);
        Host.Run(wait);
    }

    public virtual void Dispose()
    {
        Folders.Close();
        Host.Dispose();
        Directory.Delete(root, recursive: true);
        CultureInfo.CurrentCulture = culture;
        GC.SuppressFinalize(this);
    }
}
