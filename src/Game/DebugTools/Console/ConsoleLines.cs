/*
 * Keeps a bounded log history next to a filtered view of it. Add files each entry under a kind and
 * drops the oldest line once the history is full, while Show hides or reveals a kind and rebuilds
 * the view from the history. Hidden lines stay in the history, so they reappear when their kind is
 * shown again.
 */
namespace Zorvane.Scripts.DebugTools;

public enum ConsoleLineKind { Info, Warning, Error }

public sealed record ConsoleLine(ConsoleLineKind Kind, string Text, string Stack);

/// <summary>The last lines of the log, and which kinds of them are looked at.</summary>
public sealed class ConsoleLines
{
    public const int Most = 500;

    readonly Queue<ConsoleLine> lines = [];
    readonly List<ConsoleLine> shown = [];
    readonly HashSet<ConsoleLineKind> hidden = [];

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<ConsoleLine> Shown => shown;

    public void Add(string text, string stack, LogType type)
    {
        // The view keeps the history's order, so a dropped line of a shown kind is the view's
        // first. With 500 lines held, the next one replaces the oldest.
        if (lines.Count == Most && lines.Dequeue() is var oldest && IsShown(oldest.Kind)) shown.RemoveAt(0);
        var line = new ConsoleLine(KindOf(type), text, stack);
        lines.Enqueue(line);
        if (IsShown(line.Kind)) shown.Add(line);
    }

    public void Clear()
    {
        lines.Clear();
        shown.Clear();
    }

    public int Count(ConsoleLineKind kind) => lines.Count(line => line.Kind == kind);

    public bool IsShown(ConsoleLineKind kind) => !hidden.Contains(kind);

    public void Show(ConsoleLineKind kind, bool on)
    {
        if (on) hidden.Remove(kind);
        else hidden.Add(kind);
        shown.Clear();
        shown.AddRange(lines.Where(line => IsShown(line.Kind)));
    }

    static ConsoleLineKind KindOf(LogType type) => type switch
    {
        LogType.Log => ConsoleLineKind.Info,
        LogType.Warning => ConsoleLineKind.Warning,
        _ => ConsoleLineKind.Error,
    };
}
