/*
 * Computes the new size, then shifts the origin by half the change so the centre stays put.
 */
namespace Corvantis;

/// <summary>Scales areas around their centre.</summary>
public static class RectExtensions
{
    public static Area Scale(this Area area, float scale) => area.Scale(scale, scale);

    public static Area Scale(this Area area, float xScale, float yScale)
    {
        var width = area.Width * xScale;
        var height = area.Height * yScale;
        // For example, X 10 and width 100 at scale 0.5 give width 50 and X 35.
        return new(area.X + (area.Width - width) / 2, area.Y + (area.Height - height) / 2, width, height);
    }
}
