namespace Zorvane.Scripts.LevelEditor;

/// <summary>Stores the designer's token in a file that only the current user can read.</summary>
public sealed class TokenStoragePrefs(GameServerConfig.ServerEnvironment environment, CredentialFile credentials)
    : ITokenStorage
{
    public const string EditorTokenKeyPrefix = "LevelEditorToken";

    readonly string key = $"{EditorTokenKeyPrefix}_{environment}";

    public GameServerConfig.ServerEnvironment Environment => environment;

    public bool IsSet() => credentials.Has(key);
    public string? Get() => credentials.Get(key);
    public void Set(string value) => credentials.Set(key, value);
    public void Clear() => credentials.Remove(key);
}
