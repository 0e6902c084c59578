using System.Diagnostics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.DebugTools;

/// <summary>
/// Shows the frame rate at the top of the screen. The rate drops while nothing moves, because the game then runs fewer
/// frames.
/// </summary>
public sealed class PerformanceMonitor : Component
{
    const double UpdateInterval = 0.5;
    const float Megabyte = 1 << 20;

    public TextLabel text = null!;

    double lastReset;
    /// <summary>The number of frames since the last reset.</summary>
    int frames;
    /// <summary>The duration of the slowest of these frames, in seconds.</summary>
    float slowest;

    /// <summary>
    /// Whether to also show the slowest frame, the memory usage and the number of garbage collections.
    /// </summary>
    public bool IsDetailed
    {
        get;
        set
        {
            field = value;
            if (value) Object.SetActive(true);
            ResetCounters();
        }
    }

    /// <summary>Creates a monitor on the canvas, initially hidden.</summary>
    public static PerformanceMonitor Create()
    {
        var row = Box("Performance").Hidden().Pin(Align.Top).AsRow().Add(out PerformanceMonitor monitor);
        row.With(Text("", Small).Get(out monitor.text));
        monitor.text.OutlineColor = Paper;
        monitor.text.OutlineWidth = 10;

        row.SetParent(Scene.Find<Canvas>()!.Object);
        foreach (var graphic in monitor.GetAllInChildren<Graphic>(withInactive: true)) graphic.TakesHits = false;
        return monitor;
    }

    public void ToggleVisibility()
    {
        Object.SetActive(!Object.ActiveSelf);
        if (!Object.ActiveSelf) IsDetailed = false;
    }

    protected override void OnEnabled() => ResetCounters();

    protected override void OnFrame()
    {
        frames++;
        slowest = Math.Max(slowest, Time.UnscaledDelta);
        var elapsed = Time.RealExact - lastReset;
        if (elapsed < UpdateInterval) return;

        var rate = $"{frames / elapsed:0} fps";
        text.Text = IsDetailed ? $"{rate} · {GetDetails()}" : rate;
        ResetCounters();
    }

    void ResetCounters()
    {
        frames = 0;
        slowest = 0;
        lastReset = Time.RealExact;
    }

    string GetDetails()
    {
        using var process = Process.GetCurrentProcess();
        return $"slowest {slowest * 1000:0} ms · {process.WorkingSet64 / Megabyte:0} MB · "
            + $"objects {GC.GetTotalMemory(false) / Megabyte:0} MB · "
            + $"collections {GC.CollectionCount(0)} {GC.CollectionCount(1)} {GC.CollectionCount(2)}";
    }
}
