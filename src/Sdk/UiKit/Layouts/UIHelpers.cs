using System.Numerics;
using Newtonsoft.Json;

/// <summary>Assorted helpers for data, layout and scrolling.</summary>
public static class UIHelpers
{
    /// <summary>
    /// Returns a deep copy, made by serializing the value to JSON and back. Members that are not serialized are lost.
    /// </summary>
    public static T CloneSerializedValues<T>(T value) => JsonConvert.DeserializeObject<T>(SerializedValue(value))!;

    public static string SerializedValue<T>(T value) => JsonConvert.SerializeObject(value);

    public static List<T> Generate<T>(int count, Func<int, T> create)
    {
        List<T> list = [];
        for (var i = 0; i < count; i++) list.Add(create(i));
        return list;
    }

    /// <summary>Updates the layout immediately instead of at the end of the frame.</summary>
    public static void RebuildLayout(Rectangle rect)
    {
        Layout.UpdateCanvases();
        Layout.RebuildNow(rect);
    }

    /// <summary>
    /// Scrolls until the item is at the given position in the visible area, from 0 (top) to 1 (bottom), or the content
    /// ends. The speed is in world units per second. Returns null if the item is not in a scroll view.
    /// </summary>
    public static Tween? VerticalScrollTo(SceneObject item, float contentToViewportNormalized, float speed)
    {
        if (item.GetInParents<ScrollView>() is not { } scroll)
        {
            ZorvaneLogger.LogError($"Cant find scroll rect to move {item.Name}");
            return null;
        }
        return VerticalScrollTo(scroll, item.Rectangle.WorldPosition.Y, contentToViewportNormalized, speed);
    }

    /// <summary>
    /// Scrolls like <see cref="VerticalScrollTo(SceneObject, float, float)"/>, but to a world Y coordinate.
    /// </summary>
    public static Tween VerticalScrollTo(
        ScrollView scroll, float height, float contentToViewportNormalized, float speed)
    {
        var content = scroll.Content!;
        var visibleArea = (scroll.Viewport ?? content.Parent!).WorldArea();
        var targetHeight = visibleArea.Y + visibleArea.Height * (1 - Maths.Clamp(contentToViewportNormalized, 0, 1));
        var distance = height - targetHeight;

        scroll.Velocity = Vector2.Zero;
        return Tweens.Value(
                content,
                () => content.WorldPosition.Y,
                y => content.WorldPosition = content.WorldPosition with { Y = y },
                to: content.WorldPosition.Y - distance,
                seconds: MathF.Abs(distance / speed))
            .OnUpdate(_ => scroll.VerticalPosition = Maths.Clamp(scroll.VerticalPosition, 0, 1));
    }

    /// <summary>
    /// Scrolls to a normalised position. <paramref name="direction"/> is 1 for scrolling down and -1 for up.
    /// </summary>
    public static Tween VerticalScrollTo(
        ScrollView scroll, float targetNormalizedPosition, float duration, out int direction)
    {
        direction = scroll.VerticalPosition - targetNormalizedPosition >= 0 ? 1 : -1;
        scroll.Velocity = Vector2.Zero;
        return Tweens.Value(
            scroll,
            () => scroll.VerticalPosition,
            scroll.ScrollToWholePixel,
            targetNormalizedPosition,
            MathF.Abs(duration));
    }

    /// <summary>
    /// Aligns the container horizontally with the starting point, then shifts it so that the target inside it stays
    /// within the bounds. A target that is wider than the bounds overflows on one side.
    /// </summary>
    /// <param name="initialPosition">
    /// The anchored position at which the container is aligned with the starting point.
    /// </param>
    public static void ClampTransformXToBounds(
        Rectangle container, Rectangle bounds, Rectangle target, Rectangle startingPoint, Vector2 initialPosition)
    {
        container.AnchoredPosition = initialPosition;

        // How far the target has to move to the right to touch either edge of the bounds.
        var boundsArea = bounds.WorldArea();
        var targetArea = target.WorldArea();
        var toLeftEdge = boundsArea.X - targetArea.X;
        var toRightEdge = toLeftEdge + boundsArea.Width - targetArea.Width;

        var shift = toLeftEdge > 0 ? toLeftEdge : Math.Min(toRightEdge, 0);
        container.WorldPosition = new(startingPoint.WorldPosition.X + shift, container.WorldPosition.Y, 0);
    }
}
