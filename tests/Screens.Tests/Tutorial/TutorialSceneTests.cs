/*
 * Checks that a tutorial scene in collecting mode gives a new game state its initial counts of
 * collected tiles.
 */
namespace Zorvane.Game.Tests;

public sealed class TutorialSceneTests : GameTest
{
    [Fact]
    public void The_collecting_tutorial_starts_with_some_tiles_already_collected()
    {
        var state = new GameStateVexo();
        new TutorialScene { gameMode = GameLogic.ScoreMode.TilesCollect }.SetCustomState(state);
        Assert.Equal(new() { [1] = 2, [2] = 1, [3] = 2 }, state.TilesCollect);
    }
}
