using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.BundleObject;

public partial class CorvantisUILine
{
    /// <summary>The clear pixels along a line, and half of the next ones.</summary>
    const float Edge = 1.5f;

    /// <summary>Leaves the ends of a line straight.</summary>
    public static Texture Body => Brush.Once("LineBody", static () => DrawStrip(end: 0)).Texture;

    /// <summary>A line with round ends, of which any part may show.</summary>
    public static SceneObject Build(Color color, float thickness = 36)
    {
        var whole = Box("Line").Add(out CorvantisUILine line);
        (line.mainColor, line.thickness, line.optimised, line.precision, line.bakeInterval) = (color, thickness, false, 12, 9);
        (line.texture, line.headCap, line.tailCap) = (Brush.Once("Line", static () => DrawStrip(end: 18)).Texture, 18, 18);
        return whole;
    }

    /// <summary>A line that its material controller fills. Its ends are straight, to lie under the things that it joins.</summary>
    public static SceneObject BuildFilled(Color color, float thickness = 36)
    {
        var whole = Box("Line").Add(out CorvantisUILine line).Add(out CorvantisUILineMaterialController controller);
        (line.mainColor, line.thickness, line.precision) = (color, thickness, 12);
        (line.Material, controller.graphic) = (new(Effect.LineFill), line);
        line.texture = Body;
        return whole;
    }

    /// <summary>White, and clear along its edges, which makes them smooth.</summary>
    static Sprite DrawStrip(int end) => Sprite.Draw(72, 36, canvas =>
        canvas.Round(new(end > 0 ? Edge : -1, Edge, end > 0 ? 72 - Edge : 73, 36 - Edge), end, SKColors.White));
}
