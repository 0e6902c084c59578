namespace Zorvane.Engine;

/// <summary>A horizontal bar that selects or displays a number.</summary>
public class Slider : Selectable, IDrag
{
    float min;
    float max = 1;
    float value;
    /// <summary>How far from the current value the handle was grabbed, as a fraction of the bar.</summary>
    float grabOffset;

    public readonly WiredEvent<float> Changed = new();

    /// <summary>
    /// The filled part of the bar, which ends at the current value. It is stretched or, if it has a filled image, the
    /// image's fill amount is set instead.
    /// </summary>
    public Rectangle? Fill;

    /// <summary>The handle, which is positioned at the current value.</summary>
    public Rectangle? Handle;

    public float Min
    {
        get => min;
        set
        {
            if (Replace(ref min, value)) Reapply();
        }
    }

    public float Max
    {
        get => max;
        set
        {
            if (Replace(ref max, value)) Reapply();
        }
    }

    public bool WholeNumbers
    {
        get;
        set
        {
            if (Replace(ref field, value)) Reapply();
        }
    }

    public float Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetSilently(value);
            if (this.value != before) Changed.Invoke(this.value);
        }
    }

    /// <summary>The value as a fraction of the range, from 0 to 1.</summary>
    public float Normalized
    {
        get => max > min ? (value - min) / (max - min) : 0;
        set => Value = min + Maths.Clamp(value, 0, 1) * (max - min);
    }

    public void SetSilently(float value)
    {
        this.value = Constrain(value);
        ShowValue();
    }

    /// <summary>Sets the range and the value without raising <see cref="Changed"/>.</summary>
    public void SetSilently(float value, float min, float max)
    {
        this.min = min;
        this.max = max;
        SetSilently(value);
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        grabOffset = 0;
        if (!Accepts(e)) return;

        var fraction = GetFractionAt(e);
        if (IsOnHandle(e)) grabOffset = fraction - Normalized;
        else Normalized = fraction;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (Accepts(e)) Normalized = GetFractionAt(e) - grabOffset;
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        ShowValue();
    }

    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        var from = (Slider)source;
        min = from.min;
        max = from.max;
        value = from.value;
        WholeNumbers = from.WholeNumbers;
    }

    float Constrain(float wanted)
    {
        if (float.IsNaN(wanted)) return min;
        var inside = Maths.Clamp(wanted, min, max);
        return WholeNumbers ? MathF.Round(inside) : inside;
    }

    void Reapply()
    {
        Value = value;
        ShowValue();
    }

    bool IsOnHandle(PointerEvent e)
    {
        if (Handle is null || !Handle.ScreenToLocal(e.Position, out var point)) return false;
        return Handle.Local.Contains(point);
    }

    /// <summary>
    /// Returns the pointer's position along the bar: 0 at the left end and 1 at the right end. If the pointer is beyond
    /// an end, the result is outside this range.
    /// </summary>
    float GetFractionAt(PointerEvent e)
    {
        var bar = (Handle ?? Fill)?.Parent ?? Rectangle;
        if (!bar.ScreenToLocal(e.Position, out var point) || bar.Local.Width <= 0) return Normalized;
        return (point.X - bar.Local.X) / bar.Local.Width;
    }

    void ShowValue()
    {
        var fraction = Normalized;
        if (Fill is not null)
        {
            if (Fill.Object.Get<Image>() is { Kind: ImageKind.Filled } image) image.FillAmount = fraction;
            else Fill.AnchorMax = new(fraction, Fill.AnchorMax.Y);
        }
        if (Handle is not null)
        {
            Handle.AnchorMin = new(fraction, Handle.AnchorMin.Y);
            Handle.AnchorMax = new(fraction, Handle.AnchorMax.Y);
        }
    }
}
