using SkiaSharp;

namespace Zorvane.Scripts;

// Elements that only display something, such as badges and progress bars.
public static partial class Look
{
    static readonly Clip appear = new Clip("Appear", 0.15f).Alpha("", new(0, 0), new(0.15f, 1));

    /// <summary>An eye-catching badge with a short text or a number.</summary>
    public static SceneObject Badge(string text) =>
        Plate("Badge", 54, Coral, sidePadding: 15, shadow: 3).With(Title(text, Normal).Tinted(Bright).Named("Text"));

    /// <summary>A badge for an amount that the player has just received, such as "+50".</summary>
    public static SceneObject GainBadge(string text) =>
        Plate("GainBadge", 54, Leaf, sidePadding: 15, shadow: 3).With(Title(text, Normal).Tinted(Bright).Named("Text"));

    /// <summary>A star with the player's experience level.</summary>
    public static SceneObject LevelStar(string text) =>
        GoldenStar("LevelStar").With(Title(text, Small).Named("Text").Pin(Align.Center, 0, -2));

    /// <summary>A star with an experience level that has not been reached yet.</summary>
    public static SceneObject NextLevelStar(string text) =>
        EmptyStar("NextLevelStar").With(Title(text, Small).Tinted(QuietInk).Named("Text").Pin(Align.Center, 0, -2));

    /// <summary>A crown for the all-time high score.</summary>
    public static SceneObject GoldenCrown(float width)
    {
        var sprite = Brush.Shared("GoldenCrown", static () => Sprite.Draw(200, 176, DrawCrown));
        return Art(sprite, "Crown").Size(width, width * 0.88f);
    }

    /// <summary>A short text with an icon, such as a number of coins.</summary>
    public static SceneObject Pill(Sprite sign, string text, string name = "Pill")
    {
        var pill = Plate("Pill", 76, Paper, sidePadding: 12, shadow: 9).Named(name);
        pill.AsRow(spacing: 18).Padded(left: 12, right: 36, top: 0, bottom: 0);
        return pill.With(Art(sign, "Sign").Size(56, 56), Title(text, 38).Named("Text"));
    }

    /// <summary>A golden disc with an icon.</summary>
    public static SceneObject Token(Sprite icon, float size = 58) =>
        Box("Token").Size(size, size).With(Art(Tiles.Coin).Fill(), Art(icon).Tinted(Ink).Fill(size / 4));

    /// <summary>A progress bar with a label. Its slider holds the value, but the player cannot move it.</summary>
    public static SceneObject Progress(string text = "", string name = "Progress", int height = 44)
    {
        var bar = SlicedImage(name, Strip(height, TrackColors)).Size(440, height);
        bar.Get(out Image track).Add(out Slider slider);
        track.TakesHits = false;
        slider.Interactable = false;
        slider.DisabledColor = Color.White;

        var fill = Box("Fill").Add(out BarFill _).Fill().Get(out slider.Fill);
        slider.Fill.AnchorMax = new(0, 1);
        var label = Title(text, Small).Named("Text").Pin(Align.Center);
        return bar.With(fill, label);
    }

    /// <summary>A circular progress bar.</summary>
    public static SceneObject Ring(string name = "Ring")
    {
        var ring = Art(Brush.Shared("RingTrack", static () => DrawRing(Hollow)), name);
        var done = Art(Brush.Shared("Ring", static () => DrawRing(Leaf)), "Done").Fill().Get(out Image image);
        image.Kind = ImageKind.Filled;
        image.Fill = FillKind.Radial;

        ring.With(done).Add(out CircleProgressbar bar);
        bar.progressBarImage = image;
        bar.Progress = 0;
        return ring;

        static Sprite DrawRing(Color color) => Sprite.Draw(
            96, 96, canvas => canvas.Rim(new(0, 0, 96, 96), corner: 48, width: 12, color.ToSkia()));
    }

