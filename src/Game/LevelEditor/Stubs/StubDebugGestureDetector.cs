namespace Zorvane.Scripts.LevelEditor;

/// <summary>Recognises no gesture: the editor has no debug menu.</summary>
public sealed class StubDebugGestureDetector : IDebugGesturesDetector
{
    public event Action<string>? GestureSymbolDetected { add { } remove { } }
}
