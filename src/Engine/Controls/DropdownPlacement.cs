using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Gives the open list of a dropdown its size and place.</summary>
static class DropdownPlacement
{
    /// <summary>No higher than its items need, and on the other side of the dropdown when the picture ends before the list does.</summary>
    public static void Place(SceneObject list, Canvas root)
    {
        var rectangle = list.Rectangle;
        Layout.RebuildNow(rectangle);
        if (list.GetInChildren<ScrollView>() is { Content: { } content, Viewport: { } viewport })
        {
            var spare = viewport.Size.Y - content.Size.Y;
            if (spare > 0) rectangle.SetSize(Axis.Vertical, rectangle.Size.Y - spare);
        }
        var picture = root.Rectangle.WorldArea();
        var area = rectangle.WorldArea();
        if (area.Y >= picture.Y && area.Y + area.Height <= picture.Y + picture.Height) return;
        Mirror(rectangle);
        var mirrored = rectangle.WorldArea();
        if (mirrored.Y < picture.Y || mirrored.Y + mirrored.Height > picture.Y + picture.Height) Mirror(rectangle);
    }

    /// <summary>Scrolls as little as it takes to see the whole item.</summary>
    public static void Reveal(Rectangle item, SceneObject list)
    {
        if (list.GetInChildren<ScrollView>() is not { Content: { } content, Viewport: { } viewport }) return;
        var local = item.Local;
        var bottom = viewport.ToLocal(item.ToWorld(new(0, local.Y, 0))).Y;
        var top = viewport.ToLocal(item.ToWorld(new(0, local.Y + local.Height, 0))).Y;
        var view = viewport.Local;
        if (top > view.Y + view.Height) content.AnchoredPosition -= new Vector2(0, top - view.Y - view.Height);
        else if (bottom < view.Y) content.AnchoredPosition += new Vector2(0, view.Y - bottom);
    }

    static void Mirror(Rectangle rectangle)
    {
        var (min, max) = (rectangle.AnchorMin, rectangle.AnchorMax);
        rectangle.AnchorMin = new(min.X, 1 - max.Y);
        rectangle.AnchorMax = new(max.X, 1 - min.Y);
        rectangle.Pivot = new(rectangle.Pivot.X, 1 - rectangle.Pivot.Y);
        rectangle.AnchoredPosition = new(rectangle.AnchoredPosition.X, -rectangle.AnchoredPosition.Y);
    }
}
