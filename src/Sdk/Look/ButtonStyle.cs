using SkiaSharp;

namespace Zorvane.Scripts;

/// <summary>The colours of a button, which consists of a face above a lip.</summary>
public sealed class ButtonStyle : Asset
{
    /// <summary>How far the lip extends below the face.</summary>
    public const float Lip = 10;
    const float Bleed = 36;

    public static readonly ButtonStyle Main =
        new(nameof(Main), top: 0xEE6C4E, bottom: 0xE05A3C, lip: 0xA83C1E, rim: 0xFFB193, lit: 0xF58468);

    /// <summary>Darker than <see cref="Main"/>, because small text needs more contrast.</summary>
    public static readonly ButtonStyle MainSmall =
        new(nameof(MainSmall), top: 0xD9542F, bottom: 0xC5431F, lip: 0x93300F, rim: 0xFFB193, lit: 0xEF6D45);

    public static readonly ButtonStyle Quiet =
        new(nameof(Quiet), top: 0xFFFEFA, bottom: 0xF5EEDD, lip: 0xD6C7A1, rim: 0xFFFFFF, lit: 0xD6EEE3);

    public static readonly ButtonStyle Leaf =
        new(nameof(Leaf), top: 0x2E9C89, bottom: 0x1B7466, lip: 0x0F5046, rim: 0x7FD3C1, lit: 0x4BC0AB);

    public static readonly ButtonStyle Greyed =
        new(nameof(Greyed), top: 0xE6DFCF, bottom: 0xD6CDB9, lip: 0xB9AF98, rim: 0xF1ECDF, lit: 0xE6DFCF);

    readonly SKColor top;
    readonly SKColor bottom;
    readonly SKColor lip;
    readonly SKColor rim;
    readonly SKColor lit;

    ButtonStyle(string name, uint top, uint bottom, uint lip, uint rim, uint lit)
    {
        Name = name;
        this.top = Look.Opaque(top);
        this.bottom = Look.Opaque(bottom);
        this.lip = Look.Opaque(lip);
        this.rim = Look.Opaque(rim);
        this.lit = Look.Opaque(lit);
    }

    /// <summary>Returns a button face of this height, which can be stretched horizontally.</summary>
    public Sprite Face(int height, int corner) => StretchableSprite(
        "Face",
        height,
        corner,
        static (canvas, box, corner, style) => style.DrawFace(canvas, box, corner, style.top));

    /// <summary>Returns the face of a button while the pointer is over it.</summary>
    public Sprite LitFace(int height, int corner) => StretchableSprite(
        "Lit",
        height,
        corner,
        static (canvas, box, corner, style) => style.DrawFace(canvas, box, corner, style.lit));

    /// <summary>Returns the lip below the face, with the shadow of the button.</summary>
    public Sprite Base(int height, int corner) => StretchableSprite(
        "Base",
        height,
        corner,
        static (canvas, box, corner, style) => style.DrawBase(canvas, box, corner));

    void DrawFace(SKCanvas canvas, SKRect box, float corner, SKColor above)
    {
        canvas.RoundRect(box, corner, above, bottom);
        // The highlight fades out towards the middle.
        canvas.RoundRect(box, corner, rim.WithAlpha(110), rim.WithAlpha(0), reach: 0.42f);
        canvas.Rim(box, corner, width: 3, rim.WithAlpha(170), rim.WithAlpha(0));
    }

    void DrawBase(SKCanvas canvas, SKRect box, float corner)
    {
        canvas.Shadow(box, corner, below: 1, blur: 4, strength: 0.16f);

        var lipBox = box with { Top = box.Top + Lip };
        canvas.Shadow(lipBox, corner, below: 7, blur: 8, strength: 0.20f);
        canvas.RoundRect(lipBox, corner, lip);
    }

    Sprite StretchableSprite(string part, int height, int corner, Action<SKCanvas, SKRect, float, ButtonStyle> draw) =>
        Brush.Shared(Name + part, (Style: this, height, corner, draw), static look =>
        {
            var (style, height, corner, draw) = look;
            var box = new SKRect(0, 0, 2 * corner + 12, height);
            var borders = Brush.SideBorders(corner, height);
            return Sprite.Draw(box.Width, height, canvas => draw(canvas, box, corner, style), borders, Bleed);
        });
}
