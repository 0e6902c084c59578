/*
 * Reports drawn shortcuts by name. Nothing is detected until OnDebugModeEnabled runs; it creates a
 * scene object with the library's detector, registers the symbols and passes that detector's
 * events on through GestureSymbolDetected.
 */
namespace Zorvane.Scripts.DebugGestures;

/// <summary>Detects testers' gestures once debug mode is enabled.</summary>
public sealed class DebugGesturesDetector : IDebugGesturesDetector, IDebugModeStatusHandler
{
    /// <summary>
    /// The next-language gesture traces a Z, and the previous-language one traces the same Z back
    /// from its end.
    /// </summary>
    static readonly DebugGestureSymbol[] symbols =
    [
        new("SetNextLanguage", GestureDirection.Right, GestureDirection.DownLeft, GestureDirection.Right),
        new("SetPrevLanguage", GestureDirection.Left, GestureDirection.UpRight, GestureDirection.Left),
        new("CloseScreen", GestureDirection.Down, GestureDirection.Up, GestureDirection.Down),
        new("OpenDebugPopup", GestureDirection.UpRight, GestureDirection.Down),
        new(
            "SpawnNewFigures",
            GestureDirection.Right, GestureDirection.Left, GestureDirection.Right, GestureDirection.Left),
    ];

    public event Action<string>? GestureSymbolDetected;

    public void OnDebugModeEnabled()
    {
        var detector = SceneObject.Create(nameof(DebugGestures)).Add<Corvantis.DebugGesturesDetector>();
        detector.DetectGestures = true;
        foreach (var symbol in symbols) detector.AddGestureSymbol(symbol);
        // The lambda reads the event when a gesture arrives, so handlers may also subscribe after
        // debug mode was enabled.
        detector.GestureSymbolDetected += name => GestureSymbolDetected.SafeInvoke(name);
    }
}
