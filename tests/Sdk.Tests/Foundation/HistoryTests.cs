/*
 * Checks that histories and ID counters keep their state across a restart or a round trip through
 * JSON, by reading it with a new object instead of the one that wrote it.
 */
namespace Zorvane.Game.Tests;

public sealed class HistoryTests : GameTest
{
    sealed class Numbers() : SimpleHistory<int>("numbers")
    {
        protected override int MaxHistorySize => 3;
    }

    [Fact]
    public void A_history_keeps_the_newest_records()
    {
        var history = new Numbers();
        history.Initialize();
        // The fourth record displaces the oldest, 1. The newest comes first, which gives 4, 3, 2.
        for (var i = 1; i <= 4; i++) history.AddRecord(i);

        Restart();
        history = new();
        history.Initialize();
        Assert.Equal([4, 3, 2], history.History);
    }

    [Fact]
    public void Finished_classic_games_are_saved_in_the_history()
    {
        Program.Start();
        var added = 0;
        ZorvaneApplication.Instance!.CompletedGamesHistory.OnRecordAdded += () => added++;

        RunningGame.OpenClassic();
        Host.Run(1);
        var game = Player.Game;
        game.GetState()!.Score = 12;
        game.DebugEndGame(win: false);
        Assert.Equal(1, added);

        Host.Run(0.1);
        Restart();
        // The empty list of modes affects only new games: the saved classic game is still loaded.
        var history = new CompletedGamesHistory(allowedGameModes: []);
        history.Initialize();
        Assert.Equal([new(12, GameLogic.GameMode.Classic)], history.History);
        Assert.True(history.HasEnoughDataForPeriod(1));

        // This history accepts no further games, because it allows no modes.
        GameControllerVexo.GameCycleEvents.RaiseGameOver(new(game, GameEndReason.Lose));
        Assert.Single(history.History);
    }

    [Fact]
    public void IDs_continue_after_deserialization()
    {
        var ids = new IDProvider();
        Assert.Equal(0u, ids.GetNextId());
        Assert.Equal(1u, ids.GetNextId());

        var json = JSON.Serialize(ids);
        // The JSON holds the next ID, not the last one. After 0 and 1 that is 2, so no ID is
        // issued twice.
        Assert.Equal("""{"id":2}""", json);
        Assert.Equal(2u, JSON.Deserialize<IDProvider>(json)!.GetNextId());
    }
}
