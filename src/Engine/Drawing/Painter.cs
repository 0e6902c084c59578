using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Draws graphics one after another, each inside its masks, and sets up the canvas for their coordinates.
/// </summary>
sealed class Painter
{
    readonly SKPaint sharedPaint = new() { IsAntialias = true };

    SKCanvas canvas = null!;
    /// <summary>The parts of the canvas that are being redrawn.</summary>
    readonly List<SKRectI> drawnParts = [];
    /// <summary>The position of the viewport's upper left corner on the canvas.</summary>
    SKPoint viewportCorner;

    /// <summary>The innermost mask that currently applies to the canvas.</summary>
    Mask? currentMask;
    /// <summary>The bounding box of the area that the current masks leave visible on the canvas.</summary>
    SKRectI clipBounds;

    public Painter() => Images = new(this);

    /// <summary>Draws images and pictures on the same canvas.</summary>
    public ImagePainter Images { get; }

    /// <summary>Pixels per canvas unit for graphics that are not scaled.</summary>
    public float UnitScale { get; private set; }

    /// <summary>Whether a GPU does the drawing, instead of the processor.</summary>
    public bool UsesGpu { get; private set; }

    /// <summary>
    /// Whether the current graphic may have been drawn blurred, for example because it is moving, and must be redrawn
    /// in the next frame.
    /// </summary>
    public bool NeedsSharpRedraw { get; set; }

    /// <summary>
    /// Whether rasterising sprites at a new size may be deferred to a later frame. Until then, they may look blurred.
    /// </summary>
    public bool AllowsBlur { get; set; }

    /// <param name="parts">
    /// The parts of the canvas to redraw. Graphics that lie outside all of them are skipped.
    /// </param>
    /// <param name="viewportCorner">The position of the viewport's upper left corner on the canvas.</param>
    public void Begin(SKCanvas canvas, ReadOnlySpan<SKRectI> parts, SKPoint viewportCorner, float unitScale)
    {
        this.canvas = canvas;
        this.viewportCorner = viewportCorner;
        drawnParts.Clear();
        drawnParts.AddRange(parts);
        UnitScale = unitScale;
        UsesGpu = canvas.Context is not null;

        currentMask = null;
        clipBounds = canvas.DeviceClipBounds;
    }

    public void End()
    {
        SwitchTo(null);
        canvas = null!;
    }

    /// <summary>Returns whether the graphic overlaps any of the parts being redrawn.</summary>
    public bool OverlapsDrawnParts(Graphic graphic)
    {
        foreach (var part in drawnParts)
        {
            if (Overlaps(graphic, part)) return true;
        }
        return false;
    }

    /// <summary>Draws the graphic inside a mask, unless it would be invisible there.</summary>
    public void Paint(Graphic graphic, Mask? mask)
    {
        if (!OverlapsDrawnParts(graphic)) return;
        if (mask != currentMask) SwitchTo(mask);
        if (!Overlaps(graphic, clipBounds)) return;

        if (graphic.Hooks.HasCustomDraw || graphic.RepeatsInMargins) PaintClipped(graphic);
        else PaintSafely(graphic);
    }

    /// <summary>
    /// Repeats the graphic in the margins on both sides of the viewport. It is not clipped by masks there, but still
    /// fades with its canvas groups.
    /// </summary>
    public void PaintMargins(Graphic graphic)
    {
        var width = Screen.Width;
        var hasMargins = Drawing.VisibleArea.Width > width;
        if (!hasMargins) return;

        var marginMask = FindMaskOutsideClips(graphic.OuterMask);
        SwitchTo(marginMask);

        // The fade layers between the graphic and this mask do not apply now, so replace them with a single one.
        var saveCount = canvas.SaveCount;
        var alpha = GroupFadeLayer.GetCombinedAlpha(graphic.OuterMask) / GroupFadeLayer.GetCombinedAlpha(marginMask);
        if (alpha < 1) GroupFadeLayer.OpenLayer(canvas, alpha);

        var originalCorner = viewportCorner;
        for (var distance = width; distance < Drawing.VisibleArea.Right; distance += width)
        {
            viewportCorner.X = originalCorner.X - distance;
            Paint(graphic, marginMask);
            viewportCorner.X = originalCorner.X + distance;
            Paint(graphic, marginMask);
        }

        viewportCorner = originalCorner;
        canvas.RestoreToCount(saveCount);
    }

    /// <summary>Draws the graphic that defines the shape of a mask, ignoring the alpha of canvas groups.</summary>
    public void PaintShape(Graphic shape)
    {
        var alpha = shape.GroupAlpha;
        shape.GroupAlpha = 1;
        PaintSafely(shape);
        shape.GroupAlpha = alpha;
    }

