using Newtonsoft.Json;

/// <summary>One lesson: a prepared board and bank, and the moves that the player is to make.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TutorialScene : Asset
{
    /// <summary>A move that the lesson asks for.</summary>
    /// <param name="Figure">The slot of the bank.</param>
    /// <param name="Target">Where the figure's lowest column and lowest row land.</param>
    public sealed record Move(int Figure, Coord Target);

    [JsonProperty] public Move[] Moves = [];
    [JsonProperty] public GameLogic.ScoreMode gameMode = GameLogic.ScoreMode.Basic;
    /// <summary>The rows from above, "1" for a tile.</summary>
    [JsonProperty] readonly string[] Board = [];
    [JsonProperty] readonly GameStateVexo State = new();

    public static TutorialScene Load(string name)
    {
        var text = Resources.Text($"Tutorial/{name}") ?? throw new FileNotFoundException($"There is no lesson \"{name}\"");
        return JSON.Deserialize<TutorialScene>(text)!;
    }

    /// <summary>The game at the beginning of the lesson, a new one at each call.</summary>
    public GameStateVexo CreateState()
    {
        var state = JSON.Deserialize<GameStateVexo>(JSON.Serialize(State))!;
        state.field = string.Join('\n', Board);
        state.MigrateData();
        SetCustomState(state);
        return state;
    }

    /// <summary>A lesson about collecting begins when some tiles are collected already.</summary>
    public void SetCustomState(ITilesCollectState state)
    {
        if (gameMode != GameLogic.ScoreMode.TilesCollect) return;
        state.RecordTileCollection(1, 2);
        state.RecordTileCollection(2, 1);
        state.RecordTileCollection(3, 2);
    }
}
