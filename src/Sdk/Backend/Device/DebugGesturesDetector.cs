using System.Numerics;

namespace Corvantis;

/// <summary>Recognises the symbols that are drawn on the screen with the pointer, wherever it is.</summary>
public sealed class DebugGesturesDetector : PersistentComponentSingleton<DebugGesturesDetector>
{
    /// <summary>The way that tells where the pointer goes now, as a part of the shortest stroke.</summary>
    const float Step = 1 / 8f;
    const float SectorDegrees = 45;

    readonly List<DebugGestureSymbol> symbols = [];
    readonly List<GestureDirection> drawn = [];
    Vector2 strokeStart, stepStart, last;

    /// <summary>Gets the name of the symbol.</summary>
    public event Action<string>? GestureSymbolDetected;

    /// <summary>Off until its owner wants to know of symbols.</summary>
    public bool DetectGestures { get; set; }
    /// <summary>How many of the shortest strokes make up the screen's smaller side.</summary>
    public float BaseGestureThreshold { get; set; } = 5;
    /// <summary>A hand that is slower than so many of the shortest strokes a second draws nothing: the stroke's start follows it.</summary>
    public float MousePositionDriftCoefficient { get; set; } = 5;

    /// <summary>Of symbols that are drawn alike the first one counts.</summary>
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
        var symbol = symbols.Find(symbol => symbol.Gestures.SequenceEqual(drawn));
        drawn.Clear();
        if (symbol is not null) GestureSymbolDetected.SafeInvoke(symbol.Name);
    }

    void Follow(Vector2 pointer)
    {
        var shortest = Math.Min(Screen.Width, Screen.Height) / BaseGestureThreshold;
        if ((pointer - stepStart).Length() >= Step * shortest)
        {
            // A stroke that goes on takes its end along, so that the next one begins at the corner.
            if (drawn is [.., var latest] && DirectionOf(pointer - stepStart) == latest) strokeStart = pointer;
            stepStart = pointer;
        }
        var stroke = pointer - strokeStart;
        var drift = Math.Clamp(Time.Delta * MousePositionDriftCoefficient, 0, 1);
        var isSlow = (pointer - last).Length() < drift * shortest;
        last = pointer;
        if (stroke.Length() < shortest)
        {
            if (isSlow) strokeStart += drift * stroke;
            return;
        }
        strokeStart = pointer;
        var direction = DirectionOf(stroke);
        if (drawn is [] || drawn[^1] != direction) drawn.Add(direction);
    }

    static GestureDirection DirectionOf(Vector2 stroke)
    {
        var degrees = float.RadiansToDegrees(MathF.Atan2(stroke.Y, stroke.X));
        return (GestureDirection)(((int)MathF.Floor(degrees / SectorDegrees + 0.5f) + 8) % 8);
    }
}