    /// <summary>
    /// Converts an area from canvas units, measured from a rectangle's upper left corner, to the coordinates of
    /// <see cref="CanvasFor"/>. Unless the rectangle is rotated or mirrored, these are pixels. At rest, the edges are
    /// then snapped to whole pixels, so that adjacent graphics meet without a seam.
    /// </summary>
    /// <param name="alwaysOnPixels">Whether to snap the edges even while the rectangle is moving.</param>
    /// <param name="keepsShape">
    /// Whether to round the width and height first, because an extra pixel on one side would visibly distort a small
    /// circle.
    /// </param>
    public SKRect Snap(in PixelTransform place, SKRect area, bool alwaysOnPixels = false, bool keepsShape = false)
    {
        if (!place.IsAxisAligned) return area;

        area = place.ToPixels(area);
        if (!place.IsStill && !alwaysOnPixels)
        {
            NeedsSharpRedraw = true;
            return area;
        }

        if (keepsShape)
        {
            var width = MathF.Round(area.Width);
            var height = MathF.Round(area.Height);
            var x = RoundToPixel(area.MidX - width / 2);
            var y = RoundToPixel(area.MidY - height / 2);
            return SKRect.Create(x, y, width, height);
        }
        return new(
            RoundToPixel(area.Left),
            RoundToPixel(area.Top),
            RoundToPixel(area.Right),
            RoundToPixel(area.Bottom));
    }

    /// <summary>Returns the canvas set up for areas that <see cref="Snap"/> has returned.</summary>
    public SKCanvas CanvasFor(in PixelTransform place) => place.IsAxisAligned ? AtOrigin() : At(place.Matrix);

    /// <summary>
    /// Returns the canvas set up for canvas units from a rectangle's upper left corner. The edges are snapped as in
    /// <see cref="Snap"/>.
    /// </summary>
    public SKCanvas AtRectangle(in PixelTransform place)
    {
        if (!place.IsAxisAligned || place.Width <= 0 || place.Height <= 0) return At(place.Matrix);

        var area = Snap(place, new(0, 0, place.Width, place.Height));
        return At(new(
            area.Width / place.Width, 0, area.Left,
            0, area.Height / place.Height, area.Top,
            0, 0, 1));
    }

    /// <summary>Returns the canvas set up for local units, which the matrix converts to viewport pixels.</summary>
    public SKCanvas At(SKMatrix matrix)
    {
        matrix.TransX += viewportCorner.X;
        matrix.TransY += viewportCorner.Y;

        // Most graphics need the same matrix. Setting it again for each would be slow, because every band repeats that.
        if (canvas.TotalMatrix != matrix) canvas.SetMatrix(matrix);
        return canvas;
    }

    /// <summary>Returns a paint that graphics may modify; see <see cref="DrawState.Paint"/>.</summary>
    public SKPaint PaintFor(Material material)
    {
        sharedPaint.ColorFilter = material.Filter;
        sharedPaint.BlendMode = SKBlendMode.SrcOver;
        return sharedPaint;
    }

    /// <summary>Returns the canvas set up for viewport pixels, with the origin at the upper left corner.</summary>
    SKCanvas AtOrigin() => At(SKMatrix.Identity);

    /// <summary>Returns whether the graphic overlaps an area of the canvas.</summary>
    bool Overlaps(Graphic graphic, SKRectI area)
    {
        var covered = graphic.Covered;
        covered.Offset(SKPointI.Truncate(viewportCorner));
        return covered.IntersectsWith(area);
    }

    /// <summary>
    /// Draws the graphic clipped to its covered area. Anything drawn outside could stay visible after the graphic is
    /// gone, because only the covered area is redrawn. Repeated graphics could also overlap their copies in the
    /// margins.
    /// </summary>
    void PaintClipped(Graphic graphic)
    {
        AtOrigin().Save();
        canvas.ClipRect(graphic.Covered);
        PaintSafely(graphic);
        canvas.Restore();
    }

    /// <summary>Draws the graphic. If that fails, logs the error and restores the canvas.</summary>
    void PaintSafely(Graphic graphic)
    {
        var saveCount = canvas.SaveCount;
        NeedsSharpRedraw = false;

        try { graphic.Paint(this); }
        catch (Exception e)
        {
            Log.Exception(e);
            canvas.RestoreToCount(saveCount);
        }

        if (NeedsSharpRedraw) graphic.MarkForRedraw();
    }

    /// <summary>Makes the given mask the innermost one on the canvas, or removes all masks if it is null.</summary>
    void SwitchTo(Mask? mask)
    {
        while (currentMask is not null && !IsSameOrOutside(currentMask, mask))
        {
            currentMask.Pop(canvas, this);
            currentMask = currentMask.OuterMask;
        }

        Push(mask);
        clipBounds = canvas.DeviceClipBounds;
    }

    /// <summary>Applies a mask and those around it, from the outside in, unless they already apply.</summary>
    void Push(Mask? mask)
    {
        if (mask is null || mask == currentMask) return;

        Push(mask.OuterMask);
        mask.Push(canvas, this);
        currentMask = mask;
    }

    /// <summary>Returns whether the first mask is the second one or encloses it.</summary>
    static bool IsSameOrOutside(Mask outer, Mask? inner)
    {
        for (var mask = inner; mask is not null; mask = mask.OuterMask)
        {
            if (mask == outer) return true;
        }
        return false;
    }

    /// <summary>Returns the nearest mask outside of all clipping masks, or null.</summary>
    static Mask? FindMaskOutsideClips(Mask? innermost)
    {
        var found = innermost;
        for (var mask = innermost; mask is not null; mask = mask.OuterMask)
        {
            if (mask.ClipsContent) found = mask.OuterMask;
        }
        return found;
    }

    /// <summary>
    /// Rounds to a whole pixel. Edges often lie in the middle of a pixel, give or take a rounding error, and are then
    /// always rounded down. Otherwise, graphics of the same size could differ by a pixel depending on their position.
    /// </summary>
    static float RoundToPixel(float edge) => MathF.Floor(edge + 0.49f);
}
