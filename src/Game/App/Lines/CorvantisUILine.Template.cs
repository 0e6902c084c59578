using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.BundleObject;

public partial class CorvantisUILine
{
    /// <summary>The width in pixels of the transparent border that smooths the line's edges.</summary>
    const float Edge = 1.5f;

    /// <summary>The texture of a line with straight ends.</summary>
    public static Texture Body => Brush.Shared("LineBody", static () => DrawStrip(endRadius: 0)).Texture;

    /// <summary>Creates a line with round ends. It can be drawn partially.</summary>
    public static SceneObject Build(Color color, float thickness = 36)
    {
        var root = Box("Line").Add(out CorvantisUILine line);
        line.mainColor = color;
        line.thickness = thickness;
        line.optimised = false;
        line.precision = 12;
        line.bakeInterval = 9;
        line.texture = Brush.Shared("Line", static () => DrawStrip(endRadius: 18)).Texture;
        line.headCap = 18;
        line.tailCap = 18;
        return root;
    }

    /// <summary>Creates a line with straight ends that is filled by its material controller.</summary>
    public static SceneObject BuildFilled(Color color, float thickness = 36)
    {
        var root = Box("Line").Add(out CorvantisUILine line).Add(out CorvantisUILineMaterialController controller);
        line.mainColor = color;
        line.thickness = thickness;
        line.precision = 12;
        line.Material = new(Effect.LineFill);
        controller.graphic = line;
        line.texture = Body;
        return root;
    }

    /// <summary>Draws a white strip with transparent edges.</summary>
    static Sprite DrawStrip(int endRadius) => Sprite.Draw(72, 36, canvas =>
    {
        // Straight ends extend beyond the texture, so that they are not smoothed.
        var endMargin = endRadius > 0 ? Edge : -1;
        var strip = new SKRect(endMargin, Edge, 72 - endMargin, 36 - Edge);
        canvas.RoundRect(strip, endRadius, SKColors.White);
    });
}
