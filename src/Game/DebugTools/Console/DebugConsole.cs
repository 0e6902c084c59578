/*
 * Collects log entries while enabled and turns them into one text when it is needed. OnLogReceived
 * only queues a line and marks the text as outdated; OnFrame rebuilds it while the panel is open,
 * so a burst of entries costs one rebuild. Opening the panel or changing the filter goes through
 * ShowNewest, which also resets the scroll position.
 */
namespace Zorvane.Scripts.DebugTools;

/// <summary>Shows the latest log entries, newest first.</summary>
public sealed partial class DebugConsole : Component
{
    const int MaxLines = 500;
    const int MaxLineLength = 300;

    readonly record struct Line(DateTime Time, string Text, LogType Type);

    static readonly (string Name, Predicate<LogType> Shows)[] filters =
    [
        ("All", static _ => true),
        ("Warnings", static type => type is LogType.Warning),
        ("Errors", IsError),
    ];

    public SceneObject panel = null!;
    public Dropdown kind = null!;
    public TextLabel text = null!;
    public ScrollView scroll = null!;
    /// <summary>The icon of the handle, highlighted if errors have been logged while the panel was closed.</summary>
    public Image handleIcon = null!;

    readonly Queue<Line> lines = new(MaxLines);

    /// <summary>Whether lines have been logged since the text was last updated.</summary>
    bool isOutdated;

    protected override void OnEnabled() => Log.Received += OnLogReceived;
    protected override void OnDisabled() => Log.Received -= OnLogReceived;

    /// <summary>Updates the text at most once per frame.</summary>
    protected override void OnFrame()
    {
        if (isOutdated && panel.ActiveSelf) Show();
    }

    void OnLogReceived(string condition, string stack, LogType type)
    {
        // Entry 501 pushes out the first, so the queue never outgrows its initial capacity.
        if (lines.Count == MaxLines) lines.Dequeue();
        var shortened = condition.Length > MaxLineLength ? $"{condition[..MaxLineLength]}…" : condition;
        lines.Enqueue(new(Time.Local, shortened, type));
        isOutdated = true;

        if (IsError(type) && !panel.ActiveSelf) handleIcon.Color = Look.Coral;
    }

    void TogglePanel()
    {
        panel.SetActive(!panel.ActiveSelf);
        // Opening the panel counts as seeing the errors, so the highlight is removed.
        handleIcon.Color = Look.Ink;
        if (panel.ActiveSelf) ShowNewest();
    }

    /// <summary>Saves a screenshot without the console.</summary>
    void SaveScreenshot()
    {
        Object.SetActive(false);
        var path = "";
        try { path = DebugSaveScreenShot.CaptureScreenshot($"Zorvane {Time.Local:yyyy-MM-dd HH.mm.ss}"); }
        finally { Object.SetActive(true); }
        // Logged only after the console is active again, because OnDisabled unsubscribes it and
        // the entry would be missing from its list.
        Log.Info($"Saved a screenshot to {path}");
    }

    void ShowNewest()
    {
        Show();
        scroll.VerticalPosition = 1;
    }

    void Show()
    {
        isOutdated = false;
        var filter = filters[kind.Value];
        // The queue runs from oldest to newest, so it is reversed to put the newest line at the
        // top.
        var shown = lines.Reverse().Where(line => filter.Shows(line.Type));
        text.Text = string.Join('\n', shown.Select(Format));
    }

    static string Format(Line line)
    {
        // Plain entries get no prefix, while a warning reads "14:05:09  Warning: text".
        var prefix = line.Type == LogType.Log ? "" : $"{line.Type}: ";
        return $"{line.Time:HH:mm:ss}  {prefix}{line.Text}";
    }

    static bool IsError(LogType type) => type is LogType.Error or LogType.Assert or LogType.Exception;
}
