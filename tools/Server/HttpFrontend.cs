using System.Net;
using System.Text;

namespace Zorvane.Server;

/// <summary>
/// Accepts HTTP requests from programs on this computer and forwards them to a server inside this process.
/// </summary>
sealed class HttpFrontend
{
    /// <summary>
    /// The maximum body size in bytes. It is limited because any web page open in a browser can send requests here.
    /// </summary>
    const int MaxBodySize = 16 << 20;

    readonly HttpListener listener = new();
    readonly HttpMessageInvoker server;
    readonly Uri address;
    int requests;

    public HttpFrontend(Uri address, HttpMessageHandler server)
    {
        this.address = address;
        this.server = new(server);
        listener.Prefixes.Add(address.AbsoluteUri);
        listener.Prefixes.Add($"http://localhost:{address.Port}/");
        listener.Start();
    }

    /// <summary>Accepts requests until the program ends.</summary>
    public async Task Serve()
    {
        while (true)
        {
            var context = await listener.GetContextAsync();
            _ = Task.Run(() => Answer(context));
        }
    }

    async Task Answer(HttpListenerContext context)
    {
        var number = Interlocked.Increment(ref requests);
        try
        {
            var hasUnknownLength = context.Request.Headers["Transfer-Encoding"] is not null;
            if (hasUnknownLength || context.Request.ContentLength64 > MaxBodySize)
            {
                context.Response.StatusCode = (int)HttpStatusCode.RequestEntityTooLarge;
                context.Response.Close();
                return;
            }

            using var request = await Read(context.Request, number);
            using var answer = await server.SendAsync(request, default);
            await Write(answer, context.Response, number);
        }
        catch (Exception e)   // one lost client must not affect the others
        {
            Console.WriteLine($"Request {number} failed: {e.Message}");
            context.Response.Abort();
        }
    }

    /// <summary>Reads a request and addresses it to the server inside this process.</summary>
    async Task<HttpRequestMessage> Read(HttpListenerRequest source, int number)
    {
        using var stream = new MemoryStream();
        await source.InputStream.CopyToAsync(stream);
        var body = stream.ToArray();

        var url = source.Url!;
        Report.Request(number, url.AbsolutePath, Encoding.UTF8.GetString(body));

        // Clients may use different host names, but the server only recognises one address.
        var target = new UriBuilder(address) { Path = url.AbsolutePath, Query = url.Query }.Uri;
        var request = new HttpRequestMessage(new(source.HttpMethod), target) { Content = new ByteArrayContent(body) };
        request.Headers.TryAddWithoutValidation("Authorization", source.Headers["Authorization"]);
        return request;
    }

    static async Task Write(HttpResponseMessage answer, HttpListenerResponse target, int number)
    {
        target.StatusCode = (int)answer.StatusCode;
        target.ContentType = answer.Content.Headers.ContentType?.ToString();

        var content = await answer.Content.ReadAsByteArrayAsync();
        Report.Answer(number, (int)answer.StatusCode, Encoding.UTF8.GetString(content));

        target.ContentLength64 = content.Length;
        await target.OutputStream.WriteAsync(content);
        target.Close();
    }
}
