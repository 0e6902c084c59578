using SkiaSharp;

namespace Zorvane.Scripts;

// Elements that only display something, such as badges and progress bars.
public static partial class Look
{
    static readonly Clip appear = new Clip("Appear", 0.15f).Alpha("", new(0, 0), new(0.15f, 1));

    /// <summary>An eye-catching badge with a short text or a number.</summary>
    public static SceneObject Badge(string text) =>
        Plate("Badge", 54, Coral, 15, shadow: 3).With(Title(text, Normal).Tinted(Bright).Named("Text"));

    /// <summary>A badge for an amount that the player has just received, such as "+50".</summary>
    public static SceneObject GainBadge(string text) =>
        Plate("GainBadge", 54, Leaf, 15, shadow: 3).With(Title(text, Normal).Tinted(Bright).Named("Text"));

    /// <summary>A star with the player's experience level.</summary>
    public static SceneObject LevelStar(string text) =>
        GoldenStar("LevelStar").With(Title(text, Small).Named("Text").Pin(Align.Center, 0, -2));

    /// <summary>A star with an experience level that has not been reached yet.</summary>
    public static SceneObject NextLevelStar(string text) =>
        EmptyStar("NextLevelStar").With(Title(text, Small).Tinted(QuietInk).Named("Text").Pin(Align.Center, 0, -2));

    /// <summary>A crown for the all-time high score.</summary>
    public static SceneObject GoldenCrown(float width) =>
        Art(Brush.Shared("GoldenCrown", static () => Sprite.Draw(200, 176, static canvas =>
    {
        const string shape = "M38 146L22 56L66 90L100 24L134 90L178 56L162 146Z";
        const string band = "M42 132H158";
        const string tips = "M22 50V50M100 20V20M178 50V50";
        canvas.Translate(0, 10);
        canvas.Line(shape, 18, Opaque(0xB87414));
        canvas.Translate(0, -10);
        canvas.Line(shape, 18, Opaque(0xF2A933));
        canvas.Fill(shape, Opaque(0xFFDD85), Opaque(0xF2A933));
        canvas.Line(band, 9, Opaque(0xFFEBB5));
        canvas.Line(tips, 30, Opaque(0xFFD36B));
        canvas.Line("M100 96V112", 20, Opaque(0xEA6348));
        canvas.Line("M97 96V99", 6, Opaque(0xFFC4B3));
    })), "Crown").Size(width, width * 0.88f);

    /// <summary>A short text with an icon, such as a number of coins.</summary>
    public static SceneObject Pill(Sprite sign, string text, string name = "Pill") =>
        Plate("Pill", 76, Paper, 12, shadow: 9).Named(name).AsRow(spacing: 18).Padded(12, 36, 0, 0).With(
            Art(sign, "Sign").Size(56, 56), Title(text, 38).Named("Text"));

    /// <summary>A golden disc with an icon.</summary>
    public static SceneObject Token(Sprite icon, float size = 58) =>
        Box("Token").Size(size, size).With(Art(Tiles.Coin).Fill(), Art(icon).Tinted(Ink).Fill(size / 4));

    /// <summary>A progress bar with a label. Its slider holds the value, but the player cannot move it.</summary>
    public static SceneObject Progress(string text = "", string name = "Progress")
    {
        var bar = SlicedImage(name, Strip(44, TrackColors)).Size(440, 44).Get(out Image track).Add(out Slider slider).With(
            Box("Fill").Add(out BarFill _).Fill().Get(out slider.Fill),
            Title(text, Small).Named("Text").Pin(Align.Center));
        track.TakesHits = false;
        slider.Fill.AnchorMax = new(0, 1);
        slider.Interactable = false;
        slider.DisabledColor = Color.White;
        return bar;
    }

    /// <summary>A circular progress bar.</summary>
    public static SceneObject Ring(string name = "Ring")
    {
        var ring = Art(Brush.Shared("RingTrack", static () => DrawRing(Hollow)), name).With(
            Art(Brush.Shared("Ring", static () => DrawRing(Leaf)), "Done").Fill().Get(out Image done)).Add(out CircleProgressbar bar);
        done.Kind = ImageKind.Filled;
        done.Fill = FillKind.Radial;
        bar.progressBarImage = done;
        bar.Progress = 0;
        return ring;

        static Sprite DrawRing(Color color) => Sprite.Draw(96, 96, canvas => canvas.Rim(new(0, 0, 96, 96), 48, 12, color.ToSkia()));
    }

