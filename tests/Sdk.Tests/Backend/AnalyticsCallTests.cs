/*
 * Covers the building of analytics events, the report of a game that was cut off, and the game
 * counters of a session. Two tests use the event builder alone, without starting the program. The
 * other two start the program, call Restart to stand for a new launch, and start it again. They
 * then check what was carried over, either in the journal of the built-in server or in the counter
 * instance.
 */
namespace Zorvane.Game.Tests;

public sealed class AnalyticsCallTests : GameTest
{
    [Fact]
    public void Building_an_event_captures_the_current_game_type_and_payload()
    {
        var builder = ZorvaneAnalytics.Instance.GetEventBuilder()
            .WithEventName("Party")
            .WithGameType("Minigame")
            .WithCurrentGameType()
            .AppendPayload("guests", 1);
        // Set after WithCurrentGameType, yet the event must contain it: the game type is read when
        // Build runs, and it wins over the earlier "Minigame".
        SDK.Analytics.GameType = "Journey";
        var built = builder.Build();
        // Added after Build, so "cakes" may not turn up in the event. The event needs a payload of
        // its own, apart from the one that the builder goes on filling.
        builder.AppendPayload("cakes", 2);

        Assert.Equal("Journey", built.GameType);
        Assert.Equal(["guests"], built.PayloadObject!.Keys);
    }

    [Fact]
    public void A_payload_cannot_contain_two_values_of_the_same_name()
    {
        var builder = ZorvaneAnalytics.Instance.GetEventBuilder().AppendPayload("guests", 1);
        Assert.Throws<ArgumentException>(() => builder.AppendPayload("guests", 3));
    }

    [Fact]
    public void A_game_interrupted_by_a_kill_is_reported_as_ended_at_the_next_launch()
    {
        Program.Start();
        Player.Click("Play");
        Player.Move();
        SDK.Analytics.LogEvent("Party", new Dictionary<string, string?> { ["reason"] = "birthday" });
        Host.SetState(focused: false, paused: false);
        // The end of the game must bear this time, when the game lost the focus, and not that of
        // the next launch an hour later.
        var left = Time.Utc;

        Restart(left.AddHours(1));
        Program.Start();
        Host.Run(60);

        var events = Program.BuiltInServer.ReadJournal()
            .Select(static entry => entry["event"])
            .Where(static e => (string?)e?["name"] is "Game_Start" or "Party" or "Game_End")
            .ToArray();
        Assert.Equal(["Game_Start", "Party", "Game_End"], events.Select(static e => (string)e!["name"]!));

        var rounds = events.Select(static e => (string)e!["payload"]!["game_round_id"]!);
        Assert.Single(rounds.Distinct());

        var (party, end) = (events[1]!, events[2]!);
        Assert.Equal("birthday", (string?)party["payload"]!["reason"]);
        Assert.Equal(left, ((DateTime)end["created_at"]!).ToUniversalTime(), TimeSpan.FromSeconds(1));
    }

    [Fact]
    public void Game_counters_are_reset_with_each_session()
    {
        Program.Start();
        var games = ZorvaneGameStartCounterBySession.Instance;
        games.IncrementGameStartCounter(newGame: true);
        games.IncrementGameStartCounter(newGame: false);

        Restart();
        Program.Start();
        games = ZorvaneGameStartCounterBySession.Instance;
        Assert.Equal(2, games.GameStartCounter);
        Assert.Equal(1, games.NewGameStartCounter);

        const int sessionTimeout = 300;
        Host.SetState(focused: false, paused: true);
        // Advances by 301 seconds, just past the timeout, while the game is paused. The counters
        // survived the restart above, so it is the long pause that sets them to 0.
        Host.Clock.Advance(sessionTimeout + 1);
        Host.SetState(focused: true, paused: false);
        Assert.Equal(0, games.GameStartCounter);
        Assert.Equal(0, games.NewGameStartCounter);
    }
}
