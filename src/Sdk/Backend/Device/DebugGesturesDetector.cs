using System.Numerics;

namespace Corvantis;

/// <summary>Recognises symbols drawn with the pointer anywhere on the screen.</summary>
public sealed class DebugGesturesDetector : PersistentComponentSingleton<DebugGesturesDetector>
{
    /// <summary>
    /// How far the pointer moves before its direction is compared with the last stroke's, as a fraction of the minimum
    /// stroke length.
    /// </summary>
    const float MinStep = 1 / 8f;
    const int DirectionCount = 8;
    const float DegreesPerDirection = 360f / DirectionCount;

    readonly List<DebugGestureSymbol> symbols = [];

    readonly List<GestureDirection> strokes = [];
    Vector2 strokeStart;
    Vector2 stepStart;
    Vector2 lastPosition;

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

        if (Pointer.Down) Begin(Pointer.Position);
        if (Pointer.Held) Follow(Pointer.Position);
        if (Pointer.Up) Finish();
    }

    void Begin(Vector2 pointer)
    {
        strokeStart = pointer;
        stepStart = pointer;
        lastPosition = pointer;
    }

    void Follow(Vector2 pointer)
    {
        var minStrokeLength = Math.Min(Screen.Width, Screen.Height) / BaseGestureThreshold;
        var step = pointer - stepStart;
        if (step.Length() >= MinStep * minStrokeLength)
        {
            // While the pointer keeps its direction, move the start of the stroke along, so that the next stroke begins
            // at the corner.
            var keepsDirection = strokes is [.., var lastDirection] && DirectionOf(step) == lastDirection;
            if (keepsDirection) strokeStart = pointer;
            stepStart = pointer;
        }

        var stroke = pointer - strokeStart;
        var drift = Math.Clamp(Time.Delta * MousePositionDriftCoefficient, 0, 1);
        var isSlow = (pointer - lastPosition).Length() < drift * minStrokeLength;
        lastPosition = pointer;
        if (stroke.Length() < minStrokeLength)
        {
            if (isSlow) strokeStart += drift * stroke;
            return;
        }

        strokeStart = pointer;
        var direction = DirectionOf(stroke);
        if (strokes is [] || strokes[^1] != direction) strokes.Add(direction);
    }

    void Finish()
    {
        var drawnSymbol = symbols.Find(symbol => symbol.Gestures.SequenceEqual(strokes));
        strokes.Clear();
        if (drawnSymbol is not null) GestureSymbolDetected.SafeInvoke(drawnSymbol.Name);
    }

    static GestureDirection DirectionOf(Vector2 stroke)
    {
        var degrees = float.RadiansToDegrees(MathF.Atan2(stroke.Y, stroke.X));
        var direction = (int)MathF.Floor(degrees / DegreesPerDirection + 0.5f);   // negative for downward strokes
        return (GestureDirection)((direction + DirectionCount) % DirectionCount);
    }
}
