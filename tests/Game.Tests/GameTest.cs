/*
 * Gives each test its own RunningGame and forwards the parts that tests use most. The constructor
 * creates the program without starting it, so a test can prepare things before it calls Start.
 * Dispose ends the program and then restores the cultures.
 */
using System.Globalization;

namespace Zorvane.Game.Tests;

/// <summary>A test with the program in front of it. The game itself runs from <see cref="RunningGame.Start"/> on.</summary>
public abstract class GameTest : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor body, so these hold the cultures from before
    /// the switch to English.
    /// </summary>
    readonly CultureInfo culture = CultureInfo.CurrentCulture, speech = CultureInfo.CurrentUICulture;
    protected readonly RunningGame Program;

    /// <inheritdoc cref="RunningGame(Func{DateTimeOffset?, OffscreenHost}?)"/>
    protected GameTest(Func<DateTimeOffset?, OffscreenHost>? createHost = null)
    {
        Log.Echo = null;
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("en");
        Program = new(createHost);
    }

    protected OffscreenHost Host => Program.Host;
    protected Player Player => Program.Player;
    protected List<(string Text, LogType Type)> Logged => Program.Logged;
    protected List<ToldEvent> Events => Program.Events;

    protected void Restart(DateTimeOffset? at = null) => Program.Restart(at);
    protected void PressEscape(double wait = 1) => Player.PressEscape(wait);
    /// <summary>
    /// Failures are collected while the program runs, so this belongs at the end of a test.
    /// </summary>
    protected void AssertNothingFailed() => Assert.Empty(Program.Failures);

    public virtual void Dispose()
    {
        Program.Dispose();
        (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture) = (culture, speech);
        GC.SuppressFinalize(this);
    }
}
