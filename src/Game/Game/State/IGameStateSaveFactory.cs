using Newtonsoft.Json;

/// <summary>Makes the place where one game is saved.</summary>
public interface IGameStateSaveFactory
{
    const string ClassicGameKey = "game_GameStateVexo";

    ISavedValue<GameStateVexo> Create(string key, GameStateVexo initialState);
}

/// <summary>Keeps every game in a large document of its own.</summary>
public sealed class GameStateSaveFactory(JsonSerializer serializer) : IGameStateSaveFactory
{
    public ISavedValue<GameStateVexo> Create(string key, GameStateVexo initialState) =>
        new OptimisedSavedValue<GameStateVexo>(serializer, key, initialState);
}
