namespace Zorvane.Engine;

/// <summary>The size that an object requests from the layout along one axis.</summary>
/// <param name="IsCurrentSize">
/// Whether this is only the object's current size, because none of its components requests one.
/// </param>
public readonly record struct RequestedSize(float Min, float Preferred, float Flexible, bool IsCurrentSize = false)
{
    /// <summary>
    /// Returns the size an object requests. A layout element takes precedence over a group, and a group over all other
    /// components.
    /// </summary>
    public static RequestedSize Of(Rectangle rectangle, Axis axis)
    {
        var content = new RequestedSize(-1, -1, -1);
        LayoutElement? element = null;
        LayoutGroup? group = null;
        foreach (var component in rectangle.Object.ComponentSpan)
        {
            if (component.IsDestroyed || !component.Enabled) continue;

            switch (component)
            {
                case LayoutElement found:
                    element = found;
                    break;
                case LayoutGroup found:
                    group = found;
                    break;
                case ILayoutSize other:
                    content = new(
                        Math.Max(content.Min, other.Min(axis)),
                        Math.Max(content.Preferred, other.Preferred(axis)),
                        Math.Max(content.Flexible, other.Flexible(axis)));
                    break;
            }
        }

        if (group is not null) content = group.Measure(axis);
        if (element is not null)
        {
            var own = element.GetRequestedSize(axis);
            content = new(
                FirstRequested(own.Min, content.Min),
                FirstRequested(own.Preferred, content.Preferred),
                FirstRequested(own.Flexible, content.Flexible));
        }

        if (content is { Min: < 0, Preferred: < 0, Flexible: < 0 })
        {
            var current = rectangle.Size[(int)axis];
            return new(current, current, 0, IsCurrentSize: true);
        }

        var min = Math.Max(content.Min, 0);
        return new(min, Math.Max(content.Preferred, min), Math.Max(content.Flexible, 0));
    }

    static float FirstRequested(float first, float second) => first >= 0 ? first : second;
}
