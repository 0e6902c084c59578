/*
 * Draws a texture through the painter's image path, or as a mesh when NeedsMesh is true; the
 * drawing bounds branch on the same condition and must stay in step with painting.
 */
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Shows a whole texture, such as a frame of a video.</summary>
public class Picture : Graphic
{
    public Picture() => TakesHits = true;

    public Texture? Texture { get; set { if (Replace(ref field, value)) MarkForRedraw(); } }

    /// <summary>
    /// Without a live texture, the white one stands in.
    /// </summary>
    public override Texture MainTexture => Texture.Alive() ? Texture : Texture.White;

    private protected override SKRect? GetDrawingBounds() =>
        NeedsMesh ? GetMeshBounds() : new(0, 0, Place.Width, Place.Height);

    internal override void Paint(Painter painter)
    {
        if (NeedsMesh) PaintRectangle(painter);
        else painter.Images.Paint(this);
    }

    /// <summary>
    /// The source must be a Picture, otherwise the cast throws.
    /// </summary>
    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        Texture = ((Picture)source).Texture;
    }
}
