namespace Zorvane.Engine;

/// <summary>
/// Places children one after another. Every child gets at least its minimum size. If there is more space, the children
/// grow towards their preferred sizes. Those with a flexible weight share any space that then remains.
/// </summary>
public abstract class LinearGroup : LayoutGroup
{
    readonly Axis main;

    private protected LinearGroup(Axis main) => this.main = main;

    /// <summary>
    /// Whether all children are stretched to fill the group along the other axis, and not only those with a flexible
    /// weight.
    /// </summary>
    public bool Stretch { get; set => Write(ref field, value); }

    public override void LayoutAxis(Axis axis)
    {
        if (axis == main) ArrangeMainAxis();
        else ArrangeCrossAxis(axis);
    }

    protected internal override RequestedSize Measure(Axis axis)
    {
        var (min, preferred, flexible) = axis == main ? MeasureMainAxis() : MeasureCrossAxis(axis);
        var around = Padding.Both(axis) + (axis == main ? Gaps : 0);
        return new(min + around, preferred + around, flexible);
    }

    float Gaps => Spacing * Math.Max(Placed.Length - 1, 0);

    (float Min, float Preferred, float Flexible) MeasureMainAxis()
    {
        var min = 0f;
        var preferred = 0f;
        var flexible = 0f;
        foreach (var child in Placed)
        {
            var requested = RequestedSize.Of(child, main);
            min += requested.Min;
            preferred += requested.Preferred;
            flexible += requested.Flexible;
        }
        return (min, preferred, flexible);
    }

    (float Min, float Preferred, float Flexible) MeasureCrossAxis(Axis axis)
    {
        var min = 0f;
        var preferred = 0f;
        var flexible = 0f;
        foreach (var child in Placed)
        {
            var requested = RequestedSize.Of(child, axis);

            // Ignore stretched children that request no size. Their current size is set by this group, so it does not
            // show how much space they need.
            if (Stretch && requested.IsCurrentSize) continue;

            min = Math.Max(min, requested.Min);
            preferred = Math.Max(preferred, requested.Preferred);
            flexible = Math.Max(flexible, requested.Flexible);
        }
        return (min, preferred, flexible);
    }

    void ArrangeMainAxis()
    {
        var (min, preferred, flexible) = MeasureMainAxis();
        var room = Rectangle.Size[(int)main] - Padding.Both(main) - Gaps;

        // How far all children grow from their minimum to their preferred size, as a fraction.
        var growth = preferred > min ? Maths.Clamp((room - min) / (preferred - min), 0, 1) : 1;
        var perWeight = flexible > 0 ? Math.Max(room - preferred, 0) / flexible : 0;

        var childrenLength = min + (preferred - min) * growth + flexible * perWeight;
        var at = Start(main, childrenLength + Gaps);
        foreach (var child in Placed)
        {
            var requested = RequestedSize.Of(child, main);
            var grownLength = requested.Min + (requested.Preferred - requested.Min) * growth;
            var length = grownLength + requested.Flexible * perWeight;
            child.Place(main, at, length);
            at += length + Spacing;
        }
    }

    void ArrangeCrossAxis(Axis axis)
    {
        var room = Rectangle.Size[(int)axis] - Padding.Both(axis);
        foreach (var child in Placed)
        {
            var requested = RequestedSize.Of(child, axis);
            var minLength = requested.IsCurrentSize ? 0 : requested.Min;
            var isStretched = Stretch || requested.Flexible > 0;
            var length = isStretched
                ? Math.Max(room, minLength)
                : Maths.Clamp(requested.Preferred, requested.Min, room);
            child.Place(axis, Start(axis, length), length);
        }
    }

    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        Stretch = ((LinearGroup)source).Stretch;
    }
}

/// <summary>Places children from left to right.</summary>
public class HorizontalGroup() : LinearGroup(Axis.Horizontal);

/// <summary>Places children from top to bottom.</summary>
public class VerticalGroup() : LinearGroup(Axis.Vertical);
