/*
 * Checks when the game continues a session, when it starts another one, and which counters a new
 * session resets. The tests move the clock of a simulated host or the offset of the wall clock,
 * let frames run, and then compare the recorded events with the statistics and counters of the
 * SDK. Events collects reports until it is cleared, so a check covers everything since the last
 * clearing. Tests that expect a certain session number or event list therefore begin with Start,
 * which restarts the game, empties the list and launches the program.
 */
using Zorvane.Analytics;

namespace Zorvane.Game.Tests;

public sealed class SessionTests : GameTest
{
    /// <summary>The longest absence, in seconds, after which a session resumes.</summary>
    const int SessionTimeout = 300;

    /// <summary>
    /// The list is cleared between the restart and the launch. Clearing it after Program.Start
    /// would drop the Session_Start that the first test expects.
    /// </summary>
    void Start(DateTimeOffset? at = null)
    {
        Restart(at);
        Events.Clear();
        Program.Start();
    }

    static int SessionOfTheDay => Scene.Container.Resolve<SessionOfTheDayCounter>().GetSessionOfTheDay();

    /// <summary>
    /// Keeps the order of the reports, so that comparisons cover it too. The prefix has no
    /// underscore and thus matches both Session_Start and SessionStart_1.
    /// </summary>
    string[] SessionEvents =>
        [.. Events.Select(static e => e.Name).Where(static name => name.StartsWith("Session"))];

    /// <summary>Simulates that the player uses another program for some time.</summary>
    void Leave(int seconds)
    {
        Events.Clear();
        Host.SetState(focused: false, paused: true);
        // The clock jumps while the game is paused, without a frame in between, so the time counts
        // as background time and not as play time.
        Host.Clock.Advance(seconds);
        Host.SetState(focused: true, paused: false);
    }

    [Fact]
    public void A_session_resumes_after_a_short_absence()
    {
        Start();
        Assert.Equal(["Session_Start", "SessionStart_1"], SessionEvents);
        Assert.Equal(1, SDK.Stats.SessionCount);

        Host.Run(60);
        Leave(seconds: 120);
        Assert.Equal(["Session_Resume"], SessionEvents);
        Assert.Equal(1, SDK.Stats.SessionCount);
        Assert.Equal(60, SDK.Stats.SessionLength(includeBackgroundTime: false), tolerance: 2);
        // 60 s of play and 120 s of absence belong to the same session, as 120 is below the
        // timeout of 300.
        Assert.Equal(60 + 120, SDK.Stats.SessionLength(includeBackgroundTime: true), tolerance: 2);
    }

    [Fact]
    public void A_new_session_starts_after_a_long_absence()
    {
        Start();
        Assert.Equal(1, SessionOfTheDay);

        Host.Run(60);
        // Taken before the absence, because the old session must end at the moment the player left
        // and not at the return 301 s later.
        var left = Time.Utc;
        Storage.Session.Save("count", 3);
        var countAtStart = 0;
        // The value has to be read inside the event, since it is gone by the time Leave returns.
        SDK.Analytics.SessionStarted += () => countAtStart = Storage.Session.Load("count", 0);
        Leave(SessionTimeout + 1);
        Assert.Equal(3, countAtStart);   // cleared only afterwards, so that a locked file cannot prevent the start
        Assert.Equal(["Session_End", "Session_Start", "SessionStart_2"], SessionEvents);
        // Events[0] is the first event of any kind, so this relies on nothing being reported ahead
        // of Session_End.
        Assert.Equal(left, Events[0].At!.Value, TimeSpan.FromSeconds(2));
        Assert.Equal(2, SDK.Stats.SessionCount);
        Assert.Equal(2, SessionOfTheDay);
        Assert.Equal(0, SDK.Stats.SessionLength(includeBackgroundTime: false), tolerance: 2);
        Assert.Equal(0, Storage.Session.Load("count", 0));

        // A day later the date has changed, so the daily count is 1 again, although this is the
        // third session since the launch.
        Leave(24 * 60 * 60);
        Assert.Equal(1, SessionOfTheDay);
    }

    [Fact]
    public void A_new_session_starts_after_the_computer_was_asleep()
    {
        Start();
        Events.Clear();
        // The clock jumps without a change of focus or pause, so the frames that run next have to
        // notice the gap themselves.
        Host.Clock.Advance(8 * 60 * 60);
        Host.Run(2);
        Assert.Equal(["Session_End", "Session_Start", "SessionStart_2"], SessionEvents);
    }

