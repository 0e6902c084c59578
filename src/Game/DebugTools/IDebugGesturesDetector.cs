namespace Zorvane.Scripts.DebugTools;

/// <summary>Detects the gestures that testers use as shortcuts.</summary>
public interface IDebugGesturesDetector
{
    event Action<string>? GestureSymbolDetected;
}
