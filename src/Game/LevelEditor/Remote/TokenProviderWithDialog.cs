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
    DebugScreen? openDialog;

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

    /// <summary>Asks the designer for the token and stores it. Returns null if there is no answer.</summary>
    async Task<string?> QueryToken()
    {
        var answer = new TaskCompletionSource<string>();
        var rows = new List<DebugItem>();
        rows.Add(CreateTokenRow(answer));
        rows.Add(DebugItem.Toggle("Production environment", IsProduction, SetProduction));
        rows.Add(DebugItem.Heading("Please restart the app after changing the environment"));
        rows.Add(DebugItem.Send("Use this token"));

        var token = await ShowDialog(rows, answer.Task);
        if (!string.IsNullOrWhiteSpace(token)) CurrentStorage.Set(token);
        return token;

        bool IsProduction() => server.Environment == ServerEnvironment.Production;

        void SetProduction(bool isProduction)
        {
            var environment = isProduction ? ServerEnvironment.Production : ServerEnvironment.Staging;
            Prefs.SetInt(ServerEnvironmentPrefsKey, (int)environment);
            Prefs.Save();

            rows[0] = CreateTokenRow(answer);   // each environment has its own token
            if (openDialog.Alive()) openDialog.Refresh();
        }
    }

    DebugItem CreateTokenRow(TaskCompletionSource<string> answer) => new()
    {
        Title = "Token",
        TextValue = CurrentStorage.Get() ?? "",
        TextContentType = ContentKind.Password,
        OnTextValueChanged = text => answer.TrySetResult(text),
    };

    /// <summary>Returns the answer, or null if the designer closes the dialog without answering.</summary>
    async Task<string?> ShowDialog(IReadOnlyList<DebugItem> rows, Task<string> answer)
    {
        var dialog = navigation.PushForm("Authentication", rows);
        openDialog = dialog;

        var firstCompleted = await Task.WhenAny(dialog.CloseTask, answer);
        var isAnswered = firstCompleted == answer;
        if (isAnswered) await navigation.Remove(dialog, animated: false);

        openDialog = null;
        return isAnswered ? await answer : null;
    }
}
