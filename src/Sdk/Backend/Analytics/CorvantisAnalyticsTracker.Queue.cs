using System.Diagnostics;
using System.Globalization;

namespace Corvantis.Analytics;

// The file behind the queue. It is read at the start, and written beside the frames.
public partial class CorvantisAnalyticsTracker
{
    const string FileName = "qrv_analytics_binary_queue", VersionPrefsKey = "QRVAnalytics_BinaryQueueVersion";
    const int BinaryQueueVersion = 8, SlowMilliseconds = 100;

    /// <summary>There is one file, whichever tracker uses it. Null after a failure: from then on events live in memory only.</summary>
    static volatile BinaryQueue? binaryQueue;

    readonly HashSet<string> reportOncePerSession = [];

    static CorvantisAnalyticsTracker() => Statics.OnReset(static () =>
    {
        CloseFile();
        binaryQueue = null;
    });

    void LoadQueue()
    {
        App.Quitting += CloseFile;
        Prefs.SetInt(VersionPrefsKey, BinaryQueueVersion);
        var queue = CreateQueue();
        try
        {
            var start = Stopwatch.GetTimestamp();
            queue.Initialize();
            queue.ForEach(reader => events.Enqueue(Restore(Stat.Deserialize(reader))));
            var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            Logger.LogVerbose($"{Tag} Loaded {events.Count} events to queue");
            LogSaveQueueWarning("BinaryQueueLoaded", new()
            {
                ["time"] = time.ToString(CultureInfo.InvariantCulture),
                ["count"] = $"{events.Count}",
                ["debug_data"] = queue.InitialDebugData,
            });
        }
        catch (Exception e)
        {
            Log.Warning($"The events that were kept for the game server cannot be read and are lost: {e.Message}");
            events.Clear();
            LogFileFailure("Analytics_LoadQueue_Exception", Describe(e, queue));
            Log.Guard(queue.Delete);
            queue = CreateQueue();   // its file is made with the first event
        }
        binaryQueue = queue;
    }

    /// <summary>
    /// The program may have been killed before it had saved the count, and a power cut may have left half an event: an empty one takes the
    /// place of that, for no server could read it, nor what comes with it.
    /// </summary>
    Stat Restore(Stat stat)
    {
        if (stat.ReadId() is not { } id) return new();
        eventCounter = Math.Max(eventCounter, id);
        return stat;
    }

    static BinaryQueue CreateQueue() => new(
        SDK.RemoteConfig.GetBoolWithExplicitDefaultValue("analytics_binary_queue_force_flush", true),
        Path.Combine(Folders.Files, FileName));

    /// <summary>Changes the file a moment later. One that fails is given up: its events are still sent while the program runs.</summary>
    void SaveQueue(Action<BinaryQueue> action) => DiskQueue.Add(() =>
    {
        if (binaryQueue is not { } queue) return;
        var start = Stopwatch.GetTimestamp();
        try
        {
            queue.Initialize();
            action(queue);
        }
        catch (Exception e)
        {
            binaryQueue = null;
            var description = Describe(e, queue);
            MainThread.Post(() => LogFileFailure("Analytics_SaveQueue_Exception", description));
            queue.Delete();
        }
        var time = (long)Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        if (time > SlowMilliseconds || Logger.LogLevel >= LogLevel.Verbose) MainThread.Post(() => ReportTime(time));
    });

    void ReportTime(long milliseconds)
    {
        Logger.LogVerbose($"{Tag} Saving {events.Count} event queue took {milliseconds} ms");
        if (milliseconds > SlowMilliseconds)
            LogSaveQueueWarning("Analytics_SaveQueue_TooMuchTime", new() { ["ms"] = $"{milliseconds}", ["event_count"] = events.Count });
    }

    static Dictionary<string, object?> Describe(Exception e, BinaryQueue queue) => new()
    {
        ["exception"] = e.GetType().FullName,
        ["exception_message"] = e.Message,
        ["stack_trace"] = e.StackTrace,
        ["debug_data"] = queue.GetDebugData(),
        ["debug_data_dequeue"] = queue.DequeueDebugData,
        ["debug_data_init"] = queue.InitialDebugData,
        ["bq_version"] = $"{BinaryQueueVersion}",
    };

    void LogFileFailure(string name, Dictionary<string, object?> description)
    {
        description["event_count"] = $"{events.Count}";
        LogSaveQueueWarning(name, description);
    }

    /// <summary>Tells the server of the queue itself, each kind once in a run.</summary>
    void LogSaveQueueWarning(string name, Dictionary<string, object?> payload)
    {
        if (reportOncePerSession.Add(name))
            events.Enqueue(
                new() { Name = name, Payload = payload, CreatedAt = RoundTrip(Time.Utc), AppVersion = App.Version, WarningEvent = true });
    }

    static void CloseFile()
    {
        DiskQueue.Finish();
        binaryQueue?.Dispose();
    }
}
