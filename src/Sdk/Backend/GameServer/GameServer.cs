using System.Text;
using Corvantis.Network;

namespace Corvantis.GameServer;

/// <summary>The game server client. Makes the init call, then sends requests on behalf of the player.</summary>
public partial class GameServer
{
    const string Tag = "[QRVSDK][GameServer]";
    const string TokenKey = "QRV_GameServer_Token";
    const string ForceUpdateKey = "QRV_GameServer_ForceUpdate";

    public int ApiLevel = 4;
    public string BuildVariant = "default";

    /// <param name="httpClient">Null for the default client, which takes its URL from the configuration.</param>
    public GameServer(IHttpClient? httpClient = null) => HttpClient = httpClient ?? new EngineHttpClient();

    /// <summary>The server's URL and credentials; null until <see cref="Init"/> has received valid ones.</summary>
    public GameServerConfig? Config { get; private set; }
    /// <summary>
    /// The HTTP client. The default one has no URL until <see cref="Init"/> sets it, so earlier requests fail.
    /// </summary>
    public IHttpClient HttpClient { get; }
    public string InstallId => GetOrCreateId("QRV_GameServer_InstallId");
    public string ExternalId => GetOrCreateId("QRV_GameServer_ExternalId");

    /// <summary>Whether the server refuses the current app version, so that the player has to update.</summary>
    public bool ShowForceUpdatePopup
    {
        get => Prefs.GetString(ForceUpdateKey) == App.Version;
        set
        {
            Prefs.SetString(ForceUpdateKey, value ? App.Version : "");
            Prefs.SaveSoon();
        }
    }

    /// <summary>Returns the token that identifies this install to the server; empty if there is none.</summary>
    public string Token() => Prefs.GetString(TokenKey);

    public void InvalidateToken()
    {
        Logger.Log($"{Tag} - Token invalidated");
        Prefs.Delete(TokenKey);
    }

    /// <summary>Posts a request on behalf of the player, after waiting for the init call to succeed.</summary>
    /// <param name="url">The path after the API version, such as "/load".</param>
    public async Task<ResponseMessage<T, GameServerErrorResponse>> Call<TRequest, T>(string url, TRequest request)
        where TRequest : GameServerRequest
    {
        await InitCallTask;
        request.Token = Token();

        var response = await HttpClient.SendAsync<TRequest, T, GameServerErrorResponse>(
            PathOf(url), HttpMethod.Post, request);

        // The init call replaces the token if necessary.
        if (response.ErrorData is { RefusesToken: true }) ForceReinit();
        return response;
    }

    /// <summary>
    /// Same as <see cref="Call{TRequest, T}"/>, but also reports the outcome to analytics and the log.
    /// </summary>
    public static async Task<ResponseMessage<T, GameServerErrorResponse>> LoggedCall<TRequest, T>(
        string endpoint, TRequest request)
        where TRequest : GameServerRequest
    {
        var response = await SDK.GameServer.Call<TRequest, T>(endpoint, request);
        SDK.Analytics.LogEvent(AnalyticEvents.GSRequestCompleted, "endpoint", endpoint, PayloadOf(response));

        var code = response.HttpStatusCode;
        if (response.IsSuccessful)
        {
            Logger.Log($"{Tag} {endpoint} call completed {code}");
        }
        else
        {
            var error = response.ErrorData is { } data ? $"{data.ErrorCode} \"{data.Message}\"" : "null";
            Logger.Log($"{Tag} {endpoint} call failed {code} errorData: {error}");
        }
        return response;
    }

    /// <summary>Returns the message's signature, or an empty string if no key is configured.</summary>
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

    /// <summary>Saves the token. Returns false if there is none.</summary>
    static bool TrySaveToken(string? token)
    {
        if (string.IsNullOrEmpty(token)) return false;

        Prefs.SetString(TokenKey, token);
        Prefs.SaveSoon();   // without the token, the next launch would register the install again
        return true;
    }

    /// <summary>
    /// Returns the id stored under this key, or generates one. New ids are saved promptly, in case the game is killed
    /// soon after.
    /// </summary>
    static string GetOrCreateId(string key)
    {
        var existingId = Prefs.GetString(key);
        if (existingId != "") return existingId;

        var newId = Guid.NewGuid().ToString();
        Prefs.SetString(key, newId);
        Prefs.SaveSoon();
        return newId;
    }
}
