namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// Sends requests with the designer's token. Paths are relative to the game server's URL. Does not throw if the server responds with an
/// error status.
/// </summary>
public interface IHttpClient
{
    Task<RemoteResponse> Get(string path);
    Task<RemoteResponse> Post(string path, string content);
    Task<RemoteResponse> Put(string path, string content);
    Task<RemoteResponse> SendAsync(string resourceUrl, string httpMethod, string? data);
    Task<RemoteResponse> SendAsyncDirect(string absoluteUrl, string httpMethod, string? data);
}
