/*
 * Checks when analytics events take their values and when the counters of started games reset.
 */
namespace Zorvane.Game.Tests;

public sealed class AnalyticsCallTests : GameTest
{
    [Fact]
    public void A_built_event_names_the_game_that_is_played_by_then_and_stays_as_it_is()
    {
        var builder = ZorvaneAnalytics.Instance.GetEventBuilder().WithEventName("A").WithGameType("Minigame").WithCurrentGameType()
            .AppendPayload("x", 1);
        // The game type is read when the event is built, so this replaces "Minigame". The built
        // event keeps one payload entry although the builder gets another afterwards.
        SDK.Analytics.GameType = "Journey";
        var built = builder.Build();
        builder.AppendPayload("y", 2);
        Assert.Equal(("Journey", 1), (built.GameType, built.PayloadObject!.Count));
        Assert.Throws<ArgumentException>(() => builder.AppendPayload("x", 3));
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
        // A restart alone keeps the session: both starts count, and one of them was a new game.
        Assert.Equal((2, 1), (ZorvaneGameStartCounterBySession.Instance.GameStartCounter, games.NewGameStartCounter));
        Host.SetState(focused: false, paused: true);
        // After 301 seconds in the background, the return begins a new session.
        Host.Clock.Advance(301);
        Host.SetState(focused: true, paused: false);
        Assert.Equal((0, 0), (games.GameStartCounter, games.NewGameStartCounter));
    }
}
