namespace Zorvane.Game.Tests;

public sealed class AnalyticsCallTests : GameTest
{
    [Fact]
    public void Building_an_event_captures_the_current_game_type_and_payload()
    {
        var builder = ZorvaneAnalytics.Instance.GetEventBuilder()
            .WithEventName("A")
            .WithGameType("Minigame")
            .WithCurrentGameType()
            .AppendPayload("x", 1);
        SDK.Analytics.GameType = "Journey";
        var built = builder.Build();
        builder.AppendPayload("y", 2);

        Assert.Equal(("Journey", 1), (built.GameType, built.PayloadObject!.Count));
        Assert.Throws<ArgumentException>(() => builder.AppendPayload("x", 3));
    }

    [Fact]
    public void A_game_interrupted_by_a_kill_is_reported_as_ended_at_the_next_launch()
    {
        Program.Start();
        Player.Click("Play");
        Player.Move();
        SDK.Analytics.LogEvent("Party", new Dictionary<string, string?> { ["reason"] = "birthday" });
        Host.SetState(focused: false, paused: false);
        var left = Time.Utc;

        Restart(left.AddHours(1));
        Program.Start();
        Host.Run(60);

        var events = Program.BuiltInServer.ReadJournal()
            .Select(static entry => entry["event"])
            .Where(static e => (string?)e?["name"] is "Game_Start" or "Party" or "Game_End")
            .ToArray();
        Assert.Equal(["Game_Start", "Party", "Game_End"], events.Select(static e => (string)e!["name"]!));
        Assert.Equal("birthday", (string?)events[1]!["payload"]!["reason"]);

        var rounds = events.Select(static e => (string)e!["payload"]!["game_round_id"]!);
        Assert.Single(rounds.Distinct());

        var endedAt = ((DateTime)events[^1]!["created_at"]!).ToUniversalTime();
        Assert.Equal(left, endedAt, TimeSpan.FromSeconds(1));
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
        Assert.Equal((2, 1), (ZorvaneGameStartCounterBySession.Instance.GameStartCounter, games.NewGameStartCounter));

        Host.SetState(focused: false, paused: true);
        Host.Clock.Advance(301);
        Host.SetState(focused: true, paused: false);
        Assert.Equal((0, 0), (games.GameStartCounter, games.NewGameStartCounter));
    }
}
