namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// Sends requests, with the designer's token if they go to the game server. Paths are relative to its URL. Does not
/// throw if the server responds with an error status.
/// </summary>
public interface IHttpClient
{
    Task<RemoteResponse> Get(string path);
    Task<RemoteResponse> Post(string path, string content);
    Task<RemoteResponse> Put(string path, string content);
    Task<RemoteResponse> SendAsync(string resourceUrl, string httpMethod, string? data);
    Task<RemoteResponse> SendAsyncDirect(string absoluteUrl, string httpMethod, string? data);
}
