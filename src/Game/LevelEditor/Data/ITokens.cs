namespace Zorvane.Scripts.LevelEditor;

/// <summary>Provides the token that gives a designer access to the server.</summary>
public interface ITokenProvider
{
    /// <summary>Returns the token, or null if there is none. May ask the designer for it.</summary>
    Task<string?> GetToken();
    /// <summary>Called when the server has rejected the token.</summary>
    void ResetToken();
}

/// <summary>Lets the designer replace the token, unless it is fixed.</summary>
public interface IAuthTokenEditor
{
    Task OpenTokenEditor();
}

/// <summary>Stores the token for one server.</summary>
public interface ITokenStorage
{
    GameServerConfig.ServerEnvironment Environment { get; }
    bool IsSet();
    string? Get();
    void Set(string value);
    void Clear();
}
