/*
 * Takes a level through a whole round trip: load it, change its name, goal and board, save it,
 * restart the program, load it again and play it until it is won. One test does this against the
 * built-in server with a designer token, the other with local files. Both share Edit, which makes
 * the changes, and PlayToWin, which checks that they survived.
 */
using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

/// <summary>Saving edited levels to the server or to files, and loading them again.</summary>
public sealed class EditedLevelTests : LevelStorageTest
{
    const int Bush = 100;

    IDataTransferLayer Levels => Editor.Resolve<IDataTransferLayer>();

    LevelData LoadChosen(string bank, string level)
    {
        // The load is started but not awaited yet, because it cannot complete before the two pages
        // that it opens are answered. Finishing it first would wait for choices that nobody makes.
        var loading = Levels.Load();
        Choose("Select bank", bank);
        Choose("Select level...", level);
        return Finish(loading);
    }

    static void Edit(LevelData level)
    {
        level.Name = "Short";
        level.LogicProvider.WinConditions = new() { ScoreToWin = 20 };
        // Levels store their cells row by row from the top left, so socket 0 is the cell (0, 8)
        // that PlayToWin looks up in the game.
        level.LogicProvider.BoardStart.Layout.GetSocket(0).SetTile(TilesConfig.GetTileById(Bush)!);
    }

    /// <summary>Checks that the level contains the edits and plays it until it is won.</summary>
    void PlayToWin(LevelData level)
    {
        Assert.Equal("Short", level.Name);
        Assert.Equal(20, level.LogicProvider.WinConditions.ScoreToWin);

        RunningGame.OpenLevel(new Level<IGameLogicComponentsProvider> { Number = 1, Config = level.LogicProvider });
        Host.Run(3);
        Assert.Equal(TileType.AppleBush, Player.Game.FieldController.GetSocket(new(0, 8))!.Tile!.GetData().Type);

        GameFinalResult? result = null;
        GameControllerVexo.GameCycleEvents.GameOver += ended => result = ended;
        for (var i = 0; i < 60 && result is null; i++) Assert.True(Player.MoveWell());
        Assert.True(result!.Success);
    }

    [Fact]
    public void A_level_saved_to_the_server_can_be_played_after_a_restart()
    {
        Start(Program.BuiltInServer.DesignerToken.Text);
        var level = LoadChosen("Journey 2", NameOf(journey: 2, 2));
        Edit(level);
        Finish(Levels.Save(level));
        AssertNothingFailed();

        Restart();
        Start(Program.BuiltInServer.DesignerToken.Text);
        PlayToWin(LoadChosen("Journey 2", "Short"));
        AssertNothingFailed();
    }

    [Fact]
    public void A_level_saved_to_a_file_can_be_played_after_a_restart()
    {
        // Chosen before Start, which installs the data layer.
        DataLayerInstaller.UseRemoteEnvironment = false;
        Start();
        var level = Finish(Levels.Load());
        // With files, the load asks no questions here and yields a default level. Its goal of 100
        // differs from the 20 set by Edit, so the edit can be recognized later.
        Assert.Equal("SingleLevel", level.Name);
        Assert.Equal(100, level.LogicProvider.WinConditions.ScoreToWin);

        Edit(level);
        Finish(Levels.Save(level));

        Restart();
        DataLayerInstaller.UseRemoteEnvironment = false;
        Start();
        PlayToWin(Finish(Levels.Load()));
        AssertNothingFailed();
    }
}
