using System.Text;
using static System.Net.HttpStatusCode;

namespace Zorvane.Scripts.LevelEditor;

/// <inheritdoc cref="IHttpClient"/>
public sealed class LightweightClient(GameServerConfig server, ITokenProvider tokenProvider) : IHttpClient
{
    /// <summary>The server wants the colon.</summary>
    public const string AuthTokenPrefix = "Bearer: ";

    /// <summary>The editor is covered while it waits, with all that the designer has not saved.</summary>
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
        // The files of figures may lie anywhere, and only the server may know the token.
        var isServer = absoluteUrl.StartsWith(server.ServerUrl.TrimEnd('/') + '/', StringComparison.OrdinalIgnoreCase);
        if (isServer) request.SetHeader("Authorization", AuthTokenPrefix + await tokenProvider.GetToken());
        if (!string.IsNullOrEmpty(data))
        {
            request.Body = Encoding.UTF8.GetBytes(data);
            request.SetHeader("Content-Type", "application/json");
        }
        await request.Send();
        // An answer that broke off may have begun with a good status.
        if (request.Result is not (WebResult.Success or WebResult.ProtocolError)) return new(0, request.Error ?? "");
        if (isServer && request.Code == (long)Unauthorized) tokenProvider.ResetToken();
        return new(request.Code, request.Text);
    }
}
