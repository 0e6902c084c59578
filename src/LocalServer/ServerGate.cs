using System.Net;

namespace Zorvane.Server;

/// <summary>
/// Takes the place of a server; null lets the request through to it. <see cref="Faults"/> has the usual ways to fail.
/// </summary>
public delegate Task<HttpResponseMessage?> Interception(HttpRequestMessage request, CancellationToken cancel);

/// <summary>One request and what came of it.</summary>
public sealed record Exchange(string Path, string Body, HttpStatusCode Status, string Answer);

/// <summary>Stands in front of a server: tells what passes, and fails when it is told to.</summary>
public sealed class ServerGate(HttpMessageHandler server) : DelegatingHandler(server)
{
    volatile Interception? instead;

    /// <summary>Called on the thread of the request.</summary>
    public event Action<Exchange>? Passed;

    public Interception? Instead
    {
        get => instead;
        set => instead = value;
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var body = request.Content is { } content ? await content.ReadAsStringAsync(cancel) : "";
        var answer = (instead is { } intercept ? await intercept(request, cancel) : null) ?? await base.SendAsync(request, cancel);
        if (Passed is { } passed)
            passed(new(request.RequestUri!.AbsolutePath, body, answer.StatusCode, await answer.Content.ReadAsStringAsync(cancel)));
        return answer;
    }
}
