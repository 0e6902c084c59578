using SkiaSharp;

namespace Zorvane.Scripts;

// Full-screen pages and their backgrounds.
public static partial class Look
{
    const float EdgeFadeHeight = 400;
    const float MeadowWidth = 984;
    const float MeadowHeight = 560;

    static readonly AnimatorGraph pageMotion = PageMotion(new Clip("Opening", 0.24f)
        .Alpha("Background", new(0, 0), new(0.12f, 1, Ease.InOutQuad))
        .Alpha("Foreground", new(0, 0), new(0.08f, 0), new(0.24f, 1)));

    /// <summary>
    /// The animations of root pages. Only the foreground fades out, because the next page has the same background.
    /// </summary>
    static readonly AnimatorGraph rootPageMotion = ScreenAnimations.Make(
        new Clip("Opening", 0.16f)
            .Alpha("Background", new(0, 0), new(0.07f, 1))
            .Alpha("Foreground", new(0, 0), new(0.16f, 1)),
        closing: new Clip("Close", 0.06f).Alpha("Foreground", new ClipKey(0.06f, 0, Ease.Linear)));

    /// <summary>
    /// Creates the animations of a page. When it closes, the foreground disappears slightly before the background,
    /// which most pages have in common.
    /// </summary>
    public static AnimatorGraph PageMotion(Clip opening, Clip? idle = null)
    {
        var closing = new Clip("Close", 0.15f)
            .Alpha("Foreground", new ClipKey(0.1f, 0))
            .Alpha("Background", new(0.05f, 1), new(0.15f, 0, Ease.InOutQuad));
        return ScreenAnimations.Make(opening, idle, closing);
    }

    /// <summary>
    /// A full-screen page with a light background and leaves in its lower corners. Its children become part of the
    /// foreground.
    /// </summary>
    public static SceneObject Page(string name, AnimatorGraph? motion = null)
    {
        var background = PageBackground().Add(out CanvasGroup _);
        var foreground = Box("Foreground").Fill().Add(out CanvasGroup _).Add(out GroupFadeLayer _);
        var page = Box(name).Fill().WithOpenCloseAnimations(motion ?? pageMotion).With(background, foreground);
        page.Add<ContentHolder>().Holder = foreground;
        return page;
    }

    /// <summary>A page for the bottom of the screen stack. It opens and closes faster than other pages.</summary>
    public static SceneObject RootPage(string name) => Page(name, rootPageMotion);

    /// <summary>The standard background of a page.</summary>
    public static SceneObject PageBackground()
    {
        var gradient = GradientBackground(PageTopColor, PageColor);
        gradient.Get<Image>()!.TakesHits = true;   // so that presses do not reach the screens below

        // In wide windows the leaves continue beside the page, where they form bushes.
        var leftLeaves = Leaves().Pin(Align.BottomLeft);
        var rightLeaves = Leaves().Pin(Align.BottomRight).Mirrored();
        return Box("Background").Fill().With(gradient, leftLeaves, rightLeaves);
    }

    /// <summary>
    /// Adds objects to the background of a page. They are drawn below the foreground and fade with the background.
    /// </summary>
    public static SceneObject AddToBackground(this SceneObject page, params ReadOnlySpan<SceneObject> things)
    {
        page.Children.First(static part => part.Name == "Background").With(things);
        return page;
    }

    /// <summary>A vertical gradient that colours a whole page.</summary>
    public static SceneObject GradientBackground(Color above, Color below)
    {
        var background = Backdrop(GradientOf(above, below), "Gradient").Fill().Add(out PageGradient colors);
        colors.Above = above;
        colors.Below = below;
        return background;
    }

    public static Sprite GradientOf(Color above, Color below)
    {
        var top = above.ToSkia();
        var bottom = below.ToSkia();
        return Brush.Shared("Gradient", (top, bottom), static look => Brush.VerticalGradient(look.top, look.bottom));
    }

