namespace Zorvane.Scripts;

/// <summary>
/// Draws the face and lip of a button to match its height. Highlights the face on hover, and greys out disabled
/// buttons.
/// </summary>
public sealed class ButtonFace : Component, ILayoutSize, IPointerEnter, IPointerExit
{
    const float SidePadding = 18;
    /// <summary>The tint for bright text on a greyed-out face, where it would otherwise be unreadable.</summary>
    static readonly Color dimmedTextTint = new(0.47f, 0.45f, 0.38f);

    public Image? Lip;
    public Image? Face;
    public ButtonStyle Style = ButtonStyle.Quiet;
    /// <summary>The corner radius. It is limited to half the height of the face.</summary>
    public int Corner = 1000;

    bool isGreyed;
    bool isLit;

    public bool IsGreyed
    {
        get => isGreyed;
        set
        {
            if (isGreyed == value) return;
            isGreyed = value;
            Show();
            TintContent();
        }
    }

    public float Min(Axis axis) => -1;
    public float Flexible(Axis axis) => -1;

    public float Preferred(Axis axis)
    {
        if (axis == Axis.Vertical) return -1;
        return Face!.Get<LayoutGroup>()!.Preferred(axis) + 2 * SidePadding;
    }

    void IPointerEnter.OnPointerEnter(PointerEvent e) => Light(true);
    void IPointerExit.OnPointerExit(PointerEvent e) => Light(false);

    protected override void OnEnabled() => Show();
    protected override void OnDisabled() => isLit = false;
    protected override void OnRectangleChanged() => Show();

    void Light(bool on)
    {
        isLit = on;
        Show();
    }

    void Show()
    {
        var style = isGreyed ? ButtonStyle.Greyed : Style;
        var height = (int)MathF.Round(Rectangle.Size.Y);
        if (height <= ButtonStyle.Lip) return;

        var faceHeight = height - (int)ButtonStyle.Lip;
        var corner = Math.Min(Corner, faceHeight / 2);
        Lip!.Sprite = style.Base(height, corner);
        Face!.Sprite = isLit ? style.LitFace(faceHeight, corner) : style.Face(faceHeight, corner);
    }

    /// <summary>Dims the content of the face while the button is greyed out.</summary>
    void TintContent()
    {
        foreach (var graphic in Face!.Object.GetAllInChildren<Graphic>(withInactive: true))
        {
            var isBrightText = graphic is TextLabel { FaceColor.G: > 0.6f };
            if (isBrightText) graphic.Color = isGreyed ? dimmedTextTint : Color.White;
            else if (graphic != Face) graphic.Color = graphic.Color with { A = isGreyed ? 0.5f : 1 };
        }
    }
}