    /// <summary>A spinning loading indicator.</summary>
    public static SceneObject Spinner()
    {
        var spinner = Art(Brush.Shared("Spinner", static () => Sprite.Draw(96, 96, static canvas =>
        {
            canvas.Line("M48 10A38 38 0 1 1 10 48", 10, Leaf.ToSkia());
            canvas.Line("M13.6 32A38 38 0 0 1 32 13.6", 10, Opaque(0xAFDFCD));
        })), "Spinner").Add(out ClipPlayer player);
        player.Clips.Add(new Clip("Spin", 1, loop: true).Turn("", new(0, 0), new(1, -360, Ease.Linear)));
        player.PlayOnEnable = true;
        return spinner;
    }

    /// <summary>A pointing hand. Its pivot is the fingertip.</summary>
    public static SceneObject Hand()
    {
        var hand = Art(Brush.Shared("Hand", static () => Sprite.Draw(144, 144, static canvas =>
        {
            canvas.Scale(1.5f);
            const string lines = "M41 62V19M55 64V47M67 66V51M78 68V57M41 70L27 58M50 76H70";
            canvas.Translate(0, 3);
            canvas.Line(lines, 20, SKColors.Black.WithAlpha(50));
            canvas.Translate(0, -3);
            canvas.Line(lines, 19, Ink.ToSkia());
            canvas.Line(lines, 12, Paper.ToSkia());
            canvas.Line("M50 58V70H70V60", 14, Paper.ToSkia());
            canvas.Line("M48.5 50V58M61 52V60M72.5 57V63", 2.5f, Ink.ToSkia());
        })), "Hand");
        hand.Rectangle.Pivot = new(41 / 96f, 1 - 12 / 96f);
        return hand;
    }

    /// <summary>
    /// A tooltip above or below the object that its tail points at. Its children are laid out in a column.
    /// </summary>
    public static SceneObject Tooltip(string name = "Tooltip", bool above = true) =>
        Card(name).AsColumn(spacing: 12, around: 36).With(Tail(above));

    /// <summary>The tail of a tooltip. It points down if the tooltip is above its target, and up otherwise.</summary>
    public static SceneObject Tail(bool above = true)
    {
        var tail = Art(Brush.Shared("Tail", static () => Sprite.Draw(60, 34, static canvas =>
            canvas.Fill("M0 0H60C48 2 42 12 36 26Q30 36 24 26C18 12 12 2 0 0Z", Paper.ToSkia()))), "Tail").Floating();
        if (above) return tail.Pin(Align.Bottom, 0, -32);
        tail.Pin(Align.Top, 0, 2).Rectangle.LocalScale = new(1, -1, 1);
        return tail;
    }

    /// <summary>Makes the object fade in whenever it is shown.</summary>
    public static SceneObject WithFadeIn(this SceneObject o)
    {
        var player = o.Add(out CanvasGroup _).Add<ClipPlayer>();
        player.Clips = [appear];
        player.PlayOnEnable = true;
        return o;
    }

    /// <summary>A sign with the amount of a reward.</summary>
    public static SceneObject AmountSign(string text) =>
        Plate("AmountSign", 72, Leaf, 24, shadow: 4).With(Title(text, Medium).Tinted(Bright).Named("Text"));

    /// <summary>A coloured plate that is as wide as its content, but at least as wide as it is high.</summary>
    static SceneObject Plate(string name, int height, Color color, int sidePadding, float shadow)
    {
        var plate = SlicedImage(name, Brush.Shared(name, () => Sprite.Draw(height + 12, height, canvas =>
        {
            var box = new SKRect(0, 0, height + 12, height);
            canvas.Shadow(box, height / 2f, shadow, shadow, 0.25f);
            canvas.RoundRect(box, height / 2f, color.ToSkia());
        }, Brush.SideBorders(height / 2, height), bleed: 5 * shadow))).AsRow().Padded(sidePadding, sidePadding, 0, 0).Height(height);
        LayoutOf(plate).MinWidth = height;
        return plate;
    }

    /// <summary>Sets the padding of a row or column.</summary>
    public static SceneObject Padded(this SceneObject o, int left, int right, int top, int bottom)
    {
        Part<LayoutGroup>(ContentOf(o)).Padding = new(left, right, top, bottom);
        return o;
    }
}
