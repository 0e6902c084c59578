namespace Zorvane.Scripts.LevelEditor;

/// <summary>Has a token that nobody is asked for: local files need none, and a server inside this program gives it away.</summary>
public sealed class LocalTokenProvider(string token = "kiwo") : ITokenProvider, IAuthTokenEditor
{
    public Task<string?> GetToken() => Task.FromResult<string?>(token);
    public void ResetToken() { }
    public Task OpenTokenEditor() => Task.CompletedTask;
}
