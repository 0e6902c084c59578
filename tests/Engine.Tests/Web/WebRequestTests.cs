/*
 * Runs WebRequest and WebForm against TestServer, whose handlers run in this process but on other
 * threads. Most tests describe the answer in a handler, pass the request to the inherited Send and
 * inspect the finished request. Tests about time, disposal and parallel requests call
 * request.Send() themselves and advance the host by frames, because results reach the request's
 * user on the main thread. Events and barriers keep handlers and test in step.
 */
using System.IO.Compression;
using System.Net;
using System.Text;

namespace Zorvane.Engine.Tests;

public sealed class WebRequestTests : HostTest
{
    /// <summary>
    /// Reads the stream to its end as UTF-8, so it can be called just once per request.
    /// </summary>
    static string Body(HttpListenerContext context) => new StreamReader(context.Request.InputStream).ReadToEnd();

    /// <summary>Starts a server that responds with a description of the request.</summary>
    static TestServer Echo(Func<HttpListenerContext, string> describe) =>
        new(context => TestServer.Send(context, Encoding.UTF8.GetBytes(describe(context))));

    /// <summary>
    /// The echoed text shows that %20 in the address, the extra colon in the header value and the
    /// two UTF-8 bytes of "ä" arrive unchanged.
    /// </summary>
    [Fact]
    public void Method_headers_and_body_are_sent_and_the_response_is_read()
    {
        using var server = Echo(static context => $"""
            {context.Request.HttpMethod} {context.Request.RawUrl}
            Content-Type: {context.Request.ContentType}
            Authorization: {context.Request.Headers["Authorization"]}

            {Body(context)}
            """);
        var request = new WebRequest("PUT", server.Url + "/a?b=c%20d") { Body = "{\"name\":\"ä\"}"u8.ToArray() };
        request.SetHeader("Content-Type", "application/json");
        request.SetHeader("Authorization", "Bearer: token");

        Send(request);

        Assert.Equal(WebResult.Success, request.Result);
        Assert.Equal(200, request.Code);
        Assert.Null(request.Error);
        Assert.Equal(1, request.Progress);
        Assert.Equal(request.Bytes.Length, request.BytesReceived);
        Assert.Equal(
            """
            PUT /a?b=c%20d
            Content-Type: application/json
            Authorization: Bearer: token

            {"name":"ä"}
            """,
            request.Text);
    }

    /// <summary>
    /// A line break ends a header in HTTP, so "b" would otherwise start a line of its own.
    /// </summary>
    [Fact]
    public void Line_breaks_in_a_header_are_removed()
    {
        using var server = Echo(static context => context.Request.Headers["X-Name"]!);
        var request = new WebRequest("GET", server.Url);
        request.SetHeader("X-Name", "a\r\nb");
        Assert.Equal("ab", Send(request).Text);
    }

    /// <summary>
    /// The body stays readable after an error status, and its own "code" of 2000 must not be
    /// mistaken for the status.
    /// </summary>
    [Theory]
    [InlineData(201, WebResult.Success)]
    [InlineData(400, WebResult.ProtocolError)]
    [InlineData(503, WebResult.ProtocolError)]
    public void Code_and_body_can_be_read_for_every_status(int code, WebResult result)
    {
        const string body = """{"code":2000}""";
        using var server = new TestServer(context => TestServer.Send(context, Encoding.UTF8.GetBytes(body), code));

        var request = Send(new WebRequest("GET", server.Url));

        Assert.Equal(result, request.Result);
        Assert.Equal(code, request.Code);
        Assert.Equal(body, request.Text);
    }

    /// <summary>
    /// Bad addresses, invalid methods and a refused connection end alike: no exception leaves the
    /// constructor or Send, the code stays 0 and Error holds a message.
    /// </summary>
    [Theory]
    [InlineData("GET", "")]
    [InlineData("GET", "no address")]
    [InlineData("GET", "/a/path")]
    [InlineData("GET", "file:///etc/passwd")]
    [InlineData("GET", "http://127.0.0.1:1/")]
    [InlineData("", "http://127.0.0.1:1/")]
    [InlineData("G E T", "http://127.0.0.1:1/")]
    public void Requests_that_cannot_be_sent_fail_with_a_connection_error(string method, string url)
    {
        var request = Send(new WebRequest(method, url));

        Assert.Equal(WebResult.ConnectionError, request.Result);
        Assert.Equal(0, request.Code);
        Assert.Equal("", request.Text);
        Assert.NotEmpty(request.Error!);
    }

