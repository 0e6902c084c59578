namespace Zorvane.Scripts.LevelEditor;

/// <summary>Has the token with which a designer may use the server.</summary>
public interface ITokenProvider
{
    /// <summary>Null when the designer gave none.</summary>
    Task<string?> GetToken();
    /// <summary>Forgets a token that the server refused.</summary>
    void ResetToken();
}

/// <summary>Lets the designer replace the token.</summary>
public interface IAuthTokenEditor
{
    Task OpenTokenEditor();
}

/// <summary>Keeps the token for one server.</summary>
public interface ITokenStorage
{
    GameServerConfig.ServerEnvironment Environment { get; }
    bool IsSet();
    string? Get();
    void Set(string value);
    void Clear();
}
