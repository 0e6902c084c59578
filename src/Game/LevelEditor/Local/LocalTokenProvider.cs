namespace Zorvane.Scripts.LevelEditor;

/// <summary>Provides a fixed token without asking. Local files need none, and a server inside this program supplies its own.</summary>
public sealed class LocalTokenProvider(string token = "kiwo") : ITokenProvider, IAuthTokenEditor
{
    public Task<string?> GetToken() => Task.FromResult<string?>(token);
    public void ResetToken() { }
    public Task OpenTokenEditor() => Task.CompletedTask;
}
