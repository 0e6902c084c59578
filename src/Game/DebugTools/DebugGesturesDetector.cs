namespace Zorvane.Scripts.DebugTools;

/// <summary>Stands in for the detector: it finds no gesture.</summary>
public sealed class DebugGesturesDetector : IDebugGesturesDetector
{
    public event Action<string>? GestureSymbolDetected { add { } remove { } }
}
