using System.Net;

namespace Zorvane.Server;

/// <summary>
/// Responds to a request in place of the server, or returns null to pass the request on to it. See <see cref="Faults"/>
/// for common failures.
/// </summary>
public delegate Task<HttpResponseMessage?> RequestInterceptor(HttpRequestMessage request, CancellationToken cancel);

/// <summary>A request and its response.</summary>
public sealed record Exchange(string Path, string Body, HttpStatusCode Status, string Answer);

/// <summary>A proxy in front of the server that reports all answered requests and can simulate failures.</summary>
public sealed class ServerProxy(HttpMessageHandler server) : DelegatingHandler(server)
{
    volatile RequestInterceptor? interceptor;

    /// <summary>Raised after each response, on any thread.</summary>
    public event Action<Exchange>? RequestCompleted;

    public RequestInterceptor? Interceptor
    {
        get => interceptor;
        set => interceptor = value;
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var body = request.Content is null ? "" : await request.Content.ReadAsStringAsync(cancel);

        var answer = interceptor is { } intercept ? await intercept(request, cancel) : null;
        answer ??= await base.SendAsync(request, cancel);

        if (RequestCompleted is { } completed)
        {
            var answerBody = await answer.Content.ReadAsStringAsync(cancel);
            completed(new(request.RequestUri!.AbsolutePath, body, answer.StatusCode, answerBody));
        }
        return answer;
    }
}
