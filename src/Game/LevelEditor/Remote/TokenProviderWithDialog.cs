using static Corvantis.GameServer.GameServerConfig;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// Provides the stored token for the current server environment. If there is none, asks the designer for it.
/// </summary>
public sealed class TokenProviderWithDialog(
    INavigation navigation,
    GameServerConfig server,
    IReadOnlyList<ITokenStorage> storages)
    : ITokenProvider, IAuthTokenEditor
{
    readonly Dictionary<ServerEnvironment, ITokenStorage> storagePerEnvironment =
        storages.ToDictionary(static storage => storage.Environment);

    /// <summary>The last request by <see cref="GetToken"/>. It may still be waiting for the answer.</summary>
    Task<string?>? requestedToken;

    /// <summary>Looked up every time, because the designer can switch between production and staging.</summary>
    ITokenStorage CurrentStorage => storagePerEnvironment[server.Environment];

    public async Task<string?> GetToken()
    {
        if (CurrentStorage.IsSet()) return CurrentStorage.Get();

        // Ask only once, even if several callers need the token at the same time.
        var isAsking = requestedToken is { IsCompleted: false };
        if (!isAsking) requestedToken = QueryToken();
        return await requestedToken!;
    }

    public void ResetToken() => CurrentStorage.Clear();
    public Task OpenTokenEditor() => QueryToken();

    /// <summary>
    /// Asks the designer for the token, and stores it unless it is blank. Returns null if they close the dialog without
    /// answering.
    /// </summary>
    async Task<string?> QueryToken()
    {
        DebugScreen? dialog = null;   // opened once its rows are complete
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
            Prefs.SetInt(ServerEnvironmentPrefsKey, (int)environment);   // changes server.Environment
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
