/*
 * Checks that a running game survives being saved and loaded, and that states in an older layout
 * are brought up to date. The tests fill a GameStateVexo by hand, send it through Newtonsoft.Json
 * or call MigrateData, then read the board, the collected tiles and the random generator back. Two
 * further tests pin SerializableRandom itself, because a loaded game can deal the same figures
 * only if the generator resumes at the same draw.
 */
using Newtonsoft.Json;
using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

public sealed class GameStateTests
{
    [Fact]
    public void The_game_state_survives_a_JSON_round_trip()
    {
        var random = new SerializableRandom(77);
        var state = new GameStateVexo(77)
        {
            BoardId = "board_id_0",
            FieldData = new(new(9, 9)),
            figures = [new(random, "11\n10"), new(random, "1")],
            Moves = 3,
            GenerateValidShapesThisSession = false,
            PendingPlayOnData = new() { Target = new(4, 4), LayoutType = "box" },
        };
        state.FieldData.GetSocketData(new(2, 3)).SetTileData(new GemTileData { Id = 6 });
        state.RecordTileCollection(6, 2);
        // Stored after the last use of the generator, so that the state holds its current
        // position. The two calls of Next below then each make the first draw after saving and
        // must agree.
        state.SaveRandomState(random);

        var json = JsonConvert.SerializeObject(state);
        var back = JsonConvert.DeserializeObject<GameStateVexo>(json)!;

        Assert.Equal(json, JsonConvert.SerializeObject(back));
        Assert.Equal(random.Next(), back.LoadRandomState().Next());
        Assert.Equal(2, back.GetCollectedTilesAmount(6));
    }

    [Fact]
    public void Old_saves_are_migrated_with_their_gems()
    {
        // The field text lists the rows from the top down: 72 zeros are the upper eight rows, and
        // the nine characters appended below are the row y = 0, with tiles at x = 0 and x = 1. The
        // mark at (1, 0) turns the second of them into a gem with ID 7.
        var upperRows = new string('0', 8 * 9);
        var state = JsonConvert.DeserializeObject<GameStateVexo>($$$"""
            {
                "field": "{{{upperRows}}}110000000",
                "Moves": 3,
                "Marks": [{ "x": 1, "y": 0, "info": { "Value": 1, "GemType": 7 } }]
            }
            """)!;

        state.MigrateData();

        Assert.True(state.IsActiveState());
        Assert.IsType<SimpleTileData>(state.FieldData!.GetSocketData(new(0, 0)).TileData);
        Assert.Equal(7, state.FieldData.GetSocketData(new(1, 0)).TileData!.Id);
    }

    [Fact]
    public void A_saved_game_without_a_board_cannot_be_played()
    {
        var state = new GameStateVexo();
        state.MigrateData();
        Assert.False(state.AvailableToPlay);
    }

    /// <summary>Earlier versions stored only the number of gems.</summary>
    [Fact]
    public void Gems_collected_in_an_old_daily_challenge_are_migrated_once()
    {
        const int collected = 2;
        const int may = 5;   // each month has a gem of its own, with the same number
        GameStateVexo state = new() { FieldData = new(new(9, 9)), Moves = 3 };
        state.Custom.value1 = collected;
        GameIntent intent = new()
        {
            Challenge = new(new(2026, may, 28), Id: 0, Info: null!),
            State = new DummySavedValue<GameStateVexo> { Value = state },
        };

        // The second pass finds the amount already migrated, so the result must still be 2 and not
        // 4.
        for (var opening = 1; opening <= 2; opening++)
        {
            intent.CheckGameIntentLoadState(hasActiveSavedGame: true);
            Assert.Equal(new() { [may] = collected }, state.TilesCollect);
        }
    }

    /// <summary>Saved games contain only the seed and the number of draws.</summary>
    [Fact]
    public void A_seed_gives_the_same_random_numbers_with_every_version_of_NET() =>
        Assert.Equal(726643700, new SerializableRandom(5).Next());

    [Fact]
    public void A_restored_random_generator_continues_its_sequence()
    {
        // Draws through four different methods, since each must advance the saved position
        // correctly.
        var random = new SerializableRandom(5);
        random.Next();
        random.Next(10);
        random.Next(3, 9);
        random.NextDouble();
        var back = JsonConvert.DeserializeObject<SerializableRandom>(JsonConvert.SerializeObject(random))!;

        Assert.Equal(random.Next(1000), back.Next(1000));
        Assert.Equal(JsonConvert.SerializeObject(random), JsonConvert.SerializeObject(back));
    }
}
