/*
 * Checks that a tutorial scene about collecting tiles gives a fresh game state its starting
 * amounts for three kinds.
 */
namespace Zorvane.Game.Tests;

public sealed class TutorialSceneTests : GameTest
{
    [Fact]
    public void A_lesson_about_collecting_begins_with_some_tiles()
    {
        var state = new GameStateVexo();
        new TutorialScene { gameMode = GameLogic.ScoreMode.TilesCollect }.SetCustomState(state);
        Assert.Equal(new() { [1] = 2, [2] = 1, [3] = 2 }, state.TilesCollect);
    }
}