    [Fact]
    public void Compressed_responses_are_not_decompressed()
    {
        var packed = new MemoryStream();
        // The inner using closes the gzip stream first, because it writes its last bytes when it
        // is disposed. ToArray still works on the closed MemoryStream.
        using (var gzip = new GZipStream(packed, CompressionMode.Compress)) gzip.Write("text"u8);
        using var server = new TestServer(context =>
        {
            context.Response.Headers["Content-Encoding"] = "gzip";
            TestServer.Send(context, packed.ToArray());
        });

        var request = Send(new WebRequest("GET", server.Url + "/file.gz"));

        Assert.Equal(packed.ToArray(), request.Bytes);
    }

    /// <summary>
    /// The target is a second server with its own address. The first one's Authorization header
    /// must arrive empty there, while an ordinary header such as X-App is passed on.
    /// </summary>
    [Fact]
    public void The_authorization_header_is_not_sent_to_redirect_targets()
    {
        using var other = Echo(static context => $"""
            Authorization: {context.Request.Headers["Authorization"]}
            X-App: {context.Request.Headers["X-App"]}
            """);
        using var server = new TestServer(context =>
        {
            context.Response.Redirect(other.Url + "/");
            context.Response.Close();
        });

        var request = new WebRequest("GET", server.Url);
        request.SetHeader("Authorization", "Bearer: token");
        request.SetHeader("X-App", "5");

        Send(request);

        Assert.Equal("Authorization: \nX-App: 5", request.Text);
    }

    /// <summary>
    /// Shows three requests side by side, because the host first waits for silent servers for seconds of real time.
    /// </summary>
    [Fact]
    public void Requests_fail_after_their_timeout_or_if_the_server_sends_nothing_for_a_minute()
    {
        var sendMore = new ManualResetEventSlim();   // never disposed, because the server may still use it
        using var server = new TestServer(context =>
        {
            // Returning without closing the response keeps the connection open, so the client goes
            // on waiting.
            if (context.Request.RawUrl == "/silent") return;

            // Four bytes are announced but at most three are sent, so neither request can finish.
            // Two of four give the progress of 0.5.
            context.Response.ContentLength64 = 4;
            context.Response.OutputStream.Write("ha"u8);
            context.Response.OutputStream.Flush();
            if (context.Request.RawUrl == "/stuck") return;

            sendMore.Wait();
            context.Response.OutputStream.Write("l"u8);
            context.Response.OutputStream.Flush();
        });
        // This request alone has a timeout of its own; the other two depend on the limit of a
        // minute without data.
        WebRequest limited = new("GET", server.Url + "/silent") { TimeoutSeconds = 10 };
        WebRequest stuck = new("GET", server.Url + "/stuck");
        WebRequest slow = new("GET", server.Url + "/slow");
        foreach (var request in (WebRequest[])[stuck, slow, limited]) _ = request.Send();

        Wait(seconds: 9);
        Assert.False(limited.IsDone);
        Assert.Equal(0.5f, stuck.Progress);
        Assert.Equal(2, stuck.BytesReceived);

        Wait(seconds: 1);   // 10 in total
        Assert.Equal(WebResult.ConnectionError, limited.Result);
        Assert.Equal(0, limited.Code);
        Assert.Contains("10 s", limited.Error);

        Wait(seconds: 48);   // 58 in total
        Assert.False(stuck.IsDone);

        sendMore.Set();
        // The third byte arrives in real time while the host's clock stands still at 58 s. At 70 s
        // "slow" has therefore been silent for 12 s, but "stuck" for 70 s.
        Assert.True(SpinWait.SpinUntil(() => slow.BytesReceived == 3, TimeSpan.FromSeconds(30)));
        Wait(seconds: 12);   // 70 in total
        Assert.Equal(WebResult.ConnectionError, stuck.Result);
        // The status had already arrived, so the code remains 200, but the two bytes received are
        // not offered as text.
        Assert.Equal(200, stuck.Code);
        Assert.Equal("", stuck.Text);
        Assert.False(slow.IsDone);

        void Wait(double seconds)
        {
            Host.Frame(seconds);
            Host.Frames(2);   // a timeout takes effect in the next frames
        }
    }

