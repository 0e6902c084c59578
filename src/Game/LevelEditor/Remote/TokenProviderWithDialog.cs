using static Corvantis.GameServer.GameServerConfig;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Provides the stored token for the current server. If there is none, asks the designer for it.</summary>
public sealed class TokenProviderWithDialog(INavigation navigation, GameServerConfig server, IReadOnlyList<ITokenStorage> storages)
    : ITokenProvider, IAuthTokenEditor
{
    readonly Dictionary<ServerEnvironment, ITokenStorage> storagePerEnvironment =
        storages.ToDictionary(static storage => storage.Environment);

    /// <summary>The answer that <see cref="GetToken"/> is waiting for, if any. Shared by concurrent calls.</summary>
    Task<string?>? query;
    DebugScreen? debugScreen;

    /// <summary>Looked up every time, because the designer can switch between production and staging.</summary>
    ITokenStorage CurrentStorage => storagePerEnvironment[server.Environment];

    public async Task<string?> GetToken()
    {
        if (CurrentStorage.IsSet()) return CurrentStorage.Get();
        var running = query ??= QueryToken();
        try { return await running; }
        finally
        {
            if (query == running) query = null;
        }
    }

    public void ResetToken() => CurrentStorage.Clear();
    public Task OpenTokenEditor() => QueryToken();

    async Task<string?> QueryToken()
    {
        var answer = new TaskCompletionSource<string>();
        List<DebugItem> rows = [CreateTokenRow(answer)];
        rows.Add(DebugItem.Toggle("Production environment", () => server.Environment == ServerEnvironment.Production, isProduction =>
        {
            ChangeServerEnvironment(isProduction);
            rows[0] = CreateTokenRow(answer);
            if (debugScreen.Alive()) debugScreen.Refresh();
        }));
        rows.Add(DebugItem.Heading("Please restart the app after changing the environment"));
        rows.Add(DebugItem.Send("Use this token"));
        var token = await ShowPopup(rows, answer.Task);
        if (!string.IsNullOrWhiteSpace(token)) CurrentStorage.Set(token);
        return token;
    }

    /// <summary>Returns the token, or null if the designer closes the screen without answering.</summary>
    async Task<string?> ShowPopup(IReadOnlyList<DebugItem> rows, Task<string> answer)
    {
        var screen = debugScreen = navigation.PushForm("Authentication", rows);
        var isAnswered = await Task.WhenAny(screen.CloseTask, answer) == answer;
        if (isAnswered) await navigation.Remove(screen, animated: false);
        debugScreen = null;
        return isAnswered ? await answer : null;
    }

    DebugItem CreateTokenRow(TaskCompletionSource<string> answer) => new()
    {
        Title = "Token", TextValue = CurrentStorage.Get() ?? "", TextContentType = ContentKind.Password,
        OnTextValueChanged = text => answer.TrySetResult(text),
    };

    static void ChangeServerEnvironment(bool isProduction)
    {
        Prefs.SetInt(ServerEnvironmentPrefsKey, (int)(isProduction ? ServerEnvironment.Production : ServerEnvironment.Staging));
        Prefs.Save();
    }
}
