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
            if (context.Request.ContentLength64 > MaxBodySize || context.Request.Headers["Transfer-Encoding"] is not null)
            {
                context.Response.StatusCode = (int)HttpStatusCode.RequestEntityTooLarge;
                context.Response.Close();
                return;
            }
            var body = new MemoryStream();
            await context.Request.InputStream.CopyToAsync(body);
            Report.Request(number, context.Request.Url!.AbsolutePath, Encoding.UTF8.GetString(body.ToArray()));
            // Clients may use different host names, but the server only recognises one address.
            var asked = new UriBuilder(address) { Path = context.Request.Url.AbsolutePath, Query = context.Request.Url.Query }.Uri;
            using var request = new HttpRequestMessage(new(context.Request.HttpMethod), asked)
            {
                Content = new ByteArrayContent(body.ToArray()),
            };
            request.Headers.TryAddWithoutValidation("Authorization", context.Request.Headers["Authorization"]);
            using var answer = await server.SendAsync(request, default);
            context.Response.StatusCode = (int)answer.StatusCode;
            context.Response.ContentType = answer.Content.Headers.ContentType?.ToString();
            var content = await answer.Content.ReadAsByteArrayAsync();
            Report.Answer(number, (int)answer.StatusCode, Encoding.UTF8.GetString(content));
            context.Response.ContentLength64 = content.Length;
            await context.Response.OutputStream.WriteAsync(content);
            context.Response.Close();
        }
        catch (Exception e)   // one lost client must not affect the others
        {
            Console.WriteLine($"Request {number} failed: {e.Message}");
            context.Response.Abort();
        }
    }
}