    [Fact]
    public void A_disposed_request_never_resumes_its_awaiter()
    {
        using var asked = new ManualResetEventSlim();
        var go = new ManualResetEventSlim();   // never disposed, because the server may still use it after the test
        using var server = new TestServer(context =>
        {
            asked.Set();
            go.Wait();
            TestServer.Send(context, "late"u8);
        });
        var request = new WebRequest("GET", server.Url);
        var called = false;

        // Use runs up to its await and returns, so the request is under way. The order that
        // follows is essential: the server must have the request before it is disposed, and may
        // answer only afterwards.
        Use();
        asked.Wait();
        request.Dispose();
        go.Set();
        // Waits until something has been posted to the main thread, so that the frames below
        // really have late work to handle.
        Assert.True(SpinWait.SpinUntil(static () => MainThread.HasPosted, TimeSpan.FromSeconds(30)));
        Host.Frames(5);

        Assert.False(called);
        Assert.Equal(0, request.BytesReceived);
        Assert.Empty(Logged);

        async void Use()
        {
            await request.Send();
            called = true;
        }
    }

    [Fact]
    public void Several_requests_run_in_parallel()
    {
        // Each handler blocks until three have arrived. Requests sent one after another would
        // never get past the first.
        using var all = new Barrier(3);
        using var server = new TestServer(context =>
        {
            all.SignalAndWait();
            TestServer.Send(context, "ok"u8);
        });
        WebRequest[] requests = [.. Enumerable.Range(0, 3).Select(i => new WebRequest("GET", $"{server.Url}/{i}"))];

        foreach (var request in requests) _ = request.Send();
        Host.Frames(2);

        Assert.All(requests, r => Assert.Equal("ok", r.Text));
    }

    /// <summary>
    /// A space becomes +, while &amp; and = inside a value become %26 and %3D. "ä" is escaped as
    /// its two UTF-8 bytes, and an empty value keeps its name and equals sign.
    /// </summary>
    [Fact]
    public void A_form_without_files_is_URL_encoded()
    {
        using var server = Echo(static context => $"{context.Request.ContentType}\n{Body(context)}");
        var form = new WebForm().Field("a b", "c&d=ä").Field("e", "");

        var sent = Send(WebRequest.Post(server.Url, form)).Text;

        Assert.Equal("application/x-www-form-urlencoded\na+b=c%26d%3D%C3%A4&e=", sent);
    }

    /// <summary>
    /// Parts follow the order of the calls on the form. The zero byte in the file survives, the
    /// quote in its name becomes %22, and the final boundary ends with two more hyphens.
    /// </summary>
    [Fact]
    public void A_form_with_files_is_sent_in_several_parts()
    {
        using var server = Echo(static context => $"{context.Request.ContentType}\n{Body(context)}");
        var form = new WebForm().Field("title", "ä").File("file", [65, 0, 66], "a\".txt").Field("last", "1");

        var sent = Send(WebRequest.Post(server.Url, form)).Text;

        const string type = "multipart/form-data; boundary=";
        Assert.StartsWith(type, sent);
        // The boundary is not known in advance, so it is read from the content type, which the
        // echo ends with the first line feed.
        var boundary = sent[type.Length..sent.IndexOf('\n')];
        Assert.Equal(
            $"{type}{boundary}\n" +
            $"--{boundary}\r\nContent-Disposition: form-data; name=\"title\"\r\n\r\nä\r\n" +
            $"--{boundary}\r\nContent-Disposition: form-data; name=\"file\"; filename=\"a%22.txt\"\r\n" +
            "Content-Type: application/octet-stream\r\n\r\nA\0B\r\n" +
            $"--{boundary}\r\nContent-Disposition: form-data; name=\"last\"\r\n\r\n1\r\n" +
            $"--{boundary}--\r\n",
            sent);
    }
}
