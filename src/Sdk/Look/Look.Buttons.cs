using SkiaSharp;

namespace Zorvane.Scripts;

public static partial class Look
{
    /// <summary>How far the face of a pressed button sinks.</summary>
    const float PressedY = -7;
    /// <summary>How long the face takes to sink.</summary>
    const float PressSeconds = 0.05f;
    /// <summary>How long the face takes to rise again.</summary>
    const float ReleaseSeconds = 0.16f;

    static readonly Clip pressed = new Clip("Pressed", PressSeconds).Y("Face", new ClipKey(PressSeconds, PressedY));
    static readonly Clip released = Rise("Normal");
    static readonly Clip disabled = Grey(Rise("Disabled"), greyed: 1);
    static readonly Clip enabled = Grey(Rise("Enabled"), greyed: 0);

    /// <summary>A coral button for main actions.</summary>
    public static SceneObject MainButton(string text, Sprite? icon = null, float size = Medium) =>
        TextButton(size < Medium ? ButtonStyle.MainSmall : ButtonStyle.Main, text, icon, size, Bright);

    /// <summary>A light button for other actions.</summary>
    public static SceneObject QuietButton(string text, Sprite? icon = null, float size = Medium) =>
        TextButton(ButtonStyle.Quiet, text, icon, size, Ink);

    /// <summary>A round button with an icon.</summary>
    public static SceneObject RoundButton(Sprite icon, string? name = null)
    {
        var button = Raised(ButtonStyle.Quiet, name ?? Icons.NameOf(icon)).Size(96, 96 + ButtonStyle.Lip);
        return button.With(Icons.OnButton(icon));
    }

    /// <summary>Extends the clickable area of a small button.</summary>
    public static SceneObject ExtendPressArea(
        this SceneObject button, float left, float right, float above, float below)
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
        var face = Meadow("Face").Fill(left: 0, right: 0, top: 0, bottom: ButtonStyle.Lip).WithTopPivot();
        face.Get<Image>()!.TakesHits = false;

        var button = Art(Brush.Shared("MeadowLip", DrawMeadowLip), name);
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
        var sprite = Brush.Shared("Light", corner, DrawHoverLight);
        var light = SlicedImage("Light", sprite).Floating().Fill().Tinted(Color.White with { A = 0 });
        var image = light.Get<Image>()!;
        image.TakesHits = false;

        o.Get(out Selectable control).Add(out HoverLight hover).With(light);
        hover.Control = control;
        hover.Light = image;
        return o;
    }

    /// <summary>
    /// A button with a face above a lip. Its children are laid out in a row on the face, and sink with it.
    /// </summary>
    public static SceneObject Raised(ButtonStyle style, string name, int corner = 1000) =>
        Raised<CorvantisButton>(style, name, corner);

    public static SceneObject Raised<TButton>(ButtonStyle style, string name, int corner = 1000)
        where TButton : CorvantisButton, new()
    {
        var button = Box(name).Add(out TButton _).Add(out Image lip);
        lip.Kind = ImageKind.Sliced;

        var face = Box("Face").Fill(left: 0, right: 0, top: 0, bottom: ButtonStyle.Lip).WithTopPivot();
        face.Add(out Image front).AsRow(spacing: 18);
        front.Kind = ImageKind.Sliced;
        front.TakesHits = false;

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

    static SceneObject TextButton(ButtonStyle style, string text, Sprite? icon, float size, Color color)
    {
        var button = Raised(style, text).Height(120).Padded(left: 30, right: 30, top: 0, bottom: 0);
        LayoutOf(button).MinWidth = 240;
        button.Add<SizeFitter>().Width = true;

        if (icon is not null)
        {
            var tint = Icons.Has(icon) ? color : Color.White;
            button.With(Art(icon, "Icon").Tinted(tint).Size(60, 60));
        }
        return button.With(Title(text, size).Tinted(color).Named("Text").Aligned(Align.Center).Fitted());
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

    static Clip Grey(Clip clip, float greyed) => clip.Float<ButtonFace>(
        "",
        static face => face.IsGreyed ? 1 : 0,
        static (face, value) => face.IsGreyed = value > 0,
        new ClipKey(0, greyed));

    static Sprite DrawMeadowLip()
    {
        var lip = new SKRect(0, ButtonStyle.Lip, MeadowWidth, MeadowHeight + ButtonStyle.Lip);
        return Sprite.Draw(lip.Right, lip.Bottom, canvas => canvas.RoundRect(lip, corner: 48, Opaque(0x3F8F77)));
    }

    static Sprite DrawHoverLight(int corner)
    {
        var side = 2 * corner + 12;
        var light = SKColors.White.WithAlpha(45);
        return Sprite.Draw(
            side,
            side,
            canvas => canvas.RoundRect(new(0, 0, side, side), corner, light),
            border: new(corner, corner, corner, corner));
    }
}
