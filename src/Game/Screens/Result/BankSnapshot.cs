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

        var gapCount = Math.Max(remaining.Length - 1, 0);
        var totalWidth = widths.Sum() + gapCount * spacing;
        Object.Width(totalWidth);

        var x = -totalWidth / 2;
        for (var i = 0; i < remaining.Length; i++)
        {
            PlaceCopy(remaining[i], scale, x + widths[i] / 2);
            x += widths[i] + spacing;
        }
    }

    void PlaceCopy(FigureController slot, float scale, float x)
    {
        var figure = slot.Instantiate(Object);
        figure.SetViewForEndGamePopup();

        var place = figure.Rectangle;
        var size = slot.Rectangle.Size;
        place.Pivot = new(0.5f);
        place.AnchorMax = new(0.5f);
        place.AnchorMin = new(0.5f);
        place.SizeDelta = size;
        place.AnchoredPosition = new(x, 0);
        place.LocalScale = new Vector3(scale);
    }

    /// <summary>
    /// Returns the scale of the figures. All have the same one, so a single large figure makes all of them smaller.
    /// </summary>
    static float GetScale(Coord[] sizes)
    {
        if (sizes.Any(static size => size.Y > 3)) return 0.2f;
        if (sizes.Any(static size => size.X > 4 || size.Y > 2)) return 0.3f;
        return 0.4f;
    }
}
