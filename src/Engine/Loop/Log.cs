namespace Zorvane.Engine;

/// <summary>Accepts log lines from any thread and passes them to the subscribers on the main thread.</summary>
public static class Log
{
    /// <summary>
    /// A log line. The depth of a reply is one more than that of the line it replies to; for all other lines it is 0.
    /// </summary>
    readonly record struct Line(string Text, string Stack, LogType Type, int Depth);

    const int MaxReplyDepth = 4;

    static readonly Queue<Line> replies = [];
    static readonly Dictionary<string, string> crashFacts = [];
    static bool isDelivering;
    static int currentDepth;

    static Log() => Statics.OnReset(static () =>
    {
        Received = null;
        replies.Clear();
        lock (crashFacts) crashFacts.Clear();
    });

    /// <summary>
    /// Raised when a line has been logged, with its text, its stack trace (which may be empty) and its type.
    /// </summary>
    public static event Action<string, string, LogType>? Received;

    /// <summary>Where to print a copy of the lines that subscribers receive, or null for no copy.</summary>
    public static TextWriter? Echo { get; set; } = Console.Error;

    /// <summary>The key/value pairs that are printed with a fatal error.</summary>
    public static IReadOnlyDictionary<string, string> CrashFacts
    {
        get
        {
            lock (crashFacts) return new Dictionary<string, string>(crashFacts);
        }
    }

    public static void Info(string text) => Write(text, "", LogType.Log);
    public static void Warning(string text) => Write(text, "", LogType.Warning);
    public static void Error(string text) => Write(text, Environment.StackTrace, LogType.Error);
    public static void Assert(string text) => Write(text, Environment.StackTrace, LogType.Assert);

    public static void Exception(Exception e)
    {
        var text = $"{e.GetType().Name}: {e.Message}";
        var stack = e.InnerException is null ? e.StackTrace ?? "" : e.ToString();
        Write(text, stack, LogType.Exception);
    }

    /// <summary>Runs an action. If it throws, logs the exception and returns false.</summary>
    /// <remarks>
    /// In code that runs every frame, use a try block if the action needs local variables or <c>this</c>, because a
    /// delegate would be allocated each time.
    /// </remarks>
    public static bool Guard(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception e)
        {
            Exception(e);
            return false;
        }
    }

    /// <summary>
    /// Calls all subscribers of an event. If one throws, the exception is logged and the others are still called.
    /// </summary>
    public static void GuardEach(Action? subscribers)
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(subscribers)) Guard(subscriber);
    }

    /// <inheritdoc cref="GuardEach(Action?)"/>
    public static void GuardEach<T>(Action<T>? subscribers, T value)
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(subscribers)) Guard(() => subscriber(value));
    }

    /// <summary>Attaches a key/value pair that is printed with a fatal error.</summary>
    public static void SetCrashFact(string key, string value)
    {
        lock (crashFacts) crashFacts[key] = value;
    }

    static void Write(string text, string stack, LogType type)
    {
        if (!MainThread.IsCurrent)
        {
            MainThread.Post(() => Write(text, stack, type));
            return;
        }

        if (!isDelivering) Deliver(new(text, stack, type, Depth: 0));
        else if (currentDepth < MaxReplyDepth) replies.Enqueue(new(text, stack, type, currentDepth + 1));
        else Print(new(text, stack, type, currentDepth), Console.Error);
    }

    /// <summary>
    /// Passes a line to the subscribers, and then the lines that they have logged in reply, up to
    /// <see cref="MaxReplyDepth"/> levels.
    /// </summary>
    static void Deliver(Line line)
    {
        isDelivering = true;
        do
        {
            currentDepth = line.Depth;
            Print(line, Echo);
            foreach (var subscriber in Delegate.EnumerateInvocationList(Received))
            {
                try { subscriber(line.Text, line.Stack, line.Type); }
                catch (Exception e) { Exception(e); }
            }
        }
        while (replies.TryDequeue(out line));
        isDelivering = false;
    }

    static void Print(Line line, TextWriter? to)
    {
        if (to is null) return;
        try
        {
            to.WriteLine(line.Type is LogType.Log ? line.Text : $"{line.Type}: {line.Text}");
            if (line.Type is LogType.Exception) to.WriteLine(line.Stack);
        }
        catch (IOException) { }   // for example because the terminal was closed; the game keeps running
    }
}
