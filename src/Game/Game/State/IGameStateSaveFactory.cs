/// <summary>Creates the storage for the state of a game.</summary>
public interface IGameStateSaveFactory
{
    const string ClassicGameKey = "game_GameStateVexo";

    ISavedValue<GameStateVexo> Create(string key, GameStateVexo initialState);
}

/// <summary>Stores the state of a game in the document with the given key.</summary>
public sealed class GameStateSaveFactory : IGameStateSaveFactory
{
    public ISavedValue<GameStateVexo> Create(string key, GameStateVexo initialState) =>
        new OptimisedSavedValue<GameStateVexo>(key, initialState);
}
