namespace Zorvane.Scripts.LevelEditor;

/// <summary>Sees no signs that testers draw.</summary>
public sealed class StubDebugGestureDetector : IDebugGesturesDetector
{
    public event Action<string>? GestureSymbolDetected { add { } remove { } }
}
