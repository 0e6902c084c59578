namespace Zorvane.Game.Tests;

public sealed class AnalyticsCallTests : GameTest
{
    [Fact]
    public void A_built_event_names_the_game_that_is_played_by_then_and_stays_as_it_is()
    {
        var builder = ZorvaneAnalytics.Instance.GetEventBuilder().WithEventName("A").WithGameType("Minigame").WithCurrentGameType()
            .AppendPayload("x", 1);
        SDK.Analytics.GameType = "Journey";
        var built = builder.Build();
        builder.AppendPayload("y", 2);
        Assert.Equal(("Journey", 1), (built.GameType, built.PayloadObject!.Count));
        Assert.Throws<ArgumentException>(() => builder.AppendPayload("x", 3));
    }

    [Fact]
    public void A_game_that_ends_with_the_program_ends_on_the_server_too()
    {
        Program.Start();
        Player.Click("Play");
        Player.Move();
        Host.SetState(focused: false, paused: false);
        var left = Time.Utc;
        Restart(left.AddHours(1));
        Program.Start();
        Host.Run(60);
        var game = Program.Box.ReadJournal().Select(static entry => entry["event"])
            .Where(static told => (string?)told?["name"] is "Game_Start" or "Game_End").ToArray();
        Assert.Equal(["Game_Start", "Game_End"], game.Select(static told => (string)told!["name"]!));
        Assert.Single(game.Select(static told => (string)told!["payload"]!["game_round_id"]!).Distinct());
        Assert.Equal(left, ((DateTime)game[1]!["created_at"]!).ToUniversalTime(), TimeSpan.FromSeconds(1));
    }

    [Fact]
    public void Games_are_counted_anew_in_each_session()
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
