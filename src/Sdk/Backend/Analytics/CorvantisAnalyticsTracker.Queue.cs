using System.Diagnostics;
using System.Globalization;

namespace Corvantis.Analytics;

// Persists the queue of unsent events in a file, which is read at launch and written in the background.
public partial class CorvantisAnalyticsTracker
{
    const string FileName = "qrv_analytics_binary_queue";
    const string VersionPrefsKey = "QRVAnalytics_BinaryQueueVersion";
    const int BinaryQueueVersion = 8;
    const int SlowMilliseconds = 100;

    /// <summary>
    /// The queue file. Null before it is loaded and after it could not be opened or written; events are then kept in
    /// memory only.
    /// </summary>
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
            Log.Warning($"Failed to load the queued analytics events: {e.Message}");
            events.Clear();
            LogFileFailure("Analytics_LoadQueue_Exception", Describe(e, queue));
            if (queue.IsLocked) return;   // its events are sent after the next launch

            Log.Guard(queue.Delete);
            queue = CreateQueue();   // the file is created when the first event is saved
        }
        binaryQueue = queue;
    }

    /// <summary>
    /// Raises the event counter to the restored event's id, in case the game was killed before the counter was saved.
    /// If the event is damaged, returns an empty one instead, because broken JSON would prevent the server from parsing
    /// the whole batch.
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

    /// <summary>
    /// Updates the queue file in the background. If that fails, the file is deleted, and events are kept only in memory
    /// until they are sent.
    /// </summary>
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
        if (time > SlowMilliseconds || Logger.LogLevel >= LogLevel.Verbose) MainThread.Post(() => ReportSaveTime(time));
    });

    void ReportSaveTime(long milliseconds)
    {
        Logger.LogVerbose($"{Tag} Saving {events.Count} event queue took {milliseconds} ms");
        if (milliseconds > SlowMilliseconds)
        {
            LogSaveQueueWarning("Analytics_SaveQueue_TooMuchTime", new()
            {
                ["ms"] = $"{milliseconds}",
                ["event_count"] = events.Count,
            });
        }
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

    /// <summary>
    /// Enqueues an event about the queue itself, such as a failure. Each event name is used at most once per launch.
    /// </summary>
    void LogSaveQueueWarning(string name, Dictionary<string, object?> payload)
    {
        var isFirst = reportOncePerSession.Add(name);
        if (!isFirst) return;

        events.Enqueue(new()
        {
            Name = name,
            Payload = payload,
            CreatedAt = RoundTrip(Time.Utc),
            AppVersion = App.Version,
            WarningEvent = true,
        });
    }

    static void CloseFile()
    {
        DiskQueue.Finish();
        binaryQueue?.Dispose();
    }
}