    [Fact]
    public void Setting_the_clock_back_starts_a_new_session_without_distorting_durations()
    {
        Start();
        Host.Run(60);

        Events.Clear();
        // Only the wall clock goes back, while the host's clock runs on. A length computed from
        // wall times would be wrong by 86400 s.
        Time.WallOffset = TimeSpan.FromDays(-1);
        Host.Run(30);

        Assert.Equal(["Session_End", "Session_Start", "SessionStart_2"], SessionEvents);
        // The ended session lasted 60 s, and the lifetime total adds the 30 s run since then,
        // which makes 90.
        Assert.InRange(double.Parse((string)Events[0].Payload["session_length"]!), 58, 64);
        Assert.InRange(SDK.Stats.LifetimeSessionLength(includeBackgroundTime: false), 86, 94);
    }

    /// <summary>Reports the start of a classic game, by default a new one after a victory.</summary>
    static void StartGame(bool isNew = true, bool isRetry = false, GameEndReason? last = GameEndReason.Win) =>
        Scene.Container.Resolve<GameModeSessionCounter>()
            .OnGameStarted(GameLogic.GameMode.Classic, isNew, isRetry, last);

    /// <summary>The first new game of a session is not counted, and the next one has the number 0.</summary>
    [Fact]
    public void Retries_after_a_loss_and_resumed_games_do_not_increase_the_game_count_of_the_session()
    {
        Start();
        StartGame();
        Assert.Equal(0, GameNumber());
        StartGame();
        Assert.Equal(0, GameNumber());
        StartGame();
        Assert.Equal(1, GameNumber());

        StartGame(last: GameEndReason.Lose);
        Assert.Equal(1, GameNumber());
        StartGame(isNew: false);
        Assert.Equal(1, GameNumber());
        // Without an end reason, even a retry counts as another game, from 1 to 2, unlike the new
        // game after a loss above.
        StartGame(isRetry: true, last: null);   // restarted from the settings
        Assert.Equal(2, GameNumber());

        Time.WallOffset = TimeSpan.FromDays(-1);   // starts a new session
        Host.Run(30);
        StartGame();
        Assert.Equal(0, GameNumber());

        static int GameNumber() =>
            Scene.Container.Resolve<GameModeSessionCounter>().GetSessionCount(GameLogic.GameMode.Classic);
    }

    [Fact]
    public void The_first_game_of_a_session_and_a_restart_reset_the_attempts_of_the_session()
    {
        Start();
        var levels = GameLevelStatsManager.Instance;
        // Gives StartGame an attempt to reset. Without it, the 0 below would prove nothing.
        levels.SetGameFinished("classic");
        StartGame();
        Assert.Equal(0, levels.GetLevelNumberOfAttemptsForCurrentSession("classic"));

        levels.SetGameFinished("classic");
        StartGame(isRetry: true, last: null);
        Assert.Equal(0, levels.GetLevelNumberOfAttemptsForCurrentSession("classic"));
        // Both finished games remain in the overall number, so only the number of the session was
        // reset.
        Assert.Equal(2, levels.GetLevelNumberOfAttempts("classic"));
    }

    [Fact]
    public void Daily_attempts_reset_at_midnight()
    {
        Restart(new(2026, 5, 14, 23, 59, 0, TimeSpan.Zero));
        var levels = GameLevelStatsManager.Instance;
        levels.SetGameFinished("classic");
        // Goes from one minute before midnight to one minute after it.
        Host.Clock.Advance(120);
        Assert.Equal(0, levels.GetClassicDailyAttempts());

        levels.SetGameFinished("classic");
        Assert.Equal(1, levels.GetClassicDailyAttempts());
        Assert.Equal(2, levels.GetLevelNumberOfAttempts("classic"));
    }

    [Fact]
    public void Continuing_a_lost_game_reverts_the_attempt_but_not_the_purchases()
    {
        var levels = GameLevelStatsManager.Instance;
        levels.SetGameFinished("classic");
        levels.SetAmountOfPurchases("classic", RewardType.Tile, 1);
        levels.SetAmountOfUsages("classic", RewardType.Tile, 1);

        // Only one game was finished, so the second call finds no attempt left to revert and must
        // not push the numbers below 0.
        for (var i = 0; i < 2; i++) levels.SetGameContinued("classic");
        Assert.Equal(1, levels.GetAmountOfPurchases("classic", RewardType.Tile));   // so that the price stays raised
        Assert.Equal(0, levels.GetAmountOfUsages("classic", RewardType.Tile));

        // Instance is read again instead of using the variable, so that the number is the one that
        // holds after a restart.
        Restart();
        Assert.Equal(0, GameLevelStatsManager.Instance.GetLevelNumberOfAttempts("classic"));
    }
}
