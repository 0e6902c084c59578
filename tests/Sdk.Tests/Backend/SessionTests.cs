using Zorvane.Analytics;

namespace Zorvane.Game.Tests;

public sealed class SessionTests : GameTest
{
    void Start(DateTimeOffset? at = null)
    {
        Restart(at);
        Events.Clear();
        Program.Start();
    }

    static int SessionOfTheDay => Scene.Container.Resolve<SessionOfTheDayCounter>().GetSessionOfTheDay();

    string SessionEvents =>
        string.Join(' ', Events.Select(static e => e.Name).Where(static name => name.StartsWith("Session")));

    void PauseFor(int seconds)
    {
        Events.Clear();
        Host.SetState(focused: false, paused: true);
        Host.Clock.Advance(seconds);
        Host.SetState(focused: true, paused: false);
    }

    [Fact]
    public void A_session_resumes_after_a_short_absence_and_ends_after_a_long_one()
    {
        Start(new(2026, 5, 14, 9, 0, 0, TimeSpan.Zero));
        Assert.Equal((1, 1), (SDK.Stats.SessionCount, SessionOfTheDay));
        Assert.Equal("Session_Start SessionStart_1", SessionEvents);

        Host.Run(60);
        PauseFor(120);
        Assert.Equal(("Session_Resume", 1), (SessionEvents, SDK.Stats.SessionCount));
        Assert.InRange(SDK.Stats.SessionLength(includeBackgroundTime: false), 58, 62);
        Assert.InRange(SDK.Stats.SessionLength(includeBackgroundTime: true), 178, 182);

        Storage.Session.Save("count", 3);
        PauseFor(302);
        Assert.Equal(("Session_End Session_Start SessionStart_2", 2), (SessionEvents, SDK.Stats.SessionCount));
        Assert.Equal(0, Storage.Session.Load("count", 0));
        Assert.Equal(new(2026, 5, 14, 9, 3, 0), Events[0].At!.Value, TimeSpan.FromSeconds(2));
        Assert.InRange(SDK.Stats.SessionLength(includeBackgroundTime: false), 0, 2);
        Assert.Equal(2, SessionOfTheDay);

        PauseFor(24 * 60 * 60);
        Assert.Equal(1, SessionOfTheDay);

        Events.Clear();
        Host.Clock.Advance(8 * 60 * 60);   // the computer was asleep
        Host.Run(2);
        Assert.Equal("Session_End Session_Start SessionStart_4", SessionEvents);
    }

    [Fact]
    public void Setting_the_clock_back_starts_a_new_session_without_distorting_durations()
    {
        Start();
        Host.Run(60);

        Events.Clear();
        Time.WallOffset = TimeSpan.FromDays(-1);
        Host.Run(30);

        Assert.Equal("Session_End Session_Start SessionStart_2", SessionEvents);
        Assert.InRange(double.Parse((string)Events[0].Payload["session_length"]!), 58, 64);
        Assert.InRange(SDK.Stats.LifetimeSessionLength(includeBackgroundTime: false), 86, 94);
    }

    [Fact]
    public void Retries_after_a_loss_and_resumed_games_do_not_increase_the_game_count_of_the_session()
    {
        Start();
        var games = Scene.Container.Resolve<GameModeSessionCounter>();
        var levels = GameLevelStatsManager.Instance;

        levels.SetGameFinished("classic");
        Assert.Equal(0, Play());
        Assert.Equal(0, Play());
        Assert.Equal(1, Play());
        Assert.Equal(1, Play(last: GameEndReason.Lose));
        Assert.Equal(1, Play(isNew: false));

        // Reset by the first game of the session.
        Assert.Equal(0, levels.GetLevelNumberOfAttemptsForCurrentSession("classic"));

        levels.SetGameFinished("classic");
        Assert.Equal(2, Play(isRetry: true, last: null));
        Assert.Equal(0, levels.GetLevelNumberOfAttemptsForCurrentSession("classic"));
        Assert.Equal(2, levels.GetLevelNumberOfAttempts("classic"));

        Time.WallOffset = TimeSpan.FromDays(-1);   // starts a new session
        Host.Run(30);
        Assert.Equal(0, Play());

        int Play(bool isNew = true, bool isRetry = false, GameEndReason? last = GameEndReason.Win)
        {
            games.OnGameStarted(GameLogic.GameMode.Classic, isNew, isRetry, last);
            return games.GetSessionCount(GameLogic.GameMode.Classic);
        }
    }

    [Fact]
    public void Daily_attempts_reset_at_midnight_and_continuing_a_game_reverts_an_attempt()
    {
        Restart(new(2026, 5, 14, 23, 59, 0, TimeSpan.Zero));
        var levels = GameLevelStatsManager.Instance;
        levels.SetGameFinished("classic");

        Host.Clock.Advance(120);
        Assert.Equal(0, levels.GetClassicDailyAttempts());

        levels.SetGameFinished("classic");
        Assert.Equal((1, 2), (levels.GetClassicDailyAttempts(), levels.GetLevelNumberOfAttempts("classic")));

        levels.SetAmountOfPurchases("classic", RewardType.Tile, 1);
        levels.SetAmountOfUsages("classic", RewardType.Tile, 1);
        for (var i = 0; i < 3; i++) levels.SetGameContinued("classic");
        Assert.Equal(1, levels.GetAmountOfPurchases("classic", RewardType.Tile));   // so that the price stays raised
        Assert.Equal(0, levels.GetAmountOfUsages("classic", RewardType.Tile));

        Restart();
        Assert.Equal(0, GameLevelStatsManager.Instance.GetLevelNumberOfAttempts("classic"));
    }
}
