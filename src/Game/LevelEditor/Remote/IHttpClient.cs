namespace Zorvane.Scripts.LevelEditor;

/// <summary>Talks to the game server in a designer's name. Paths follow the server's address; no status code is a failure here.</summary>
public interface IHttpClient
{
    Task<RemoteResponse> Get(string path);
    Task<RemoteResponse> Post(string path, string content);
    Task<RemoteResponse> Put(string path, string content);
    Task<RemoteResponse> SendAsync(string resourceUrl, string httpMethod, string? data);
    Task<RemoteResponse> SendAsyncDirect(string absoluteUrl, string httpMethod, string? data);
}
