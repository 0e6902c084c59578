using Newtonsoft.Json;

/// <summary>A tutorial lesson: a predefined board and bank, and the moves that the player has to make.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TutorialScene : Asset
{
    /// <summary>A move that the player has to make.</summary>
    /// <param name="Figure">The index of the figure's slot in the bank.</param>
    /// <param name="Target">The board cell for the figure's lower left corner.</param>
    public sealed record Move(int Figure, Coord Target);

    [JsonProperty] public Move[] Moves = [];
    [JsonProperty] public GameLogic.ScoreMode gameMode = GameLogic.ScoreMode.Basic;
    /// <summary>The name under which the completion of the lesson is logged for analytics.</summary>
    [JsonProperty] public string CompletionEvent = "";
    /// <summary>The rows of the board, top row first, with "1" for a tile.</summary>
    [JsonProperty] readonly string[] Board = [];
    [JsonProperty] readonly GameStateVexo State = new();

    public static TutorialScene Load(string name)
    {
        var text = Resources.Text($"Tutorial/{name}")
            ?? throw new FileNotFoundException($"Lesson \"{name}\" not found");
        return JSON.Deserialize<TutorialScene>(text)!;
    }

    /// <summary>Creates a new game state for the start of the lesson.</summary>
    public GameStateVexo CreateState()
    {
        var state = JSON.Deserialize<GameStateVexo>(JSON.Serialize(State))!;
        state.field = string.Join('\n', Board);
        state.MigrateData();
        SetCustomState(state);
        return state;
    }

    /// <summary>Adds some collected tiles to lessons about collecting.</summary>
    public void SetCustomState(ITilesCollectState state)
    {
        if (gameMode != GameLogic.ScoreMode.TilesCollect) return;

        state.RecordTileCollection(1, amount: 2);
        state.RecordTileCollection(2, amount: 1);
        state.RecordTileCollection(3, amount: 2);
    }
}
