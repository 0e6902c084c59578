namespace Zorvane.Scripts.LevelEditor;

/// <summary>Detects no gestures, because the editor has no debug menu.</summary>
public sealed class StubDebugGestureDetector : IDebugGesturesDetector
{
    public event Action<string>? GestureSymbolDetected { add { } remove { } }
}
