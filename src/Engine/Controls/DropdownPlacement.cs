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
        var visibleArea = root.Rectangle.WorldArea();
        var area = rectangle.WorldArea();
        if (area.Y >= visibleArea.Y && area.Y + area.Height <= visibleArea.Y + visibleArea.Height) return;
        Mirror(rectangle);
        var mirrored = rectangle.WorldArea();
        if (mirrored.Y < visibleArea.Y || mirrored.Y + mirrored.Height > visibleArea.Y + visibleArea.Height) Mirror(rectangle);
    }

    static void Mirror(Rectangle rectangle)
    {
        var min = rectangle.AnchorMin;
        var max = rectangle.AnchorMax;
        rectangle.AnchorMin = new(min.X, 1 - max.Y);
        rectangle.AnchorMax = new(max.X, 1 - min.Y);
        rectangle.Pivot = new(rectangle.Pivot.X, 1 - rectangle.Pivot.Y);
        rectangle.AnchoredPosition = new(rectangle.AnchoredPosition.X, -rectangle.AnchoredPosition.Y);
    }
}
