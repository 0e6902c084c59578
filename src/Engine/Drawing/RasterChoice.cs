namespace Zorvane.Engine;

/// <summary>Chooses the raster that an image shows, and remembers it.</summary>
sealed class RasterChoice
{
    /// <summary>What a raster is chosen for. The size is in pixels.</summary>
    readonly record struct Request(float Width, float Height, bool IsAtRest);

    SpriteRaster? raster;
    /// <summary>What the raster was chosen for, or null if a better one was postponed.</summary>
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
        // In its first frame, every image counts as still. If it is scaled then, it is probably about to grow.
        var isUnscaled = MathF.Abs(place.ScaleX - painter.UnitScale) < 0.001f;
        var isAtRest = place.IsStill && (place.IsSettled || isUnscaled);
        painter.NeedsSharpRedraw |= !isAtRest;

        var wanted = new Request(width, height, isAtRest);
        var isUsable = Current?.Source == drawing;
        var isUpToDate = isUsable && request == wanted;
        if (!isUpToDate)
        {
            var canWait = isUsable && painter.AllowsBlur && RasterPool.IsFrameBudgetUsedUp;
            if (canWait)
            {
                request = null;   // choose again in the next frame
                painter.NeedsSharpRedraw = true;
            }
            else
            {
                request = wanted;
                raster = GetRaster(drawing, wanted, place, painter.UnitScale);
            }
        }

        raster!.MarkUsed();
        return raster;
    }

    static SpriteRaster GetRaster(SpriteDrawing drawing, Request wanted, in PixelTransform place, float unitScale)
    {
        if (!wanted.IsAtRest)
        {
            // At rest, the image will probably not be scaled.
            var toRestX = unitScale / place.ScaleX;
            var toRestY = unitScale / place.ScaleY;
            return drawing.GetRasterForMoving(wanted.Width, wanted.Height, toRestX, toRestY);
        }

        return place.IsAxisAligned
            ? drawing.GetRaster(wanted.Width, wanted.Height)
            : drawing.GetRasterForRotated(wanted.Width, wanted.Height);
    }
}
