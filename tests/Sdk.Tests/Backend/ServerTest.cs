using System.Collections.Concurrent;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>A test of those who talk to the game server, with the real one behind a gate and no game in front.</summary>
public abstract class ServerTest : GameTest
{
    readonly ConcurrentQueue<(string Path, JObject Body)> requests = [];
    int running;

    protected ServerTest() => Connect();

    protected static GameServer Client => SDK.GameServer;

    /// <summary>Starts the SDK alone; the server is asked from the next frame on.</summary>
    protected void Connect(Action<GameServerConfig>? configure = null)
    {
        WebRequest.Handler = new Listener(Program.Gate, this);
        var config = new GameServerConfig();
        config.UseServer(LocalServer.BoxAddress);
        configure?.Invoke(config);
        SDK.Settings.DebugLogsEnabled = true;
        GameResources.Register();
        Resources.Register("AppsFlyerConfig", static () => new AttributionConfig());
        Resources.Register("OneSignalConfig", static () => new PushServiceConfig { askPermissionOnStart = false });
        SDK.InApps = new DisabledInApps();
        AdManager.ProviderOverride = "dummy";   // asks for no adverts, which the events would tell of
        SDK.Init(config);
    }

    /// <summary>Kills the program and starts it again.</summary>
    protected void Reconnect()
    {
        Restart();
        Connect();
    }

    /// <summary>Lets time pass in large frames, for there is nothing to see, but never faster than the server and the disk.</summary>
    protected void Wait(double seconds)
    {
        const double step = 0.1;
        for (var left = seconds; left > 0; left -= step)
        {
            SpinWait.SpinUntil(() => Volatile.Read(ref running) == 0);
            DiskQueue.Finish();
            Host.Frame(Math.Min(left, step));
        }
    }

    /// <summary>What has left the program since the last look to paths that contain this text, whether it was answered or not.</summary>
    protected List<(string Path, JObject Body)> TakeRequests(string to)
    {
        List<(string Path, JObject Body)> taken = [];
        while (requests.TryDequeue(out var request))
            if (request.Path.Contains(to)) taken.Add(request);
        return taken;
    }

    sealed class Listener(HttpMessageHandler server, ServerTest test) : DelegatingHandler(server)
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            Interlocked.Increment(ref test.running);
            try
            {
                var path = request.RequestUri!.AbsolutePath.Replace("/api/v4", "");
                if (request.Content is { } body) test.requests.Enqueue((path, JObject.Parse(await body.ReadAsStringAsync(cancel))));
                return await base.SendAsync(request, cancel);
            }
            finally { Interlocked.Decrement(ref test.running); }
        }
    }
}