    /// <summary>An image that continues beside the page in wide windows.</summary>
    public static SceneObject Backdrop(Sprite art, string name)
    {
        var picture = Art(art, name);
        picture.Get<Image>()!.RepeatsInMargins = true;
        return picture;
    }

    /// <summary>
    /// A strip at the upper or lower edge of a page, across the whole window. It is opaque at the edge and fades out
    /// towards the middle of the page.
    /// </summary>
    public static SceneObject EdgeFade(Color color, float height, bool atBottom = false)
    {
        var fade = Backdrop(EdgeFadeSprite(color), "Fade").Fill();
        if (atBottom) fade.Rectangle.LocalScale = new(1, -1, 1);

        return Box("EdgeFade").Height(height).Pin(atBottom ? Align.Bottom : Align.Top).FillWidth().With(fade);
    }

    public static Sprite EdgeFadeSprite(Color color) => Brush.Shared("EdgeFade", color.ToSkia(), DrawEdgeFade);

    static Sprite DrawEdgeFade(SKColor color) => Sprite.DrawStrip(EdgeFadeHeight, canvas =>
    {
        using var shader = SKShader.CreateLinearGradient(
            new(0, 0),
            new(0, EdgeFadeHeight),
            [color, color, color.WithAlpha(110), color.WithAlpha(0)],
            [0, 0.72f, 0.87f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(-8, 0, 16, EdgeFadeHeight, paint);
    });

    /// <summary>A green card with leaves.</summary>
    public static SceneObject Meadow(string name = "Meadow")
    {
        var card = Brush.Shared("Meadow", static () => Sprite.Draw(MeadowWidth, MeadowHeight, DrawMeadow, bleed: 78));
        return Art(card, name);
    }

    static void DrawMeadow(SKCanvas canvas)
    {
        var box = new SKRect(0, 0, MeadowWidth, MeadowHeight);
        canvas.Shadow(box, corner: 48, below: 18, blur: 19, strength: 0.24f);
        canvas.RoundRect(box, corner: 48, Opaque(0xC2E6D6), Opaque(0x85C7AD));

        using var inside = new SKRoundRect(box, 48);
        canvas.ClipRoundRect(inside, antialias: true);
        canvas.DrawLeaf(75, 570, 345, 8, Opaque(0x5BAA90).WithAlpha(190));
        canvas.DrawLeaf(870, 570, 450, -14, Opaque(0x4F9F85).WithAlpha(190));
        canvas.DrawLeaf(985, 580, 330, 2, Opaque(0x43937A).WithAlpha(200));
    }

    static SceneObject Leaves() =>
        Backdrop(Brush.Shared("Leaves", static () => Sprite.Draw(220, 300, DrawLeaves)), "Leaves");

    static void DrawLeaves(SKCanvas canvas)
    {
        var green = Opaque(0x8FB79B).WithAlpha(70);
        canvas.DrawLeaf(-20, 330, 330, 34, green);
        canvas.DrawLeaf(120, 330, 320, 12, green);
        canvas.DrawLeaf(-40, 320, 240, 8, green);
    }

    /// <summary>Mirrors an object that is pinned to the right edge, without moving it out of its parent.</summary>
    static SceneObject Mirrored(this SceneObject o)
    {
        o.Rectangle.LocalScale = new(-1, 1, 1);
        o.Rectangle.Pivot = new(0, 0);
        return o;
    }

    /// <summary>Draws a leaf that rises from a point, tilted to the right by <paramref name="lean"/> degrees.</summary>
    static void DrawLeaf(this SKCanvas canvas, float x, float y, float length, float lean, SKColor color)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(lean);
        canvas.Scale(length / 100);
        canvas.Fill("M0 0C-22 -20 -20 -66 2 -100C24 -66 24 -22 0 0Z", color);
        canvas.Line("M0 -4Q3 -50 2 -88", 1.2f, SKColors.White.WithAlpha((byte)(color.Alpha * 0.6f)));
        canvas.Restore();
    }
}
