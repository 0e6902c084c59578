using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// The state of the left mouse button or of a touch, which can be read at any time. Positions are in viewport pixels.
/// </summary>
public static class Pointer
{
    /// <summary>The maximum time between the two presses of a double press, in seconds.</summary>
    public const double DoublePressSeconds = 0.3;

    const float ThresholdInCanvasUnits = 10;

    static Pointer() => Statics.OnReset(static () =>
    {
        Down = false;
        Held = false;
        Up = false;
        IsTouch = false;
        Position = default;
    });

    /// <summary>Whether the most recent press was a touch. The finger then covers whatever is below it.</summary>
    public static bool IsTouch { get; private set; }

    /// <summary>Whether the press began in this frame.</summary>
    public static bool Down { get; private set; }
    public static bool Held { get; private set; }
    /// <summary>Whether the press ended in this frame.</summary>
    public static bool Up { get; private set; }
    public static Vector2 Position { get; internal set; }

    /// <summary>1 during a press, including the frame in which it ends; otherwise 0.</summary>
    public static int TouchCount => Held || Up ? 1 : 0;

    /// <summary>How far the pointer must move for a press to become a drag, in pixels.</summary>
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
    /// Cancels the current press and starts it again at the position where it began, so that the object that is there
    /// now receives it.
    /// </summary>
    public static void RestartPress() => PointerRouter.RestartPress();

    internal static void BeginFrame()
    {
        Down = false;
        Up = false;
    }

    internal static void Press(bool isTouch)
    {
        Down = true;
        Held = true;
        IsTouch = isTouch;
    }

    internal static void Release()
    {
        Held = false;
        Up = true;
    }
}
