using System.Net;
using Zorvane.Engine;

namespace Zorvane.Server;

/// <summary>Simulates common failures between a game and its server.</summary>
public static class Faults
{
    public static RequestInterceptor NoResponse { get; } = static async (request, cancel) =>
    {
        UnansweredRequests.Mark(request);
        await Task.Delay(Timeout.Infinite, cancel);
        return null;
    };

    public static RequestInterceptor Unreachable { get; } =
        static (_, _) => throw new HttpRequestException("The server cannot be reached");

    public static RequestInterceptor Malformed { get; } = RespondWith("<html>Welcome!</html>");

    /// <summary>Responds with this text instead of calling the server.</summary>
    public static RequestInterceptor RespondWith(string body) => (_, _) => Answer(HttpStatusCode.OK, body);

    /// <summary>Rejects the request with this error code.</summary>
    public static RequestInterceptor Refuse(int code) => (_, _) =>
        Answer(HttpStatusCode.UnprocessableEntity, $$"""{"code":{{code}},"message":"Refused on purpose"}""");

    public static RequestInterceptor Status(int status) => (_, _) => Answer((HttpStatusCode)status, "");

    public static RequestInterceptor Delay(TimeSpan by) => async (_, cancel) =>
    {
        await Task.Delay(by, cancel);
        return null;
    };

    /// <summary>Applies the fault only to requests whose path ends with this text.</summary>
    public static RequestInterceptor ForPath(string path, RequestInterceptor fault) => (request, cancel) =>
        request.RequestUri!.AbsolutePath.EndsWith(path, StringComparison.Ordinal)
            ? fault(request, cancel)
            : Task.FromResult<HttpResponseMessage?>(null);

    static Task<HttpResponseMessage?> Answer(HttpStatusCode status, string body) =>
        Task.FromResult<HttpResponseMessage?>(new(status) { Content = new StringContent(body) });
}
