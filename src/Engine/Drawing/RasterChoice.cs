namespace Zorvane.Engine;

/// <summary>Chooses the raster that an image shows, and remembers it.</summary>
sealed class RasterChoice
{
    readonly record struct Request(float Width, float Height, bool IsAtRest);

    SpriteRaster? raster;
    /// <summary>What the raster was chosen for, or null if it is only used until the next frame.</summary>
    Request? request;

    /// <summary>The current raster, or null if none has been chosen yet or it has been dropped.</summary>
    public SpriteRaster? Current => raster is { IsDropped: false } ? raster : null;

    /// <summary>Returns the current raster if it shows this drawing and was chosen at rest; otherwise null.</summary>
    public SpriteRaster? GetIfAtRest(SpriteDrawing drawing) =>
        request is { IsAtRest: true } && Current?.Source == drawing ? Current : null;

    /// <summary>
    /// Returns a raster of the drawing for a size in pixels. While the image is moving, rotated or mirrored, the raster
    /// may have another size. When many images need new rasters at once, some may keep their old one for a few frames.
    /// <para>
    /// As long as its drawing and size do not change, an image at rest keeps its raster even if a better match is
    /// created later. Otherwise, a partial redraw could make one part of the image look different from the rest.
    /// </para>
    /// </summary>
    public SpriteRaster Choose(
        SpriteDrawing drawing, float width, float height, in PixelTransform place, Painter painter)
    {
        var isAtRest = place.IsStill && (place.IsSettled || MathF.Abs(place.ScaleX - painter.UnitScale) < 0.001f);
        painter.NeedsSharpRedraw |= !isAtRest;

        var wanted = new Request(width, height, isAtRest);
        var isUsable = Current?.Source == drawing;
        if (!isUsable || request != wanted)
        {
            var canWait = isUsable && painter.AllowsBlur && RasterPool.IsFrameBudgetUsedUp;
            painter.NeedsSharpRedraw |= canWait;
            request = canWait ? null : wanted;
            if (!canWait) raster = GetRaster(drawing, wanted, place, painter.UnitScale);
        }

        raster!.MarkVisible();
        return raster;
    }

    static SpriteRaster GetRaster(SpriteDrawing drawing, Request wanted, in PixelTransform place, float unitScale)
    {
        if (!wanted.IsAtRest)
        {
            var toRestX = unitScale / place.ScaleX;
            var toRestY = unitScale / place.ScaleY;
            return drawing.GetRasterForMoving(wanted.Width, wanted.Height, toRestX, toRestY);
        }

        return place.IsAxisAligned
            ? drawing.GetRaster(wanted.Width, wanted.Height)
            : drawing.GetRasterForRotated(wanted.Width, wanted.Height);
    }
}
