using Newtonsoft.Json;

/// <summary>Creates the storage for the state of one game.</summary>
public interface IGameStateSaveFactory
{
    const string ClassicGameKey = "game_GameStateVexo";

    ISavedValue<GameStateVexo> Create(string key, GameStateVexo initialState);
}

/// <summary>Stores each game in a document of its own.</summary>
public sealed class GameStateSaveFactory(JsonSerializer serializer) : IGameStateSaveFactory
{
    public ISavedValue<GameStateVexo> Create(string key, GameStateVexo initialState) =>
        new OptimisedSavedValue<GameStateVexo>(serializer, key, initialState);
}
