using System.Numerics;

/// <summary>
/// Moves, resizes or pads its object if one end of the screen is outside the safe area, for example because of a notch.
/// </summary>
public class IPhoneXCheck : ScreenAdapter
{
    public enum Mode
    {
        Position,
        PreferredHeight,
        TopPadding,
        BottomPadding,
        LayoutGroupTopPadding,
        LayoutGroupBottomPadding,
        Height,
        MinHeight,
        Width,
    }

    public enum SafeArea { Top = 1, Bottom = 2 }

    public Mode mode;
    /// <summary>The end of the screen to check.</summary>
    public SafeArea safeArea = SafeArea.Top;
    /// <summary>How far to move, resize or pad the object, in canvas units.</summary>
    public float padding;
    /// <summary>Whether the padding is currently applied.</summary>
    public bool adjustmentEnabled;

    protected override void Adapt() => CanvasChangedHandler();

    public void CanvasChangedHandler() => UpdateAdjustment(NeedToApplyAdjustment());

    /// <summary>
    /// Applies the padding if it is needed, otherwise removes it. Does nothing if that has already been done.
    /// </summary>
    public void UpdateAdjustment(bool needed)
    {
        if (needed == adjustmentEnabled) return;

        DoAdjustment(needed ? padding : -padding);
        adjustmentEnabled = needed;
    }

    public bool NeedToApplyAdjustment()
    {
        if (safeArea == 0) Log.Error("[IPhoneXCheck] Please update safe area value to either Top or Bottom");
        if (ScreenManager.Instance is not { } screen) return false;

        return safeArea switch
        {
            SafeArea.Top => screen.HasTopSafeArea(),
            SafeArea.Bottom => screen.HasBottomSafeArea(),
            _ => false,
        };
    }

    public virtual void DoAdjustment(float offset)
    {
        var rectangle = Rectangle;
        var element = Get<LayoutElement>();
        var group = Get<LayoutGroup>();

        switch (mode)
        {
            case Mode.Position: rectangle.AnchoredPosition += new Vector2(0, offset); break;
            case Mode.TopPadding: rectangle.OffsetMax += new Vector2(0, offset); break;
            case Mode.BottomPadding: rectangle.OffsetMin += new Vector2(0, offset); break;
            case Mode.Height: rectangle.SizeDelta += new Vector2(0, offset); break;
            case Mode.Width: rectangle.SizeDelta += new Vector2(offset, 0); break;
            case Mode.PreferredHeight when element is not null: element.PreferredHeight += offset; break;
            case Mode.MinHeight when element is not null: element.MinHeight += offset; break;
            case Mode.LayoutGroupTopPadding when group is not null:
                group.Padding = group.Padding with { Top = group.Padding.Top + (int)offset };
                break;
            case Mode.LayoutGroupBottomPadding when group is not null:
                group.Padding = group.Padding with { Bottom = group.Padding.Bottom + (int)offset };
                break;
        }
    }

    /// <summary>
    /// Applies the padding of every <see cref="IPhoneXCheck"/> in the scene, regardless of the device.
    /// </summary>
    public static void ForceApply()
    {
        foreach (var check in Scene.FindAll<IPhoneXCheck>()) check.UpdateAdjustment(true);
    }
}

/// <summary>An <see cref="IPhoneXCheck"/> that also updates the layout immediately after each change.</summary>
public sealed class IPhoneXCheckExtended : IPhoneXCheck
{
    public override void DoAdjustment(float paddingOffset)
    {
        base.DoAdjustment(paddingOffset);
        UIHelpers.RebuildLayout(Rectangle);
    }
}
