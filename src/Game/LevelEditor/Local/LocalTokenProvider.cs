namespace Zorvane.Scripts.LevelEditor;

/// <summary>Provides a fixed token, so that the designer does not have to enter one.</summary>
public sealed class LocalTokenProvider(string token = "kiwo") : ITokenProvider, IAuthTokenEditor
{
    public Task<string?> GetToken() => Task.FromResult<string?>(token);
    public void ResetToken() { }
    public Task OpenTokenEditor() => Task.CompletedTask;
}
