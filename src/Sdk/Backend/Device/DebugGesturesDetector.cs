using System.Numerics;

namespace Corvantis;

/// <summary>Recognises symbols drawn with the pointer anywhere on the screen.</summary>
public sealed class DebugGesturesDetector : PersistentComponentSingleton<DebugGesturesDetector>
{
    /// <summary>
    /// How far the pointer moves before its direction is compared with the last stroke's, as a fraction of the minimum
    /// stroke length.
    /// </summary>
    const float Step = 1 / 8f;
    const float SectorDegrees = 45;

    readonly List<DebugGestureSymbol> symbols = [];
    readonly List<GestureDirection> strokes = [];
    Vector2 strokeStart;
    Vector2 stepStart;
    Vector2 last;

    /// <summary>Raised with the name of the symbol that was drawn.</summary>
    public event Action<string>? GestureSymbolDetected;

    /// <summary>Whether symbols are detected. Off by default.</summary>
    public bool DetectGestures { get; set; }
    /// <summary>Sets the minimum stroke length: the screen's shorter side divided by this value.</summary>
    public float BaseGestureThreshold { get; set; } = 5;
    /// <summary>
    /// How many times the minimum stroke length the pointer must move per second. Slower strokes are ignored, because
    /// their start follows the pointer.
    /// </summary>
    public float MousePositionDriftCoefficient { get; set; } = 5;

    /// <summary>Adds a symbol to detect. If several symbols have the same strokes, the first one added wins.</summary>
    public void AddGestureSymbol(DebugGestureSymbol symbol) => symbols.Add(symbol);

    /// <inheritdoc cref="AddGestureSymbol(DebugGestureSymbol)"/>
    public void AddGestureSymbol(string name, params IReadOnlyList<GestureDirection> gestures) =>
        AddGestureSymbol(new DebugGestureSymbol(name, gestures));

    protected override void OnFrame()
    {
        if (!DetectGestures) return;
        if (Pointer.Down) strokeStart = stepStart = last = Pointer.Position;
        if (Pointer.Held) Follow(Pointer.Position);
        if (!Pointer.Up) return;
        var symbol = symbols.Find(symbol => symbol.Gestures.SequenceEqual(strokes));
        strokes.Clear();
        if (symbol is not null) GestureSymbolDetected.SafeInvoke(symbol.Name);
    }

    void Follow(Vector2 pointer)
    {
        var minStrokeLength = Math.Min(Screen.Width, Screen.Height) / BaseGestureThreshold;
        if ((pointer - stepStart).Length() >= Step * minStrokeLength)
        {
            // While the pointer keeps its direction, move the start of the stroke along, so that the next stroke begins
            // at the corner.
            if (strokes is [.., var lastDirection] && DirectionOf(pointer - stepStart) == lastDirection) strokeStart = pointer;
            stepStart = pointer;
        }
        var stroke = pointer - strokeStart;
        var drift = Math.Clamp(Time.Delta * MousePositionDriftCoefficient, 0, 1);
        var isSlow = (pointer - last).Length() < drift * minStrokeLength;
        last = pointer;
        if (stroke.Length() < minStrokeLength)
        {
            if (isSlow) strokeStart += drift * stroke;
            return;
        }
        strokeStart = pointer;
        var direction = DirectionOf(stroke);
        if (strokes is [] || strokes[^1] != direction) strokes.Add(direction);
    }

    static GestureDirection DirectionOf(Vector2 stroke)
    {
        var degrees = float.RadiansToDegrees(MathF.Atan2(stroke.Y, stroke.X));
        return (GestureDirection)(((int)MathF.Floor(degrees / SectorDegrees + 0.5f) + 8) % 8);
    }
}
