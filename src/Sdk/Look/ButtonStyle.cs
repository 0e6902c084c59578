using SkiaSharp;

namespace Zorvane.Scripts;

/// <summary>The colours of a button, which consists of a face above a lip.</summary>
public sealed class ButtonStyle
{
    /// <summary>How far the lip extends below the face.</summary>
    public const float Lip = 10;
    const float Bleed = 36;

    public static readonly ButtonStyle
        Main = new(nameof(Main), 0xEE6C4E, 0xE05A3C, 0xA83C1E, 0xFFB193, 0xF58468),
        // Darker, because small text needs more contrast.
        MainSmall = new(nameof(MainSmall), 0xD9542F, 0xC5431F, 0x93300F, 0xFFB193, 0xEF6D45),
        Quiet = new(nameof(Quiet), 0xFFFEFA, 0xF5EEDD, 0xD6C7A1, 0xFFFFFF, 0xD6EEE3),
        Leaf = new(nameof(Leaf), 0x2E9C89, 0x1B7466, 0x0F5046, 0x7FD3C1, 0x4BC0AB),
        Greyed = new(nameof(Greyed), 0xE6DFCF, 0xD6CDB9, 0xB9AF98, 0xF1ECDF, 0xE6DFCF);

    readonly string name;
    readonly SKColor top;
    readonly SKColor bottom;
    readonly SKColor lip;
    readonly SKColor rim;
    readonly SKColor lit;

    ButtonStyle(string name, uint top, uint bottom, uint lip, uint rim, uint lit)
    {
        this.name = name;
        (this.top, this.bottom, this.lip, this.rim, this.lit) =
            (Look.Opaque(top), Look.Opaque(bottom), Look.Opaque(lip), Look.Opaque(rim), Look.Opaque(lit));
    }

    /// <summary>Returns a button face of this height, which can be stretched horizontally.</summary>
    public Sprite Face(int height, int corner) =>
        StretchableSprite("Face", height, corner, static (canvas, box, corner, style) => style.DrawFace(canvas, box, corner, style.top));

    /// <summary>Returns the face of a button while the pointer is over it.</summary>
    public Sprite LitFace(int height, int corner) =>
        StretchableSprite("Lit", height, corner, static (canvas, box, corner, style) => style.DrawFace(canvas, box, corner, style.lit));

    void DrawFace(SKCanvas canvas, SKRect box, float corner, SKColor above)
    {
        canvas.RoundRect(box, corner, above, bottom);
        // The highlight fades out towards the middle.
        canvas.RoundRect(box, corner, rim.WithAlpha(110), rim.WithAlpha(0), reach: 0.42f);
        canvas.Rim(box, corner, 3, rim.WithAlpha(170), rim.WithAlpha(0));
    }

    /// <summary>Returns the lip below the face, with the shadow of the button.</summary>
    public Sprite Base(int height, int corner) => StretchableSprite("Base", height, corner, static (canvas, box, corner, style) =>
    {
        canvas.Shadow(box, corner, 1, 4, 0.16f);
        canvas.Shadow(box with { Top = box.Top + Lip }, corner, 7, 8, 0.20f);
        canvas.RoundRect(box with { Top = box.Top + Lip }, corner, style.lip);
    });

    Sprite StretchableSprite(string part, int height, int corner, Action<SKCanvas, SKRect, float, ButtonStyle> draw) =>
        Brush.Shared($"{name}{part}{corner}", () =>
        {
            var box = new SKRect(0, 0, 2 * corner + 12, height);
            return Sprite.Draw(box.Width, height, canvas => draw(canvas, box, corner, this), Brush.SideBorders(corner, height), Bleed);
        }, height);
}
