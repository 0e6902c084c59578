using System.Text;
using static System.Net.HttpStatusCode;

namespace Zorvane.Scripts.LevelEditor;

/// <inheritdoc cref="IHttpClient"/>
public sealed class LightweightClient(GameServerConfig server, ITokenProvider tokenProvider) : IHttpClient
{
    /// <summary>
    /// The text before the token in the authorization header. The colon is not standard, but intended.
    /// </summary>
    public const string AuthTokenPrefix = "Bearer: ";

    /// <summary>The timeout of a request. Kept short, because the designer has to wait for the response.</summary>
    public const int TimeoutSeconds = 30;

    public Task<RemoteResponse> Get(string path) => SendAsync(path, "GET", data: null);
    public Task<RemoteResponse> Post(string path, string content) => SendAsync(path, "POST", content);
    public Task<RemoteResponse> Put(string path, string content) => SendAsync(path, "PUT", content);

    public Task<RemoteResponse> SendAsync(string resourceUrl, string httpMethod, string? data) =>
        SendAsyncDirect(server.ServerUrl + resourceUrl, httpMethod, data);

    public async Task<RemoteResponse> SendAsyncDirect(string absoluteUrl, string httpMethod, string? data)
    {
        if (string.IsNullOrEmpty(server.ServerUrl))
        {
            return new((long)NotFound, "Server url not set, check GameServerSettings");
        }

        // The figure set files may be hosted anywhere, but only the game server may receive the token.
        var serverRoot = server.ServerUrl.TrimEnd('/') + '/';
        var isForGameServer = absoluteUrl.StartsWith(serverRoot, StringComparison.OrdinalIgnoreCase);

        using var request = new WebRequest(httpMethod, absoluteUrl) { TimeoutSeconds = TimeoutSeconds };
        if (isForGameServer)
        {
            var token = await tokenProvider.GetToken();
            request.SetHeader("Authorization", AuthTokenPrefix + token);
        }
        if (!string.IsNullOrEmpty(data))
        {
            request.Body = Encoding.UTF8.GetBytes(data);
            request.SetHeader("Content-Type", "application/json");
        }
        await request.Send();

        // Do not rely on the status code alone, because an incomplete response may still have a successful status.
        var isComplete = request.Result is WebResult.Success or WebResult.ProtocolError;
        if (!isComplete) return new(0, request.Error ?? "");

        if (isForGameServer && request.Code == (long)Unauthorized) tokenProvider.ResetToken();
        return new(request.Code, request.Text);
    }
}
