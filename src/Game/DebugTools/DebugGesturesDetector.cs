namespace Zorvane.Scripts.DebugTools;

/// <inheritdoc cref="IDebugGesturesDetector"/>
public sealed class DebugGesturesDetector : IDebugGesturesDetector
{
    public event Action<string>? GestureSymbolDetected { add { } remove { } }
}
