using SkiaSharp;

namespace Zorvane.Scripts;

public static partial class Look
{
    /// <summary>
    /// How far the face of a pressed button sinks, and how long it takes to sink and to rise again, in seconds.
    /// </summary>
    const float PressedY = -7;
    const float PressSeconds = 0.05f;
    const float ReleaseSeconds = 0.16f;

    static readonly Clip pressed = new Clip("Pressed", PressSeconds).Y("Face", new ClipKey(PressSeconds, PressedY));
    static readonly Clip released = Rise("Normal");
    static readonly Clip disabled = Grey(Rise("Disabled"), 1);
    static readonly Clip enabled = Grey(Rise("Enabled"), 0);

    /// <summary>A coral button for main actions.</summary>
    public static SceneObject MainButton(string text, Sprite? icon = null, float size = Medium) =>
        TextButton(size < Medium ? ButtonStyle.MainSmall : ButtonStyle.Main, text, icon, size, Bright);

    /// <summary>A light button for other actions.</summary>
    public static SceneObject QuietButton(string text, Sprite? icon = null, float size = Medium) =>
        TextButton(ButtonStyle.Quiet, text, icon, size, Ink);

    /// <summary>A round button with an icon.</summary>
    public static SceneObject RoundButton(Sprite icon, string? name = null) =>
        Raised(ButtonStyle.Quiet, name ?? Icons.NameOf(icon)).Size(96, 96 + ButtonStyle.Lip).With(Icons.OnButton(icon));

    /// <summary>Extends the clickable area of a small button.</summary>
    public static SceneObject ExtendPressArea(this SceneObject button, float left, float right, float above, float below)
    {
        var reach = Box("Reach").Fill(-left, -right, -above, -below).Add(out Image area);
        area.Color = Color.Clear;
        reach.SetParent(button);
        return button;
    }

    /// <summary>The button in the upper right corner that closes a card or popup.</summary>
    public static SceneObject CloseButton() => RoundButton(Icons.Close).Floating().Pin(Align.TopRight, -24, -24);

    /// <summary>A green card that is one large button. Its content sinks with it when pressed.</summary>
    public static SceneObject MeadowButton(string name)
    {
        var face = Meadow("Face").Fill(0, 0, 0, ButtonStyle.Lip).WithTopPivot();
        face.Get<Image>()!.TakesHits = false;
        var button = Art(Brush.Shared("MeadowLip", static () => Sprite.Draw(MeadowWidth, MeadowHeight + ButtonStyle.Lip, static canvas =>
            canvas.RoundRect(new(0, ButtonStyle.Lip, MeadowWidth, MeadowHeight + ButtonStyle.Lip), 48, Opaque(0x3F8F77)))), name);
        button.Get<Image>()!.TakesHits = true;
        button.With(face).Add(out ContentHolder inside).Add(out ButtonAnimation motion);
        inside.Holder = face;
        motion.activeStateAnimation = pressed;
        motion.normalStateAnimation = released;
        return button.WithHoverHighlight(48).WithSound(Sounds.Button);
    }

    /// <summary>
    /// Highlights a control and its current content on hover. Not needed with a <see cref="ButtonFace"/>, which
    /// highlights itself.
    /// </summary>
    public static SceneObject WithHoverHighlight(this SceneObject o, int corner)
    {
        var light = SlicedImage("Light", Brush.Shared("Light", () => Sprite.Draw(2 * corner + 12, 2 * corner + 12, canvas =>
            canvas.RoundRect(new(0, 0, 2 * corner + 12, 2 * corner + 12), corner, SKColors.White.WithAlpha(45)),
            new(corner, corner, corner, corner)), corner)).Floating().Fill().Tinted(Color.White with { A = 0 });
        o.Get(out Selectable control).Add(out HoverLight hover).With(light);
        (hover.Control, hover.Light) = (control, light.Get<Image>());
        hover.Light!.TakesHits = false;
        return o;
    }

    static SceneObject TextButton(ButtonStyle style, string text, Sprite? icon, float size, Color color)
    {
        var button = Raised(style, text).Height(120).Padded(30, 30, 0, 0);
        LayoutOf(button).MinWidth = 240;
        button.Add<SizeFitter>().Width = true;
        if (icon is not null) button.With(Art(icon, "Icon").Tinted(Icons.Has(icon) ? color : Color.White).Size(60, 60));
        button.With(Title(text, size).Tinted(color).Named("Text").Aligned(Align.Center).Fitted());
        return button;
    }

    /// <summary>
    /// A button with a face above a lip. Its children are laid out in a row on the face, and sink with it.
    /// </summary>
    public static SceneObject Raised(ButtonStyle style, string name, int corner = 1000) => Raised<CorvantisButton>(style, name, corner);

    public static SceneObject Raised<TButton>(ButtonStyle style, string name, int corner = 1000) where TButton : CorvantisButton, new()
    {
        var button = Box(name).Add(out TButton _);
        var lip = button.Add<Image>();
        var face = Box("Face").Fill(0, 0, 0, ButtonStyle.Lip).WithTopPivot().Add(out Image front).AsRow(spacing: 18);
        front.TakesHits = false;
        lip.Kind = front.Kind = ImageKind.Sliced;
        button.With(face).Add(out ContentHolder inside).Add(out ButtonFace skin).Add(out ButtonAnimation motion);
        inside.Holder = face;
        skin.Style = style;
        skin.Corner = corner;
        skin.Lip = lip;
        skin.Face = front;
        motion.activeStateAnimation = pressed;
        motion.normalStateAnimation = released;
        motion.disabledAnimation = disabled;
        motion.enabledAnimation = enabled;
        return button.WithSound(Sounds.Button);
    }

    /// <summary>
    /// Sets the pivot to the top, because the button clips expect the face to be at height 0 while the button is not
    /// pressed.
    /// </summary>
    static SceneObject WithTopPivot(this SceneObject face)
    {
        face.Rectangle.Pivot = new(0.5f, 1);
        face.Rectangle.AnchoredPosition = default;
        return face;
    }

    static Clip Rise(string name) => new Clip(name, ReleaseSeconds).Y("Face", new ClipKey(ReleaseSeconds, 0));

    static Clip Grey(Clip clip, float greyed) =>
        clip.Float<ButtonFace>("", static f => f.IsGreyed ? 1 : 0, static (f, v) => f.IsGreyed = v > 0, new ClipKey(0, greyed));
}
