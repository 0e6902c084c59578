using System.Text;
using Corvantis.Network;

namespace Corvantis.GameServer;

/// <summary>The player's link with the game server: the start-up call, and every call after it in the player's name.</summary>
public partial class GameServer
{
    const string Tag = "[QRVSDK][GameServer]";
    const string TokenKey = "QRV_GameServer_Token", ForceUpdateKey = "QRV_GameServer_ForceUpdate";

    public int ApiLevel = 4;
    public string BuildVariant = "default";

    /// <param name="httpClient">Null for the engine's own, which gets its address from the configuration.</param>
    public GameServer(IHttpClient? httpClient = null) => HttpClient = httpClient ?? new EngineHttpClient();

    /// <summary>Which server this is; null until <see cref="Init"/>.</summary>
    public GameServerConfig? Config { get; private set; }
    /// <summary>There from the beginning, also for those who start earlier than this link.</summary>
    public IHttpClient HttpClient { get; }
    public string InstallId => KeptId("QRV_GameServer_InstallId");
    public string ExternalId => KeptId("QRV_GameServer_ExternalId");

    /// <summary>The server refuses this version.</summary>
    public bool ShowForceUpdatePopup
    {
        get => Prefs.GetString(ForceUpdateKey) == App.Version;
        set
        {
            Prefs.SetString(ForceUpdateKey, value ? App.Version : "");
            Prefs.SaveSoon();
        }
    }

    /// <summary>What the server knows this install by; empty until it told.</summary>
    public string Token() => Prefs.GetString(TokenKey);

    public void InvalidateToken()
    {
        Logger.Log($"{Tag} - Token invalidated");
        Prefs.Delete(TokenKey);
    }

    /// <summary>Posts in the player's name as soon as the start-up call has succeeded.</summary>
    /// <param name="url">The path behind the version, such as "/load".</param>
    public async Task<ResponseMessage<T, GameServerErrorResponse>> Call<TRequest, T>(string url, TRequest request)
        where TRequest : GameServerRequest
    {
        await InitCallTask;
        request.Token = Token();
        var response = await HttpClient.SendAsync<TRequest, T, GameServerErrorResponse>(PathOf(url), HttpMethod.Post, request);
        if (response.ErrorData is { RefusesToken: true }) ForceReinit();   // which brings a new one
        return response;
    }

    /// <summary>The same, told to the analytics and the log.</summary>
    public static async Task<ResponseMessage<T, GameServerErrorResponse>> LoggedCall<TRequest, T>(string endpoint, TRequest request)
        where TRequest : GameServerRequest
    {
        var response = await SDK.GameServer.Call<TRequest, T>(endpoint, request);
        SDK.Analytics.LogEvent(AnalyticEvents.GSRequestCompleted, "endpoint", endpoint, PayloadOf(response));
        var (code, error) = (response.HttpStatusCode, response.ErrorData);
        Logger.Log($"{Tag} {endpoint} call " + (response.IsSuccessful
            ? $"completed {code}"
            : $"failed {code} errorData: {(error is null ? "null" : $"{error.ErrorCode} \"{error.Message}\"")}"));
        return response;
    }

    /// <summary>Proves that a message comes from this application; empty without a key.</summary>
    public string ComputeSignature(string message) =>
        Signature.Compute(Config?.SignatureKey, Encoding.UTF8.GetBytes(message)) ?? "";

    string PathOf(string endpoint) => $"/api/v{ApiLevel}{endpoint}";

    static Dictionary<string, object?> PayloadOf<T>(ResponseMessage<T, GameServerErrorResponse> response)
    {
        var payload = new Dictionary<string, object?>
        {
            ["time"] = (Time.Utc - response.RequestStartTime).TotalMilliseconds,
            ["http_code"] = response.HttpStatusCode,
        };
        if (response.ErrorData is { } error) payload["error"] = error.ErrorCode;
        return payload;
    }

    /// <summary>False when there is none: every later call would be refused.</summary>
    static bool TryKeepToken(string? token)
    {
        if (string.IsNullOrEmpty(token)) return false;
        Prefs.SetString(TokenKey, token);
        Prefs.SaveSoon();   // lost, it would make this install a new one for the server
        return true;
    }

    /// <summary>The same id at every start, also when the first one was killed.</summary>
    static string KeptId(string key)
    {
        if (Prefs.GetString(key) is not "" and var known) return known;
        var made = Guid.NewGuid().ToString();
        Prefs.SetString(key, made);
        Prefs.SaveSoon();
        return made;
    }
}
