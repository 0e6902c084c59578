namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// Provides a fixed token instead of asking the designer. Used with local files, which need no token, and with the built-in server, which
/// supplies its own.
/// </summary>
public sealed class LocalTokenProvider(string token = "kiwo") : ITokenProvider, IAuthTokenEditor
{
    public Task<string?> GetToken() => Task.FromResult<string?>(token);
    public void ResetToken() { }
    public Task OpenTokenEditor() => Task.CompletedTask;
}
