using System.Collections.Concurrent;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>A test of those who talk to the game server, with the real one behind a gate and no game in front.</summary>
public abstract class ServerTest : GameTest
{
    readonly ConcurrentQueue<(string Path, JObject Body)> requests = [];

    protected ServerTest() => Connect();

    protected static GameServer Client => SDK.GameServer;

    /// <summary>Starts the SDK alone; the server is asked from the next frame on.</summary>
    protected void Connect(Action<GameServerConfig>? configure = null)
    {
        WebRequest.Handler = new Listener(Program.Gate, requests);
        var config = new GameServerConfig();
        config.UseServer(LocalServer.BoxAddress);
        configure?.Invoke(config);
        SDK.Settings.DebugLogsEnabled = true;
        SDK.Init(config);
    }

    /// <summary>Kills the program and starts it again.</summary>
    protected void Reconnect(DateTimeOffset? at = null)
    {
        Restart(at);
        Connect();
    }

    /// <summary>Lets time pass in large frames, for there is nothing to see.</summary>
    protected void Wait(double seconds)
    {
        for (var left = seconds; left > 0; left -= 0.25) Host.Frame(Math.Min(left, 0.25));
    }

    /// <summary>What has left the program since the last look to paths that contain this text, whether it was answered or not.</summary>
    protected List<(string Path, JObject Body)> TakeRequests(string to)
    {
        List<(string Path, JObject Body)> taken = [];
        while (requests.TryDequeue(out var request))
            if (request.Path.Contains(to)) taken.Add(request);
        return taken;
    }

    sealed class Listener(HttpMessageHandler server, ConcurrentQueue<(string, JObject)> requests) : DelegatingHandler(server)
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            if (request.Content is { } body)
                requests.Enqueue((request.RequestUri!.AbsolutePath.Replace("/api/v4", ""), JObject.Parse(await body.ReadAsStringAsync(cancel))));
            return await base.SendAsync(request, cancel);
        }
    }
}
