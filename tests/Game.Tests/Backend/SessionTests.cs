/*
 * Tests what counts as a session, as a game within it and as an attempt of a day, by moving the
 * clock and restarting the game. The session test reads the analytics lines of the debug log
 * through Told, which needs debug logging on and the log emptied before the step in question. The
 * other two work directly on the counters.
 */
using Zorvane.Analytics;

namespace Zorvane.Game.Tests;

public sealed class SessionTests : GameTest
{
    const string Tag = "[QRVSDK][Analytics] ";

    void Start(DateTimeOffset? at = null)
    {
        Restart(at);
        // Has to be set before the program starts, or the first session would leave no lines for
        // Told.
        PrefsEx.SetBool("QRV_SDK_EnableDebugLogs", true);
        Logged.Clear();
        Program.Start();
    }

    /// <summary>
    /// The first word after the tag of each session line, in order, such as "Session_Start
    /// SessionStart_1".
    /// </summary>
    string Told => string.Join(' ', Logged.Select(static line => line.Text).Where(static text => text.StartsWith(Tag + "Session"))
        .Select(static text => text[Tag.Length..].Split(' ')[0]));

    /// <summary>
    /// Moves the clock without running a frame, as for a program that is suspended. The log is
    /// emptied first, so Told then holds only what the absence caused.
    /// </summary>
    void BeAway(int seconds)
    {
        Logged.Clear();
        Host.SetState(focused: false, paused: true);
        Host.Clock.Advance(seconds);
        Host.SetState(focused: true, paused: false);
    }

    [Fact]
    public void A_session_goes_on_after_a_short_absence_and_ends_with_a_long_one()
    {
        Start(new(2026, 5, 14, 9, 0, 0, TimeSpan.Zero));
        Assert.Equal((1, 1), (SDK.Stats.SessionCount, Scene.Container.Resolve<SessionOfTheDayCounter>().GetSessionOfTheDay()));
        Assert.Equal("Session_Start SessionStart_1", Told);
        Host.Run(60);
        BeAway(120);
        Assert.Equal(("Session_Resume", 1), (Told, SDK.Stats.SessionCount));
        // 60 seconds were played and 120 spent away, so the lengths are about 60 and 180.
        Assert.InRange(SDK.Stats.SessionLength(includeBackgroundTime: false), 58, 62);
        Assert.InRange(SDK.Stats.SessionLength(includeBackgroundTime: true), 178, 182);
        BeAway(302);
        Assert.Equal(("Session_End Session_Start SessionStart_2", 2), (Told, SDK.Stats.SessionCount));
        // The end is dated to the moment of leaving, 09:00 plus 60 and 120 seconds, not to the
        // return 302 seconds later.
        Assert.Contains("2026-05-14T09:03", Logged.First(static line => line.Text.Contains("Session_End")).Text);
        Assert.Equal(2, Scene.Container.Resolve<SessionOfTheDayCounter>().GetSessionOfTheDay());
        // The return falls on the next day, where the count begins at 1 again.
        BeAway(24 * 60 * 60);
        Assert.Equal(1, Scene.Container.Resolve<SessionOfTheDayCounter>().GetSessionOfTheDay());
    }

    [Fact]
    public void Games_of_a_session_count_but_for_another_try_after_a_loss()
    {
        Start();
        var games = Scene.Container.Resolve<GameModeSessionCounter>();
        var levels = GameLevelStatsManager.Instance;
        int Play(bool isNew = true, bool isRetry = false, GameEndReason? last = GameEndReason.Win)
        {
            games.OnGameStarted(GameLogic.GameMode.Classic, isNew, isRetry, last);
            return games.GetSessionCount(GameLogic.GameMode.Classic);
        }

        levels.SetGameFinished("classic");
        // The last two leave the count at 1: one follows a loss, the other is not a new game.
        Assert.Equal([0, 0, 1, 1, 1], [Play(), Play(), Play(), Play(last: GameEndReason.Lose), Play(isNew: false)]);
        Assert.Equal(0, levels.GetLevelNumberOfAttemptsForCurrentSession("classic"));   // the first game saw a new session
        levels.SetGameFinished("classic");
        // A retry counts when no loss is known to precede it.
        Assert.Equal(2, Play(isRetry: true, last: null));
        Assert.Equal((0, 2), (levels.GetLevelNumberOfAttemptsForCurrentSession("classic"), levels.GetLevelNumberOfAttempts("classic")));
    }

    [Fact]
    public void Attempts_of_a_day_end_with_it_and_a_continued_game_was_none()
    {
        Restart(new(2026, 5, 14, 23, 59, 0, TimeSpan.Zero));
        var levels = GameLevelStatsManager.Instance;
        levels.SetGameFinished("classic");
        // From 23:59 to 00:01, so the attempt belongs to yesterday but stays in the total.
        Host.Clock.Advance(120);
        Assert.Equal(0, levels.GetClassicDailyAttempts());
        levels.SetGameFinished("classic");
        Assert.Equal((1, 2), (levels.GetClassicDailyAttempts(), levels.GetLevelNumberOfAttempts("classic")));
        // More continued games than the two finished ones: the total read after the restart is 0,
        // not negative.
        for (var i = 0; i < 3; i++) levels.SetGameContinued("classic");
        Restart();
        Assert.Equal(0, GameLevelStatsManager.Instance.GetLevelNumberOfAttempts("classic"));
    }
}
