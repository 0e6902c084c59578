namespace Zorvane.Scripts.LevelEditor;

/// <summary>Provides the token that gives a designer access to the server.</summary>
public interface ITokenProvider
{
    /// <summary>Returns the token, or null if the designer has not entered one.</summary>
    Task<string?> GetToken();
    /// <summary>Deletes a token that the server has rejected.</summary>
    void ResetToken();
}

/// <summary>Lets the designer replace the token.</summary>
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
