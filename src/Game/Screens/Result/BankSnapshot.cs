using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Still pictures of the figures that are left in the bank, side by side. It is as wide as they need.</summary>
public sealed class BankSnapshot : Component
{
    public float spacing = 190;

    public void Take(IEnumerable<FigureController> slots)
    {
        FigureController[] left = [.. slots.Where(static slot => !slot.IsEmpty)];
        var scale = GetScale(Array.ConvertAll(left, static slot => slot.FigureItem!.GetSizeByCurrentRotation()));
        Object.Width(left.Length * spacing);
        foreach (var (place, slot) in left.Index())
        {
            var figure = slot.Instantiate(Object);
            figure.SetViewForEndGamePopup();
            var (picture, size) = (figure.Rectangle, slot.Rectangle.Size);
            picture.AnchorMin = picture.AnchorMax = picture.Pivot = new(0.5f);
            (picture.SizeDelta, picture.AnchoredPosition) = (size, new((place - (left.Length - 1) / 2f) * spacing, 0));
            picture.LocalScale = new Vector3(scale);
        }
    }

    /// <summary>Long figures make all of them smaller.</summary>
    static float GetScale(Coord[] sizes) =>
        sizes.Any(static size => size.Y > 3) ? 0.2f
        : sizes.Any(static size => size.X > 4 || size.Y > 2) ? 0.3f
        : 0.4f;
}