    /// <summary>A spinning loading indicator.</summary>
    public static SceneObject Spinner()
    {
        var sprite = Brush.Shared("Spinner", static () => Sprite.Draw(96, 96, DrawSpinner));
        var spinner = Art(sprite, "Spinner").Add(out ClipPlayer player);
        player.PlayOnEnable = new Clip("Spin", 1, loop: true).Turn("", new(0, 0), new(1, -360, Ease.Linear));
        return spinner;
    }

    /// <summary>A pointing hand. Its pivot is the fingertip.</summary>
    public static SceneObject Hand()
    {
        var hand = Art(Brush.Shared("Hand", static () => Sprite.Draw(144, 144, DrawHand)), "Hand");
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
        var tail = Art(Brush.Shared("Tail", static () => Sprite.Draw(60, 34, DrawTail)), "Tail").Floating();
        if (above) return tail.Pin(Align.Bottom, 0, -32);

        tail.Rectangle.LocalScale = new(1, -1, 1);
        return tail.Pin(Align.Top, 0, 2);
    }

    /// <summary>Makes the object fade in whenever it is shown.</summary>
    public static SceneObject WithFadeIn(this SceneObject o)
    {
        var player = o.Add(out CanvasGroup _).Add<ClipPlayer>();
        player.PlayOnEnable = appear;
        return o;
    }

    /// <summary>A sign with the amount of a reward.</summary>
    public static SceneObject AmountSign(string text) =>
        Plate("AmountSign", 72, Leaf, sidePadding: 24, shadow: 4)
            .With(Title(text, Medium).Tinted(Bright).Named("Text"));

    /// <summary>Sets the padding of a row or column.</summary>
    public static SceneObject Padded(this SceneObject o, int left, int right, int top, int bottom)
    {
        Part<LayoutGroup>(ContentOf(o)).Padding = new(left, right, top, bottom);
        return o;
    }

    /// <summary>A coloured plate that is as wide as its content, but at least as wide as it is high.</summary>
    static SceneObject Plate(string name, int height, Color color, int sidePadding, float shadow)
    {
        var sprite = Brush.Shared(
            name, (height, color, shadow), static plate => DrawPlate(plate.height, plate.color, plate.shadow));
        var plate = SlicedImage(name, sprite).AsRow();
        plate.Padded(left: sidePadding, right: sidePadding, top: 0, bottom: 0).Height(height);
        LayoutOf(plate).MinWidth = height;
        return plate;
    }

    static Sprite DrawPlate(int height, Color color, float shadow)
    {
        var borders = Brush.SideBorders(height / 2, height);
        return Sprite.Draw(height + 12, height, Draw, borders, bleed: 5 * shadow);

        void Draw(SKCanvas canvas)
        {
            var box = new SKRect(0, 0, height + 12, height);
            var corner = height / 2f;
            canvas.Shadow(box, corner, below: shadow, blur: shadow, strength: 0.25f);
            canvas.RoundRect(box, corner, color.ToSkia());
        }
    }

    static void DrawCrown(SKCanvas canvas)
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
    }

    static void DrawSpinner(SKCanvas canvas)
    {
        canvas.Line("M48 10A38 38 0 1 1 10 48", 10, Leaf.ToSkia());
        canvas.Line("M13.6 32A38 38 0 0 1 32 13.6", 10, Opaque(0xAFDFCD));
    }

    static void DrawHand(SKCanvas canvas)
    {
        const string lines = "M41 62V19M55 64V47M67 66V51M78 68V57M41 70L27 58M50 76H70";
        canvas.Scale(1.5f);

        canvas.Translate(0, 3);
        canvas.Line(lines, 20, SKColors.Black.WithAlpha(50));
        canvas.Translate(0, -3);

        canvas.Line(lines, 19, Ink.ToSkia());
        canvas.Line(lines, 12, Paper.ToSkia());
        canvas.Line("M50 58V70H70V60", 14, Paper.ToSkia());
        canvas.Line("M48.5 50V58M61 52V60M72.5 57V63", 2.5f, Ink.ToSkia());
    }

    static void DrawTail(SKCanvas canvas) =>
        canvas.Fill("M0 0H60C48 2 42 12 36 26Q30 36 24 26C18 12 12 2 0 0Z", Paper.ToSkia());
}
