/*
 * Starts full games from three kinds of source: named sample levels, boards written as JSON, and a
 * saved state. Samples makes one demo for each sample name, while OpenBoard wraps a list of cells
 * in a minimal level for the two clearing demos. Pond stores a state and resumes it, and Picture
 * leaves the choice of game to the minigames manager.
 */
namespace Zorvane.Gallery.Scenes;

/// <summary>Games on sample levels and on other prepared boards.</summary>
static class LevelScenes
{
    const string Played = "wait 4; picture; play well 6; picture played";

    /// <summary>
    /// The first figure is dropped on a1, the bottom left corner, which both boards of this script
    /// leave empty. The pictures then follow the clearing in short steps.
    /// </summary>
    const string CornerScript = """
        wait 6; picture before; hold 1 a1; wait 0.2; release
        picture; wait 0.1; picture; wait 0.1; picture; wait 0.1; picture; wait 0.1; picture
        wait 0.1; picture; wait 0.2; picture; wait 1.2; picture after
        """;

    /// <summary>
    /// Only the demo's path is in lower case. The level is opened by its name as listed.
    /// </summary>
    public static IEnumerable<Demo> Samples =>
        from name in SampleLevels.Names
        select Demo.FromLobby($"level/{name.ToLowerInvariant()}", Played, () => RunningGame.OpenLevel(name));

    /// <summary>One move clears a row and a column with a tile of each kind.</summary>
    [Demo("level/clear", Script = CornerScript)]
    static void Clear() => OpenBoard("""
        {"0":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {"0":{},"500":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {"1":{},"500":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {"0":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {"0":{},"300":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {"5":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {"7":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {"100":{"clears":1}}, {}, {}, {}, {}, {}, {"600":{"clears":6}}, {}, {},
        {}, {"1":{}}, {"100":{"clears":3}}, {"200":{}}, {"700":{}}, {"400":{}}, {}, {}, {"0":{},"300":{}}
        """);

    /// <summary>One move completes a row, a column and a box: the tiles beside the corner are cleared twice.</summary>
    [Demo("level/clear-twice", Script = CornerScript)]
    static void ClearTwice() => OpenBoard("""
        {"0":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {"0":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {"0":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {"0":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {"0":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {"0":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {"1":{},"500":{}}, {"600":{"clears":6}}, {}, {}, {}, {}, {}, {}, {},
        {"700":{}}, {}, {}, {}, {}, {}, {}, {}, {},
        {}, {"100":{"clears":3}}, {"200":{}}, {"0":{}}, {"0":{}}, {"0":{}}, {"0":{}}, {"0":{}}, {"0":{}}
        """);

    /// <summary>
    /// Expects 81 entries separated by commas, row by row from the top, so a1 is entry 72, counted
    /// from 0. Keys are tile ids, and one cell can hold several. A 600 covers two by two cells and
    /// is written in the top left one; its other three entries stay empty.
    /// </summary>
    static void OpenBoard(string cells)
    {
        // With two dollar signs, single braces are plain JSON and only the double ones insert the
        // cells.
        var level = JSON.Deserialize<Level<IGameLogicComponentsProvider>>($$"""
            {
              "number": 99,
              "config": {
                "win_conditions": { "collect": { "1": 9, "100": 9, "200": 9, "300": 9, "600": 9, "700": 9 } },
                "figure_set": [{ "from": 0, "set": { "figures_frequency": { "seed": 1 } } }],
                "board_start": { "layout": { "board": [{{cells}}] } }
              }
            }
            """)!;
        RunningGame.OpenLevel(level);
    }

    /// <summary>A saved game on an unusual board. New games always begin on the standard one.</summary>
    [Demo("level/pond", Script = Played)]
    static void Pond()
    {
        // The state must be stored before OpenGame, which is called with newGame: false to
        // continue it instead of starting afresh. It holds its own board id, a 9 by 9 field and
        // the three figures of the bank.
        var state = new GameStateVexo(seed: 1) { BoardId = "board_id_1", Moves = 1 };
        state.SetField(new(new(9, 9)));
        state.SetFigures([new(0, "111"), new(0, "11\n11"), new(0, "10\n11")]);

        Scene.Container.Resolve<ISavedValue<GameStateVexo>>().SetValue(state);
        Scene.Container.Resolve<ClassicGameUtil>().OpenGame(newGame: false, ScreenNames.LobbyScreen);
    }

    [Demo("level/picture", Script = Played)]
    static void Picture() => Scene.Container.Resolve<IMinigamesManager>().OpenNext();
}
