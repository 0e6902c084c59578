using System.Numerics;

namespace Corvantis;

/// <summary>Recognises the symbols that are drawn on the screen with the pointer, wherever it is.</summary>
public sealed class DebugGesturesDetector : PersistentComponentSingleton<DebugGesturesDetector>
{
    /// <summary>The shortest stroke, as a part of the screen's smaller side.</summary>
    const float ShortestStroke = 1 / 5f;
    /// <summary>The way that tells where the pointer goes now, as a part of the shortest stroke.</summary>
    const float Step = 1 / 8f;
    const float SectorDegrees = 45;

    readonly List<DebugGestureSymbol> symbols = [];
    readonly List<GestureDirection> drawn = [];
    Vector2 strokeStart, stepStart;

    /// <summary>Gets the name of the symbol.</summary>
    public event Action<string>? GestureSymbolDetected;

    /// <summary>Of symbols that are drawn alike the first one counts.</summary>
    public void AddGestureSymbol(DebugGestureSymbol symbol) => symbols.Add(symbol);

    protected override void OnFrame()
    {
        if (Pointer.Down) strokeStart = stepStart = Pointer.Position;
        if (Pointer.Held) Follow(Pointer.Position);
        if (!Pointer.Up) return;
        var symbol = symbols.Find(symbol => symbol.Gestures.SequenceEqual(drawn));
        drawn.Clear();
        if (symbol is not null) GestureSymbolDetected.SafeInvoke(symbol.Name);
    }

    void Follow(Vector2 pointer)
    {
        var shortest = ShortestStroke * Math.Min(Screen.Width, Screen.Height);
        if ((pointer - stepStart).Length() >= Step * shortest)
        {
            // A stroke that goes on takes its end along, so that the next one begins at the corner.
            if (drawn is [.., var last] && DirectionOf(pointer - stepStart) == last) strokeStart = pointer;
            stepStart = pointer;
        }
        var stroke = pointer - strokeStart;
        if (stroke.Length() < shortest) return;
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
