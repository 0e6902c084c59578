/*
 * Lets a test talk to a LocalServer of its own through an HttpClient that uses the server as its
 * message handler, so no port is opened. The folder and the clock outlive Restart, which allows a
 * test to check what the server reads back from its files. Install comes before calls that need an
 * account, since it stores the token that TryCall adds to requests. The methods block until the
 * answer is there, and Dispose deletes the folder.
 */
using System.Net;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server.Tests;

/// <summary>A game client with a built-in server of its own, whose files and clock belong to the test.</summary>
public sealed class Client : IDisposable
{
    /// <summary>
    /// Answers what the server passes on with 410 Gone, so such a request stays off the network and
    /// can be recognised by its status.
    /// </summary>
    sealed class OtherHosts : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
            Task.FromResult(new HttpResponseMessage(HttpStatusCode.Gone));
    }

    public readonly string Folder = Directory.CreateTempSubdirectory("zorvane-server-").FullName;
    /// <summary>
    /// The server gets a function that reads this field, so a new value applies at once, without a
    /// restart.
    /// </summary>
    public DateTime Now = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    HttpClient http;

    public Client() => Restart();

    public LocalServer Server { get; private set; }
    public string Token { get; private set; } = "";

    /// <summary>Replaces the server with a new one that uses the same files.</summary>
    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(Server), nameof(http))]
    public void Restart()
    {
        // Disposing the HttpClient also disposes the old server, its handler, before a new one
        // uses the same folder. The field is still null when the constructor calls this.
        http?.Dispose();
        Server = new(Folder, () => Now, new OtherHosts());
        http = new(Server) { BaseAddress = LocalServer.InProcessAddress };
    }

    /// <summary>Registers an install and keeps the token from the response.</summary>
    public JObject Install(string installId = "install-1")
    {
        var answer = Call("install_init", new() { ["install_id"] = installId });
        Token = (string)answer["token"]!;
        return answer;
    }

    /// <summary>Calls the game server and asserts that the request succeeds.</summary>
    public JObject Call(string path, JObject? request = null)
    {
        var (status, answer) = TryCall(path, request);
        Assert.Equal(HttpStatusCode.OK, status);
        return answer;
    }

    public (HttpStatusCode Status, JObject Answer) TryCall(string path, JObject? request = null)
    {
        request ??= [];
        // A token given by the test is kept, even an empty one, because only a missing entry is
        // null. The caller's object is modified.
        request["token"] ??= Token;
        return Post("/api/v4/" + path, request.ToString());
    }

    /// <summary>Calls the live-ops service and asserts that the request succeeds.</summary>
    public JObject CallLiveOps(string path, JObject? request = null)
    {
        request ??= [];
        // Matches the default of Install, so the test has to register under that id.
        request["install_id"] = "install-1";
        var (status, answer) = Post("/api/v1/" + path, request.ToString());
        Assert.Equal(HttpStatusCode.OK, status);
        return answer;
    }

    public (HttpStatusCode Status, JObject Answer) Post(string path, string body)
    {
        using var answer = http.PostAsync(path, new StringContent(body)).Result;
        var text = answer.Content.ReadAsStringAsync().Result;
        // An empty body becomes an empty object, as the parser would fail on it.
        return (answer.StatusCode, text == "" ? [] : Parse(text));
    }

    /// <summary>Calls the API of the level editor.</summary>
    public (HttpStatusCode Status, JToken? Answer) CallEditor(
        HttpMethod method, string path, string authorization, string? body = null)
    {
        using var request = new HttpRequestMessage(method, "/api/internal/zorvane/4/levels_editor/" + path);
        // The usual check of header values would reject forms such as "Bearer: x" or an empty
        // text, which tests send on purpose.
        request.Headers.TryAddWithoutValidation("Authorization", authorization);
        if (body is not null) request.Content = new StringContent(body);

        using var answer = http.SendAsync(request).Result;
        var text = answer.Content.ReadAsStringAsync().Result;
        return (answer.StatusCode, text == "" ? null : JToken.Parse(text));
    }

    public (HttpStatusCode Status, string Text) Get(string url)
    {
        using var answer = http.GetAsync(url).Result;
        return (answer.StatusCode, answer.Content.ReadAsStringAsync().Result);
    }

    public void Dispose()
    {
        http.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    static JObject Parse(string text)
    {
        // By default the reader turns strings that look like dates into date values; this keeps
        // them as the server wrote them.
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        return JObject.Load(reader);
    }
}
