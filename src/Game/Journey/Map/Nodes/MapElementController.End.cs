using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.BundleObject;

// The end of the way: a glasshouse, in which the lights go on when the player arrives.
public sealed partial class MapElementController
{
    /// <summary>How high above the last level the way comes to the door.</summary>
    public const float DoorHeight = 330;

    public static MapElementController BuildEnd()
    {
        var whole = Piece("End", 1180, out var element).With(Glasshouse().Pin(Align.Bottom, 0, DoorHeight - 30));
        element.themeImageContainerParent = whole;
        return element;
    }

    static SceneObject Glasshouse() => Art(Brush.Once("Glasshouse", static () => Sprite.Draw(760, 620, static canvas =>
    {
        canvas.Round(new(0, 0, 760, 620), 40, Opaque(0xFFFFFF), Opaque(0xD6EEE3));
    })), "Glasshouse");
}
