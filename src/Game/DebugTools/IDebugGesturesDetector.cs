namespace Zorvane.Scripts.DebugTools;

/// <summary>Tells the gestures by which testers command the game.</summary>
public interface IDebugGesturesDetector
{
    event Action<string>? GestureSymbolDetected;
}
