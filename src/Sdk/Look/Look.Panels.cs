using SkiaSharp;

namespace Zorvane.Scripts;

// Cards, popups and screens that dim what is behind them.
public static partial class Look
{
    // Created on first use, because the colours are static fields in another file and may not be initialised yet.
    static AnimatorGraph ShadeMotion => field ??= DimmedScreenMotion(Shade);
    static AnimatorGraph DuskMotion => field ??= DimmedScreenMotion(Dusk);

    /// <summary>A sheet of paper with a shadow, for content that belongs together.</summary>
    public static SceneObject Card(string name = "Card") =>
        SlicedImage(name, Brush.Shared("Card", static () => DrawSheet(corner: 40)));

    /// <summary>A flat area, slightly darker than a card.</summary>
    public static SceneObject Tray(string name = "Tray") => SlicedImage(name, Brush.Shared("Tray", DrawTray));

    /// <summary>A thin horizontal line, for example between the items of a list.</summary>
    public static SceneObject Divider()
    {
        var line = Box("Divider").Size(24, 4).Grow();
        var image = line.Add<Image>();
        image.Color = Hollow;
        image.TakesHits = false;
        return line;
    }

    /// <summary>
    /// A card over a dimmed screen. Its children are laid out in a column on the card, which is named "Panel" and as
    /// high as its content.
    /// </summary>
    public static SceneObject Popup(string name)
    {
        var popup = DimmedScreen(name);
        var sheet = Brush.Shared("Popup", static () => DrawSheet(corner: 48));
        var panel = SlicedImage("Panel", sheet).Width(860).AsColumn(spacing: 36, around: 60);
        popup.With(panel);

        var hiding = popup.Add<HideCardWhileCovered>();
        hiding.card = panel.Add<CanvasGroup>();
        hiding.shade = popup.Get<Image>()!;
        panel.Add<GroupFadeLayer>();

        popup.Add<ContentHolder>().Holder = panel;
        return popup;
    }

    /// <summary>A row of buttons that together fill the width of a popup or card.</summary>
    public static SceneObject AnswerButtons(params ReadOnlySpan<SceneObject> buttons)
    {
        foreach (var button in buttons) button.Grow();
        return Row(buttons).Padded(left: 0, right: 0, top: 12, bottom: 0).Named("Answers").Grow();
    }

    /// <summary>A screen that dims everything behind it, so that its content stands out.</summary>
    public static SceneObject DimmedScreen(string name) => DimmedScreen(name, Shade, ShadeMotion);

    /// <summary>A screen that dims everything behind it more strongly, to present a reward.</summary>
    public static SceneObject Stage(string name, AnimatorGraph? motion = null) =>
        DimmedScreen(name, Dusk, motion ?? DuskMotion);

    /// <summary>Adds the components that animate the opening and closing of a screen.</summary>
    public static SceneObject WithOpenCloseAnimations(this SceneObject screen, AnimatorGraph motion)
    {
        var animator = screen.Add(out CanvasGroup _).Add<Animator>();
        animator.Graph = motion;
        animator.KeepState = true;   // a hidden screen that reappears does not open again
        return screen;
    }

    /// <summary>
    /// Adds the dimming to the opening clip of a screen that was created with <see cref="DimmedScreen(string)"/> or
    /// <see cref="Stage"/>.
    /// </summary>
    public static Clip Darken(this Clip opening, Color shade) => opening.Float<Image>(
        "",
        static image => image.Color.A,
        static (image, alpha) => image.Color = image.Color with { A = alpha },
        new(0, 0),
        new(0.2f, shade.A));

    /// <summary>
    /// Creates the animations of a dimmed screen. The background darkens slowly, but the content becomes opaque almost
    /// immediately, so that nothing shows through it.
    /// </summary>
    static AnimatorGraph DimmedScreenMotion(Color shade)
    {
        var opening = new Clip("Opening", 0.3f)
            .Alpha("", new(0, 0), new(0.08f, 1))
            .Darken(shade)
            .Scale("Panel", new(0, 0.84f), new(0.17f, 1.025f), new(0.3f, 1, Ease.InOutQuad))
            .Call<SoundEffectPlayer>(0, static player => player.Play());
        var closing = new Clip("Close", 0.15f)
            .Alpha("", new ClipKey(0.15f, 0, Ease.InOutQuad))
            .Scale("Panel", new ClipKey(0.15f, 0.92f, Ease.InOutQuad))
            .Call<SoundEffectPlayer>(0, static player => player.Play());
        return ScreenAnimations.Make(opening, closing: closing);
    }

    static SceneObject SlicedImage(string name, Sprite sprite)
    {
        var image = new SceneObject(name).Add<Image>();
        image.Sprite = sprite;
        image.Kind = ImageKind.Sliced;
        return image.Object;
    }

    static Sprite DrawSheet(float corner)
    {
        var side = 2 * corner + 24;
        var border = (int)corner + 6;
        return Sprite.Draw(side, side, Draw, border: new(border, border, border, border), bleed: 78);

        void Draw(SKCanvas canvas)
        {
            var box = new SKRect(0, 0, side, side);
            canvas.Shadow(box, corner, below: 18, blur: 19, strength: 0.24f);
            canvas.Shadow(box, corner, below: 3, blur: 4, strength: 0.10f);
            canvas.RoundRect(box, corner, Paper.ToSkia());
        }
    }

    static Sprite DrawTray() => Sprite.Draw(
        72,
        72,
        static canvas => canvas.RoundRect(new(0, 0, 72, 72), corner: 24, Opaque(0xF4EEDF)),
        border: new(30, 30, 30, 30));

    static SceneObject DimmedScreen(string name, Color color, AnimatorGraph motion)
    {
        var screen = Box(name).Fill();
        var shade = screen.Add<Image>();
        shade.Color = color;
        shade.RepeatsInMargins = true;

        screen.WithOpenCloseAnimations(motion).Add<GroupFadeLayer>();

        // The opening clip plays the first sound, the closing clip the second one.
        var player = screen.Add<SoundEffectPlayer>();
        player.soundEffects = [Sounds.PopupOpen, Sounds.PopupClose];
        player.playOrder = SoundEffectPlayer.Order.Sequential;
        return screen;
    }
}
