using System.Numerics;

namespace Zorvane.Engine;

/// <summary>The left button or the one finger, to be asked at any time; positions are pixels of the picture.</summary>
public static class Pointer
{
    /// <summary>Presses that follow each other faster, at one place, are a double press.</summary>
    public const double DoublePressSeconds = 0.3;

    const float ThresholdInCanvasUnits = 10;

    static Pointer() => Statics.OnReset(static () =>
    {
        Down = Held = Up = false;
        IsTouch = false;
        Position = default;
    });

    /// <summary>The last press came from a finger, which covers what lies below it.</summary>
    public static bool IsTouch { get; private set; }

    /// <summary>The press began in this frame.</summary>
    public static bool Down { get; private set; }
    public static bool Held { get; private set; }
    /// <summary>The press ended in this frame.</summary>
    public static bool Up { get; private set; }
    public static Vector2 Position { get; internal set; }

    /// <summary>1 during a press, the frame of its end included, else 0.</summary>
    public static int TouchCount => Held || Up ? 1 : 0;

    /// <summary>How many pixels a press has to move to become a drag.</summary>
    public static float DragThreshold
    {
        get
        {
            var drawn = Canvas.DrawingOrder;
            if (drawn.Count == 0 || Canvas.Of(drawn[0])?.Root is not { } canvas) return ThresholdInCanvasUnits;
            return ThresholdInCanvasUnits * canvas.PixelArea.Width / canvas.Size.X;
        }
    }

    /// <summary>Begins the present press anew, on what lies at its place by now: whatever took it is gone.</summary>
    public static void PressAgain() => PointerRouter.PressAgain();

    internal static void BeginFrame() => Down = Up = false;

    internal static void Press(bool isTouch)
    {
        Down = Held = true;
        IsTouch = isTouch;
    }

    internal static void Release()
    {
        Held = false;
        Up = true;
    }
}
