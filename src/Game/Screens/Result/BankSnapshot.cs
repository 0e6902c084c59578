using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Static copies of the figures left in the bank, side by side. The width adapts to the figures.</summary>
public sealed class BankSnapshot : Component
{
    public float spacing = 60;

    public void Take(IEnumerable<FigureController> slots)
    {
        FigureController[] remaining = [.. slots.Where(static slot => !slot.IsEmpty)];
        var sizes = Array.ConvertAll(remaining, static slot => slot.FigureItem!.GetSizeByCurrentRotation());
        var scale = GetScale(sizes);
        var widths = remaining.Zip(sizes, (slot, size) => size.X * slot.Tiles[0].Rectangle.Size.X * scale).ToArray();
        var width = widths.Sum() + Math.Max(remaining.Length - 1, 0) * spacing;
        Object.Width(width);
        var x = -width / 2;
        foreach (var (i, slot) in remaining.Index())
        {
            var figure = slot.Instantiate(Object);
            figure.SetViewForEndGamePopup();
            var picture = figure.Rectangle;
            var size = slot.Rectangle.Size;
            picture.AnchorMin = picture.AnchorMax = picture.Pivot = new(0.5f);
            picture.SizeDelta = size;
            picture.AnchoredPosition = new(x + widths[i] / 2, 0);
            picture.LocalScale = new Vector3(scale);
            x += widths[i] + spacing;
        }
    }

    /// <summary>
    /// Returns the scale of the figures. All have the same one, so a single large figure makes all of them smaller.
    /// </summary>
    static float GetScale(Coord[] sizes) =>
        sizes.Any(static size => size.Y > 3) ? 0.2f
        : sizes.Any(static size => size.X > 4 || size.Y > 2) ? 0.3f
        : 0.4f;
}
