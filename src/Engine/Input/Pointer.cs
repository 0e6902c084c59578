using System.Numerics;

namespace Zorvane.Engine;

/// <summary>The state of the left mouse button or the finger, which can be read at any time. Positions are in viewport pixels.</summary>
public static class Pointer
{
    /// <summary>Two presses at the same place within this time count as a double press.</summary>
    public const double DoublePressSeconds = 0.3;

    const float ThresholdInCanvasUnits = 10;

    static Pointer() => Statics.OnReset(static () =>
    {
        Down = Held = Up = false;
        IsTouch = false;
        Position = default;
    });

    /// <summary>Whether the last press came from a finger, which hides what lies below it.</summary>
    public static bool IsTouch { get; private set; }

    /// <summary>Whether the press began in this frame.</summary>
    public static bool Down { get; private set; }
    public static bool Held { get; private set; }
    /// <summary>Whether the press ended in this frame.</summary>
    public static bool Up { get; private set; }
    public static Vector2 Position { get; internal set; }

    /// <summary>1 during a press, including the frame in which it ends; otherwise 0.</summary>
    public static int TouchCount => Held || Up ? 1 : 0;

    /// <summary>The distance in pixels from which a press becomes a drag.</summary>
    public static float DragThreshold
    {
        get
        {
            var drawn = Canvas.DrawingOrder;
            if (drawn.Count == 0 || Canvas.Of(drawn[0])?.Root is not { } canvas) return ThresholdInCanvasUnits;
            return ThresholdInCanvasUnits * canvas.PixelArea.Width / canvas.Size.X;
        }
    }

    /// <summary>
    /// Restarts the current press where it began, because the object that received it is gone and another one is there now.
    /// </summary>
    public static void RestartPress() => PointerRouter.RestartPress();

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
