/*
 * Runs a local HTTP listener for tests of network code. The constructor finds a port and starts a
 * loop that accepts requests and hands each one to the test's delegate on the thread pool. That
 * delegate must complete the response, for which Send is a shortcut. Dispose closes the listener,
 * which also ends the loop.
 */
using System.Net;
using System.Net.Sockets;

namespace Zorvane.Engine.Tests;

/// <summary>A real HTTP server on this machine whose responses are defined by the test.</summary>
public sealed class TestServer : IDisposable
{
    readonly HttpListener listener;

    public TestServer(Action<HttpListenerContext> answer)
    {
        (listener, Url) = Listen();
        // Not awaited: the method returns at its first wait for a request, and the loop goes on in
        // the background.
        _ = Serve(answer);
    }

    public string Url { get; }
    public int RequestCount { get; private set; }

    public static void Send(HttpListenerContext context, ReadOnlySpan<byte> body, int code = 200)
    {
        context.Response.StatusCode = code;
        // Must be set before the body is written, because the headers are sent with its first
        // bytes.
        context.Response.ContentLength64 = body.Length;
        context.Response.OutputStream.Write(body);
        context.Response.Close();
    }

    public void Dispose() => listener.Close();

    async Task Serve(Action<HttpListenerContext> answer)
    {
        while (listener.IsListening)
        {
            HttpListenerContext context;
            // Closing the listener makes a pending wait throw, which is the normal way out of the
            // loop.
            try { context = await listener.GetContextAsync().ConfigureAwait(false); }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { return; }

            // Counted before the answer starts, so the delegate already sees its own request
            // included.
            RequestCount++;
            // A slow answer does not hold up the next request, so delegates may run at the same
            // time.
            _ = Task.Run(() => Answer(context, answer));
        }
    }

    /// <summary>
    /// Answers a request. Ignores network errors, which could otherwise be logged later, during another test.
    /// </summary>
    static void Answer(HttpListenerContext context, Action<HttpListenerContext> answer)
    {
        try
        {
            answer(context);
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or IOException)
        {
            // The connection is closed.
        }
    }

    static (HttpListener, string Url) Listen()
    {
        while (true)
        {
            var url = $"http://127.0.0.1:{FreePort()}";
            var listener = new HttpListener { Prefixes = { url + "/" } };
            try
            {
                listener.Start();
                return (listener, url);
            }
            catch (HttpListenerException) { }   // another program took the port first
        }
    }

    static int FreePort()
    {
        // Port 0 lets the system choose. The port is released on return, so the caller has to cope
        // with losing it.
        using var socket = new TcpListener(IPAddress.Loopback, 0);
        socket.Start();
        return ((IPEndPoint)socket.LocalEndpoint).Port;
    }
}
