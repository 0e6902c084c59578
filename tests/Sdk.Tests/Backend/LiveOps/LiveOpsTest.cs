using System.Collections.Concurrent;
using Corvantis.LiveOps;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Zorvane.Server;
using Client = Corvantis.LiveOps.LiveOps;

namespace Zorvane.Game.Tests;

/// <summary>Base class for tests of the live-ops client against the built-in server, without the game.</summary>
public abstract class LiveOpsTest : GameTest
{
    readonly ConcurrentQueue<(Exchange Exchange, double At)> exchanges = [];

    protected LiveOpsTest()
    {
        Program.Proxy.RequestCompleted += exchange => exchanges.Enqueue((exchange, Time.RealExact));
        Client = Create();
    }

    protected Client Client { get; private set; }

    /// <summary>Simulates that the program is killed and started again with the same files.</summary>
    protected void RestartClient()
    {
        Restart();
        exchanges.Clear();
        Client = Create();
    }

    protected Task Init(double seconds = 0.1)
    {
        var initialized = Client.Init("install-1");
        Host.Run(seconds);
        return initialized;
    }

    protected void StopFailing() => Program.Proxy.Interceptor = null;
    protected void Fail(string path, RequestInterceptor fault) =>
        Program.Proxy.Interceptor = Faults.ForPath(path, fault);
    protected void Answer(string path, string body) => Fail(path, Faults.RespondWith(body));

    /// <summary>Returns the bodies of the answered requests whose path ends with this text, oldest first.</summary>
    protected JObject[] RequestsTo(string path) =>
        [.. ExchangesWith(path).Select(static e => Parse(e.Exchange.Body))];

    /// <summary>
    /// Returns when requests whose path ends with this text were answered, in whole seconds since the program started.
    /// </summary>
    protected int[] TimesOf(string path) =>
        [.. ExchangesWith(path).Select(static e => (int)Math.Round(e.At))];

    /// <summary>Returns the keys of the attributes or triggers in a request.</summary>
    protected static string[] Keys(JToken request, string member) =>
        [.. request[member]!.Select(static entry => (string)entry["key"]!)];

    IEnumerable<(Exchange Exchange, double At)> ExchangesWith(string path) =>
        exchanges.Where(e => e.Exchange.Path.EndsWith(path, StringComparison.Ordinal));

    static JObject Parse(string body)
    {
        var settings = new JsonSerializerSettings { DateParseHandling = DateParseHandling.None };
        return JsonConvert.DeserializeObject<JObject>(body, settings)!;
    }

    Client Create()
    {
        WebRequest.Handler = Program.Proxy;
        var config = new LiveOpsConfig();
        config.UseServer(Server.LocalServer.InProcessAddress);
        return new(config);
    }
}
