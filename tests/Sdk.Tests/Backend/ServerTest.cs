using System.Collections.Concurrent;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>Base class for tests of the SDK against the built-in server. Most of them do not start the game.</summary>
public abstract class ServerTest : GameTest
{
    readonly ConcurrentQueue<(string Path, JObject Body)> requests = [];
    int runningRequests;

    protected ServerTest() => Connect();

    protected static GameServer Client => SDK.GameServer;

    /// <summary>Starts only the SDK. It sends no requests before the next frame.</summary>
    protected void Connect(Action<GameServerConfig>? configure = null)
    {
        WebRequest.Handler = new Listener(Program.Proxy, this);
        var config = new GameServerConfig();
        config.UseServer(LocalServer.InProcessAddress);
        configure?.Invoke(config);

        SDK.Settings.DebugLogsEnabled = true;
        GameResources.Register();
        Resources.Register("AppsFlyerConfig", static () => new AttributionConfig());
        Resources.Register("OneSignalConfig", static () => new PushServiceConfig { askPermissionOnStart = false });
        SDK.InApps = new DisabledInApps();
        AdManager.ProviderOverride = "dummy";   // loads no ads, because these would log events
        SDK.Init(config);
    }

    /// <summary>Simulates that the program is killed and started again.</summary>
    protected void Reconnect()
    {
        Restart();
        Connect();
    }

    /// <summary>
    /// Advances time in large frames and lets pending requests and disk writes finish before each of them.
    /// </summary>
    protected void Wait(double seconds)
    {
        const double step = 0.1;
        for (var left = seconds; left > 0; left -= step)
        {
            SpinWait.SpinUntil(() => Volatile.Read(ref runningRequests) == 0);
            DiskQueue.Finish();
            Host.Frame(Math.Min(left, step));
        }
    }

    /// <summary>
    /// Returns the requests since the last call whose path contains the text, and discards all others. Requests without
    /// a body are not recorded.
    /// </summary>
    protected List<(string Path, JObject Body)> TakeRequests(string to)
    {
        List<(string Path, JObject Body)> taken = [];
        while (requests.TryDequeue(out var request))
        {
            if (request.Path.Contains(to)) taken.Add(request);
        }
        return taken;
    }

    sealed class Listener(HttpMessageHandler server, ServerTest test) : DelegatingHandler(server)
    {
        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request, CancellationToken cancel)
        {
            Interlocked.Increment(ref test.runningRequests);
            try
            {
                if (request.Content is { } content)
                {
                    var path = request.RequestUri!.AbsolutePath.Replace("/api/v4", "");
                    var body = await content.ReadAsStringAsync(cancel);
                    test.requests.Enqueue((path, JObject.Parse(body)));
                }
                return await base.SendAsync(request, cancel);
            }
            finally
            {
                Interlocked.Decrement(ref test.runningRequests);
            }
        }
    }
}
