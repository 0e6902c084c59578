namespace Zorvane.Scripts.DebugTools;

/// <summary>Tells the gestures that a finger draws.</summary>
public interface IDebugGesturesDetector
{
    event Action<string>? GestureSymbolDetected;
}

/// <summary>Stands in for the detector: it finds no gesture.</summary>
public sealed class DebugGesturesDetector : IDebugGesturesDetector
{
    public event Action<string>? GestureSymbolDetected { add { } remove { } }
}
