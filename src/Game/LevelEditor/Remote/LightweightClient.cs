using System.Text;
using static System.Net.HttpStatusCode;

namespace Zorvane.Scripts.LevelEditor;

/// <inheritdoc cref="IHttpClient"/>
public sealed class LightweightClient(GameServerConfig server, ITokenProvider tokenProvider) : IHttpClient
{
    /// <summary>The text before the token in the authorization header. The colon is not standard, but intended.</summary>
    public const string AuthTokenPrefix = "Bearer: ";

    /// <summary>The timeout of a request. Kept short, because the designer has to wait for the response.</summary>
    public const int TimeoutSeconds = 30;

    public Task<RemoteResponse> Get(string path) => SendAsync(path, "GET", null);
    public Task<RemoteResponse> Post(string path, string content) => SendAsync(path, "POST", content);
    public Task<RemoteResponse> Put(string path, string content) => SendAsync(path, "PUT", content);

    public Task<RemoteResponse> SendAsync(string resourceUrl, string httpMethod, string? data) =>
        SendAsyncDirect(server.ServerUrl + resourceUrl, httpMethod, data);

    public async Task<RemoteResponse> SendAsyncDirect(string absoluteUrl, string httpMethod, string? data)
    {
        if (string.IsNullOrEmpty(server.ServerUrl)) return new((long)NotFound, "Server url not set, check GameServerSettings");

        using var request = new WebRequest(httpMethod, absoluteUrl) { TimeoutSeconds = TimeoutSeconds };
        // The figure set files may be hosted anywhere, but only the game server may receive the token.
        var isServer = absoluteUrl.StartsWith(server.ServerUrl.TrimEnd('/') + '/', StringComparison.OrdinalIgnoreCase);
        if (isServer) request.SetHeader("Authorization", AuthTokenPrefix + await tokenProvider.GetToken());
        if (!string.IsNullOrEmpty(data))
        {
            request.Body = Encoding.UTF8.GetBytes(data);
            request.SetHeader("Content-Type", "application/json");
        }
        await request.Send();
        // Do not rely on the status code alone, because an incomplete response may still have a successful status.
        if (request.Result is not (WebResult.Success or WebResult.ProtocolError)) return new(0, request.Error ?? "");
        if (isServer && request.Code == (long)Unauthorized) tokenProvider.ResetToken();
        return new(request.Code, request.Text);
    }
}
