using SkiaSharp;

namespace Zorvane.Scripts;

public static partial class Look
{
    /// <summary>A sheet of paper with a shadow, for content that belongs together.</summary>
    public static SceneObject Card(string name = "Card") => SlicedImage(name, Brush.Shared("Card", static () => DrawSheet(40)));

    /// <summary>A flat area, slightly darker than a card.</summary>
    public static SceneObject Tray(string name = "Tray") => SlicedImage(name, Brush.Shared("Tray", static () =>
        Sprite.Draw(72, 72, static canvas => canvas.RoundRect(new(0, 0, 72, 72), 24, Opaque(0xF4EEDF)), new(30, 30, 30, 30))));

    /// <summary>A thin horizontal line, for example between the items of a list.</summary>
    public static SceneObject Divider()
    {
        var line = Box("Divider").Size(24, 4).Grow();
        var image = line.Add<Image>();
        (image.Color, image.TakesHits) = (Hollow, false);
        return line;
    }

    /// <summary>
    /// Creates the animations of a dimmed screen. The background darkens slowly, but the content becomes opaque almost immediately, so that
    /// nothing shows through it.
    /// </summary>
    static AnimatorGraph DimmedScreenMotion(Color shade) => ScreenAnimations.Make(
        opening: new Clip("Opening", 0.3f).Alpha("", new(0, 0), new(0.08f, 1)).Darken(shade)
            .Scale("Panel", new(0, 0.84f), new(0.17f, 1.025f), new(0.3f, 1, Ease.InOutQuad))
            .Call<SoundEffectPlayer>(0, static p => p.Play()),
        closing: new Clip("Close", 0.15f).Alpha("", new ClipKey(0.15f, 0, Ease.InOutQuad))
            .Scale("Panel", new ClipKey(0.15f, 0.92f, Ease.InOutQuad))
            .Call<SoundEffectPlayer>(0, static p => p.Play()));

    static readonly AnimatorGraph dimmedScreenMotion = DimmedScreenMotion(Shade), stageMotion = DimmedScreenMotion(Dusk);

    /// <summary>
    /// Adds the dimming to the opening clip of a screen that was created with <see cref="DimmedScreen(string)"/> or <see cref="Stage"/>.
    /// </summary>
    public static Clip Darken(this Clip opening, Color shade) => opening.Float<Image>(
        "", static i => i.Color.A, static (i, alpha) => i.Color = i.Color with { A = alpha }, new(0, 0), new(0.2f, shade.A));

    /// <summary>
    /// A card over a dimmed screen. Its children are laid out in a column on the card, which is named "Panel" and as high as its content.
    /// </summary>
    public static SceneObject Popup(string name)
    {
        var popup = DimmedScreen(name);
        var panel = SlicedImage("Panel", Brush.Shared("Popup", static () => DrawSheet(48))).Width(860).AsColumn(spacing: 36, around: 60);
        popup.With(panel).Add(out HideCardWhileCovered hiding);
        panel.Add(out hiding.card).Add(out GroupFadeLayer _);
        hiding.shade = popup.Get<Image>()!;
        popup.Add<ContentHolder>().Holder = panel;
        return popup;
    }

    /// <summary>A row of buttons that together fill the width of a popup or card.</summary>
    public static SceneObject AnswerButtons(params ReadOnlySpan<SceneObject> buttons)
    {
        foreach (var button in buttons) button.Grow();
        return Row(buttons).Padded(0, 0, 12, 0).Named("Answers").Grow();
    }

    /// <summary>A screen that dims everything behind it, so that its content stands out.</summary>
    public static SceneObject DimmedScreen(string name) => DimmedScreen(name, Shade, dimmedScreenMotion);

    /// <summary>A screen that dims everything behind it more strongly, to present a reward.</summary>
    public static SceneObject Stage(string name) => DimmedScreen(name, Dusk, stageMotion);

    static SceneObject DimmedScreen(string name, Color color, AnimatorGraph motion)
    {
        var screen = Box(name).Fill();
        var shade = screen.Add<Image>();
        (shade.Color, shade.RepeatsInMargins) = (color, true);
        screen.WithOpenCloseAnimations().Add(out GroupFadeLayer _).Add(out SoundEffectPlayer player).Get<Animator>()!.Graph = motion;
        (player.soundEffects, player.playOrder) = ([Sounds.PopupOpen, Sounds.PopupClose], SoundEffectPlayer.Order.Sequential);
        return screen;
    }

    /// <summary>Adds the components that animate the opening and closing of a screen.</summary>
    static SceneObject WithOpenCloseAnimations(this SceneObject screen)
    {
        screen.Add<CanvasGroup>();
        var animator = screen.Add<Animator>();
        (animator.Graph, animator.KeepState) = (ScreenAnimations.Graph, true);
        return screen;
    }

    static SceneObject SlicedImage(string name, Sprite sprite)
    {
        var image = new SceneObject(name).Add<Image>();
        (image.Sprite, image.Kind) = (sprite, ImageKind.Sliced);
        return image.Object;
    }

    static Sprite DrawSheet(float corner)
    {
        var side = 2 * corner + 24;
        var border = (int)corner + 6;
        return Sprite.Draw(side, side, canvas =>
        {
            var box = new SKRect(0, 0, side, side);
            canvas.Shadow(box, corner, 18, 19, 0.24f);
            canvas.Shadow(box, corner, 3, 4, 0.10f);
            canvas.RoundRect(box, corner, Paper.ToSkia());
        }, new(border, border, border, border), bleed: 78);
    }
}
