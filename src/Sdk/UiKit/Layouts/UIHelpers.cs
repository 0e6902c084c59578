using System.Numerics;
using Newtonsoft.Json;

/// <summary>Small things that screens and services share.</summary>
public static class UIHelpers
{
    /// <summary>A deep copy, of what the JSON form carries.</summary>
    public static T CloneSerializedValues<T>(T value) => JsonConvert.DeserializeObject<T>(SerializedValue(value))!;

    public static string SerializedValue<T>(T value) => JsonConvert.SerializeObject(value);

    public static List<T> Generate<T>(int count, Func<int, T> create)
    {
        List<T> list = [];
        for (var i = 0; i < count; i++) list.Add(create(i));
        return list;
    }

    /// <summary>Lays the rectangle out now instead of at the end of the frame.</summary>
    public static void RebuildLayout(Rectangle rect)
    {
        Layout.UpdateCanvases();
        Layout.RebuildNow(rect);
    }

    /// <summary>
    /// Scrolls until the item lies at a height of what is seen, from 0 at its upper edge to 1 at the lower one, with a speed in world
    /// units a second.
    /// </summary>
    public static Tween? VerticalScrollTo(SceneObject item, float contentToViewportNormalized, float speed)
    {
        if (item.GetInParents<ScrollView>() is { } scroll)
            return VerticalScrollTo(scroll, item.Rectangle.WorldPosition.Y, contentToViewportNormalized, speed);
        ZorvaneLogger.LogError($"Cant find scroll rect to move {item.Name}");
        return null;
    }

    /// <summary>Scrolls until a height in the world is at this part of the view.</summary>
    public static Tween VerticalScrollTo(ScrollView scroll, float height, float contentToViewportNormalized, float speed)
    {
        var seen = (scroll.Viewport ?? scroll.Content!.Parent!).WorldArea();
        var goal = seen.Y + seen.Height * (1 - Maths.Clamp(contentToViewportNormalized, 0, 1));
        var way = height - goal;
        var content = scroll.Content!;
        scroll.Velocity = Vector2.Zero;
        return Tweens.Value(content, () => content.WorldPosition.Y, y => content.WorldPosition = content.WorldPosition with { Y = y },
                content.WorldPosition.Y - way, MathF.Abs(way / speed))
            .OnUpdate(_ => scroll.VerticalPosition = Maths.Clamp(scroll.VerticalPosition, 0, 1));
    }

    /// <summary>Scrolls to a place of the content; tells whether that leads down it (1) or up (-1).</summary>
    public static Tween VerticalScrollTo(ScrollView scroll, float targetNormalizedPosition, float duration, out int direction)
    {
        direction = scroll.VerticalPosition - targetNormalizedPosition >= 0 ? 1 : -1;
        scroll.Velocity = Vector2.Zero;
        return Tweens.Value(
            scroll, () => scroll.VerticalPosition, scroll.PassVertically, targetNormalizedPosition, MathF.Abs(duration));
    }

    /// <summary>
    /// Puts a container back to its first place and then below the starting point, moved aside so far that its body, the target, stays
    /// within the bounds. A body that is wider than these begins at their left edge.
    /// </summary>
    public static void ClampTransformXToBounds(
        Rectangle container, Rectangle bounds, Rectangle target, Rectangle startingPoint, Vector2 initialPosition)
    {
        container.AnchoredPosition = initialPosition;
        var (room, body) = (bounds.WorldArea(), target.WorldArea());
        var left = room.X - body.X;
        var right = left + room.Width - body.Width;
        var shift = left > 0 ? left : Math.Min(right, 0);
        container.WorldPosition = new(startingPoint.WorldPosition.X + shift, container.WorldPosition.Y, 0);
    }
}
