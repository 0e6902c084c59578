using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>A picture for images and particles: either a vector drawing or a texture.</summary>
public sealed class Sprite : Asset
{
    Texture? texture;

    /// <summary>Creates a sprite that shows a whole texture. The default pivot is the centre.</summary>
    public Sprite(Texture texture, Vector2? pivot = null)
    {
        this.texture = texture;
        Size = new(texture.Width, texture.Height);
        Pivot = pivot ?? new(0.5f);
    }

    Sprite(SpriteDrawing drawing)
    {
        Drawing = drawing;
        Size = drawing.Size;
        Pivot = new(0.5f);
    }

    /// <summary>
    /// The texture. For a drawing, it is created on first use by rasterising the drawing at its natural size.
    /// </summary>
    public Texture Texture => texture ??= new(Drawing!.Rasterise());

    /// <summary>The natural size, in canvas units.</summary>
    public Vector2 Size { get; }
    /// <summary>The area of the texture that the sprite shows, which is all of it.</summary>
    public Area Source => new(0, 0, Size.X, Size.Y);
    /// <summary>
    /// The sprite's own origin, from (0, 0) in the lower left corner to (1, 1). Images ignore it, because they fill
    /// their rectangles.
    /// </summary>
    public Vector2 Pivot { get; }
    /// <summary>The borders of a drawing, which keep their thickness when it is sliced. Textures have none.</summary>
    public Padding Border => Drawing?.Border ?? default;

    /// <summary>The vector drawing, or null if the sprite was created from a texture.</summary>
    internal SpriteDrawing? Drawing { get; }

    /// <summary>
    /// Creates a sprite from drawing commands. The drawing has the given size, with the origin at its upper left
    /// corner. It may extend beyond its edges by up to <paramref name="bleed"/> units, for example with a soft shadow.
    /// The border keeps its thickness in images of the kind <see cref="ImageKind.Sliced"/>.
    /// </summary>
    public static Sprite Draw(
        float width, float height, Action<SKCanvas> draw, Padding border = default, float bleed = 0) =>
        new(new SpriteDrawing(new(width, height), draw, border, bleed));

    /// <summary>
    /// Creates a sprite from a drawing that looks the same along its whole width, such as a vertical gradient. It can
    /// fill a screen using hardly any memory. The drawing must cover at least the first 8 units of its width.
    /// </summary>
    public static Sprite DrawStrip(float height, Action<SKCanvas> draw) =>
        new(new SpriteDrawing(new(SpriteDrawing.DitherWidth, height), draw, isStrip: true));

    /// <summary>Creates a filled shape from SVG path data. The size is given in the path's coordinates.</summary>
    public static Sprite Path(float width, float height, string svgPath, Color fill)
    {
        using var path = PathData.Read(svgPath);
        using var paint = new SKPaint { IsAntialias = true, Color = fill.ToSkia() };
        return Draw(width, height, canvas => canvas.DrawPath(path, paint));   // records the commands immediately
    }

    protected internal override void Release() => Drawing?.Dispose();
}
