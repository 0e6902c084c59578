using static Corvantis.GameServer.GameServerConfig;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Provides the stored token for the current server. If there is none, asks the designer for it.</summary>
public sealed class TokenProviderWithDialog(
    INavigation navigation,
    GameServerConfig server,
    IReadOnlyList<ITokenStorage> storages)
    : ITokenProvider, IAuthTokenEditor
{
    readonly Dictionary<ServerEnvironment, ITokenStorage> storagePerEnvironment =
        storages.ToDictionary(static storage => storage.Environment);

    /// <summary>The answer that <see cref="GetToken"/> is waiting for, if any. Shared by concurrent calls.</summary>
    Task<string?>? pendingToken;

    /// <summary>Looked up every time, because the designer can switch between production and staging.</summary>
    ITokenStorage CurrentStorage => storagePerEnvironment[server.Environment];

    public async Task<string?> GetToken()
    {
        if (CurrentStorage.IsSet()) return CurrentStorage.Get();

        pendingToken ??= QueryToken();
        var token = pendingToken;
        try
        {
            return await token;
        }
        finally
        {
            // Another caller may have resumed first and asked again.
            if (pendingToken == token) pendingToken = null;
        }
    }

    public void ResetToken() => CurrentStorage.Clear();
    public Task OpenTokenEditor() => QueryToken();

    /// <summary>
    /// Asks the designer for the token and stores it. Returns null if they close the dialog without answering.
    /// </summary>
    async Task<string?> QueryToken()
    {
        DebugScreen? dialog = null;
        var answer = new TaskCompletionSource<string>();
        var rows = new List<DebugItem>();
        rows.Add(CreateTokenRow(answer));
        rows.Add(DebugItem.Toggle("Production environment", IsProduction, SetProduction));
        rows.Add(DebugItem.Heading("Please restart the app after changing the environment"));
        rows.Add(DebugItem.Send("Use this token"));

        dialog = navigation.PushForm("Authentication", rows);
        var isAnswered = await navigation.WaitForAnswer(dialog, answer.Task, animated: false);
        if (!isAnswered) return null;

        var token = await answer.Task;
        if (!string.IsNullOrWhiteSpace(token)) CurrentStorage.Set(token);
        return token;

        bool IsProduction() => server.Environment == ServerEnvironment.Production;

        void SetProduction(bool isProduction)
        {
            var environment = isProduction ? ServerEnvironment.Production : ServerEnvironment.Staging;
            Prefs.SetInt(ServerEnvironmentPrefsKey, (int)environment);
            Prefs.Save();

            rows[0] = CreateTokenRow(answer);   // each environment has its own token
            dialog?.Refresh();
        }
    }

    DebugItem CreateTokenRow(TaskCompletionSource<string> answer) => new()
    {
        Title = "Token",
        TextValue = CurrentStorage.Get() ?? "",
        TextContentType = ContentKind.Password,
        OnTextValueChanged = text => answer.TrySetResult(text),
    };
}
