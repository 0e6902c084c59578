namespace Zorvane.Engine;

/// <summary>Adjusts the height and position of a dropdown's open list.</summary>
static class DropdownPlacement
{
    /// <summary>
    /// Shrinks the list if its scroll view is taller than the items need. If the list extends beyond the top or bottom
    /// of the canvas but would fit on the other side of the dropdown, it is flipped to that side.
    /// </summary>
    public static void Place(SceneObject list, Canvas root)
    {
        var rectangle = list.Rectangle;
        Layout.RebuildNow(rectangle);

        if (list.GetInChildren<ScrollView>() is { Content: { } content, Viewport: { } viewport })
        {
            var spare = viewport.Size.Y - content.Size.Y;
            if (spare > 0) rectangle.SetSize(Axis.Vertical, rectangle.Size.Y - spare);
        }

        if (FitsInHeight(rectangle, root)) return;

        Mirror(rectangle);
        if (!FitsInHeight(rectangle, root)) Mirror(rectangle);
    }

    static bool FitsInHeight(Rectangle rectangle, Canvas root)
    {
        var area = rectangle.WorldArea();
        var visibleArea = root.Rectangle.WorldArea();
        return area.Y >= visibleArea.Y && area.Y + area.Height <= visibleArea.Y + visibleArea.Height;
    }

    static void Mirror(Rectangle rectangle)
    {
        var min = rectangle.AnchorMin;
        var max = rectangle.AnchorMax;
        var position = rectangle.AnchoredPosition;

        rectangle.AnchorMin = new(min.X, 1 - max.Y);
        rectangle.AnchorMax = new(max.X, 1 - min.Y);
        rectangle.Pivot = new(rectangle.Pivot.X, 1 - rectangle.Pivot.Y);
        rectangle.AnchoredPosition = new(position.X, -position.Y);
    }
}
