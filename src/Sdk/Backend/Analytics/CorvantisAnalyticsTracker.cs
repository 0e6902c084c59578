using System.Globalization;
using Newtonsoft.Json;

namespace Corvantis.Analytics;

/// <summary>
/// Sends events to the game server in batches, in the order they were logged. Unsent events are also kept in a file for
/// the next launch.
/// </summary>
public partial class CorvantisAnalyticsTracker : AnalyticsTracker
{
    const string Tag = "[QRVSDK][Analytics]";
    const string EventCounterPrefsKey = "QRV_Analytics_EventCounter";
    const int MaxBatchSize = 50;
    const int RetryDelay = 30_000;

    readonly Queue<Stat> events = [];

    int eventCounter;
    /// <summary>Whether a task is already sending the queued events, or waiting to do so.</summary>
    bool sendLoopIsActive;

    /// <summary>
    /// Whether there is nothing worth sending: either no events, or only a single one about the queue itself.
    /// </summary>
    bool QueueIsEmpty => events.Count == 0 || (events.Count == 1 && events.Peek().WarningEvent);

    public override void Init()
    {
        eventCounter = Prefs.GetInt(EventCounterPrefsKey);
        LoadQueue();
        if (!QueueIsEmpty) TaskExtensions.RunTask(SendStored);
    }

    protected override void LogEventImplementation(Event e, DateTime? timestamp)
    {
        var stat = new Stat
        {
            Id = IncrementEventCounter(),
            Name = e.Name,
            GameType = e.GameType,
            ScreenName = e.ScreenName,
            ArgumentType = e.ArgumentType,
            ArgumentValue = e.ArgumentValue,
            Subgame = e.Subgame,
            Payload = e.PayloadObject?.ToObjDictionary() ?? e.PayloadString.ToObjDictionary(),
            CreatedAt = RoundTrip(timestamp ?? Time.Utc),
            AppVersion = App.Version,
            Offline = Device.Network == Zorvane.Engine.Network.None,
            SessionNumber = AnalyticsSessionHelper.SessionNumber,
        };
        TaskExtensions.RunTask(() => EnqueueStat(stat));

        if (Logger.LogLevel >= LogLevel.Info)
        {
            Logger.Log(
                $"{Tag} Event \"{e.Name}\" (\"{e.ArgumentType}\", \"{e.ArgumentValue}\") offline: {stat.Offline}\n"
                + $"{Tag} payload: {JSON.Serialize(stat.Payload)}");
        }
    }

    /// <summary>
    /// Posts a batch of events to the server. Throws an exception if the server does not accept them.
    /// </summary>
    protected virtual async Task Send(IReadOnlyList<Stat> batch)
    {
        var server = SDK.GameServer;
        var response = await server.HttpClient.SendAsync<GameServerEmptyResponse, GameServerErrorResponse>(
            $"/api/v{server.ApiLevel}/events/log",
            HttpMethod.Post,
            BuildRequest(batch, server.Token()),
            signed: false);
        if (!response.IsAccepted) throw new HttpRequestException("Failed to send events to server");
    }

    static string BuildRequest(IReadOnlyList<Stat> batch, string token)
    {
        var wifi = Device.Network == Zorvane.Engine.Network.Carrier ? "false" : "true";
        var records = string.Join(", ", batch.Select(static stat => stat.Json));
        return $$"""{ "wifi" : {{wifi}}, "token" : {{JsonConvert.ToString(token)}}, "events" : [{{records}}] }""";
    }

    int IncrementEventCounter()
    {
        eventCounter++;
        Prefs.SetInt(EventCounterPrefsKey, eventCounter);
        Prefs.SaveSoon();
        return eventCounter;
    }

    async Task EnqueueStat(Stat stat)
    {
        events.Enqueue(stat);
        var record = Stat.Serialize(stat);
        SaveQueue(queue => queue.Add(record));

        if (sendLoopIsActive || stat.Name == AnalyticEvents.AdImpressionBanner) return;

        sendLoopIsActive = true;
        var waited = await WaitForInitCallCompletion();
        await Time.Delay(Math.Max(BatchingDelay() - waited, 0));
        await SendLoop();
    }

    /// <summary>
    /// Sends events left over from previous launches. Waits for the init call only if there is no token yet.
    /// </summary>
    async Task SendStored()
    {
        sendLoopIsActive = true;
        await Time.NextFrame();   // the game server client is initialised after the analytics
        if (SDK.GameServer.Token() == "") await WaitForInitCallCompletion();
        await SendLoop();
    }

    static async Task<int> WaitForInitCallCompletion()
    {
        var start = Time.RealExact;
        await SDK.GameServer.InitCallTask;
        return (int)((Time.RealExact - start) * 1000);
    }

    /// <summary>
    /// Returns how many milliseconds to collect events before sending them. The default is shorter right after launch.
    /// </summary>
    static int BatchingDelay()
    {
        var config = SDK.RemoteConfig;
        var startupDuration = config.GetIntWithExplicitDefaultValue("analytics_batching_startup_duration", 20_000);
        var isStartingUp = Time.RealExact * 1000 < startupDuration;
        return isStartingUp
            ? config.GetIntWithExplicitDefaultValue("analytics_batching_delay_startup", 2_000)
            : config.GetIntWithExplicitDefaultValue("analytics_batching_delay", 15_000);
    }

    async Task SendLoop()
    {
        while (!QueueIsEmpty)
        {
            try
            {
                Stat[] batch = [.. events.Take(MaxBatchSize)];
                Logger.LogVerbose($"{Tag} Sending {batch.Length} events to server");
                await Send(batch);

                foreach (var _ in batch) events.Dequeue();
                var stored = batch.Count(static stat => !stat.WarningEvent);
                SaveQueue(queue => queue.Dequeue(stored));
            }
            catch (Exception e)
            {
                Logger.LogVerbose($"{Tag} {e.Message}, retrying in {RetryDelay / 1000} s");
                await Time.Delay(RetryDelay);
            }
        }
        sendLoopIsActive = false;
    }

    static string RoundTrip(DateTime time) => Time.ToUtc(time).ToString("O", CultureInfo.InvariantCulture);
}
