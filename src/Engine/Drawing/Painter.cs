using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Draws graphics one after another, avoiding unnecessary changes of the canvas's matrix, paint and clip.
/// </summary>
sealed class Painter
{
    /// <summary>The maximum number of cached colour filters.</summary>
    const int MaxTints = 1024;

    static readonly Dictionary<(SKColor Color, SKColorFilter? NextFilter), SKColorFilter> tints = [];

    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    // The canvas, the areas being redrawn, and the position of the viewport's upper left corner.
    SKCanvas canvas = null!;
    SKRectI canvasBounds;
    readonly List<SKRectI> parts = [];
    float left;
    float top;
    SKCanvas? lastCanvas;
    bool usesGpu;

    // The current state of the canvas.
    Mask? mask;
    /// <summary>The part of the canvas that the current masks leave visible.</summary>
    SKRectI visible;
    /// <summary>The save count to return to if a graphic fails to draw.</summary>
    int saveCount;
    bool isAtOrigin;

    readonly SKPaint sharedPaint = new() { IsAntialias = true };
    readonly SKPaint ownPaint = new() { IsAntialias = true };
    // The colour and filter of the own paint, which are remembered to set them only when they change.
    SKColor color = SKColors.Black;
    SKColorFilter? filter;

    /// <summary>Pixels per canvas unit for graphics that are not scaled.</summary>
    public float UnitScale { get; private set; }

    /// <summary>
    /// Whether the current graphic may have been drawn blurred, for example because it is moving, and must be redrawn
    /// in the next frame.
    /// </summary>
    public bool NeedsSharpRedraw { get; set; }

    /// <summary>
    /// Whether rasterising sprites at a new size may be deferred to a later frame. Until then, they may look blurred.
    /// </summary>
    public bool AllowsBlur { get; set; }

    /// <param name="parts">The areas being redrawn. Graphics that lie outside all of them are skipped.</param>
    public void Begin(SKCanvas canvas, ReadOnlySpan<SKRectI> parts, float left, float top, float unitScale)
    {
        this.canvas = canvas;
        this.left = left;
        this.top = top;
        UnitScale = unitScale;
        this.parts.Clear();
        this.parts.AddRange(parts);

        mask = null;
        isAtOrigin = false;
        saveCount = canvas.SaveCount;
        canvasBounds = canvas.DeviceClipBounds;
        visible = canvasBounds;

        if (canvas == lastCanvas) return;
        lastCanvas = canvas;
        usesGpu = canvas.Context is not null;
    }

    /// <summary>Returns whether the graphic overlaps any of the areas being redrawn.</summary>
    public bool IsInDrawnParts(Graphic graphic)
    {
        foreach (var part in parts)
        {
            if (IsIn(part, graphic)) return true;
        }
        return false;
    }

    public void Paint(Graphic graphic, Mask? outerMask)
    {
        if (!IsInDrawnParts(graphic)) return;
        if (outerMask != mask) MoveTo(outerMask);
        if (!IsIn(visible, graphic)) return;

        NeedsSharpRedraw = false;
        try
        {
            if (graphic.Hooks.HasCustomDraw || graphic.RepeatsInMargins) PaintClipped(graphic, graphic.Covered);
            else graphic.Paint(this);
            if (NeedsSharpRedraw) graphic.MarkForRedraw();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            canvas.RestoreToCount(saveCount);
            isAtOrigin = false;
        }
    }

    /// <summary>
    /// Repeats the graphic in the margins on both sides of the viewport. It is not clipped by masks there, but still
    /// fades with its canvas groups.
    /// </summary>
    public void PaintMargins(Graphic graphic)
    {
        var viewportLeft = left;
        var width = Screen.Width;
        var hasMargins = canvasBounds.Left < viewportLeft || canvasBounds.Right > viewportLeft + width;
        if (!hasMargins) return;

        var marginMask = FindMaskOutsideClips(graphic.OuterMask);
        MoveTo(marginMask);

        var countBefore = saveCount;
        var alpha = GroupFadeLayer.GetCombinedAlpha(graphic.OuterMask) / GroupFadeLayer.GetCombinedAlpha(marginMask);
        if (alpha < 1) GroupFadeLayer.OpenLayer(canvas, alpha);
        saveCount = canvas.SaveCount;

        for (var distance = width; distance < Drawing.VisibleArea.Right; distance += width)
        {
            PaintAt(viewportLeft - distance);
            PaintAt(viewportLeft + distance);
        }

        canvas.RestoreToCount(countBefore);
        saveCount = countBefore;
        left = viewportLeft;
        isAtOrigin = false;

        void PaintAt(float newLeft)
        {
            left = newLeft;
            isAtOrigin = false;
            Paint(graphic, marginMask);
        }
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

    bool IsIn(SKRectI area, Graphic graphic)
    {
        var covered = graphic.Covered;
        covered.Offset((int)left, (int)top);
        return covered.IntersectsWith(area);
    }

    /// <summary>
    /// Draws the graphic clipped to its covered area. Anything drawn outside could stay visible after the graphic is
    /// gone, because only the covered area is redrawn. Repeated graphics could also overlap their copies in the
    /// margins.
    /// </summary>
    void PaintClipped(Graphic graphic, SKRect covered)
    {
        AtOrigin().Save();
        canvas.ClipRect(covered);
        graphic.Paint(this);
        canvas.Restore();
        isAtOrigin = true;
    }

    public void End()
    {
        MoveTo(null);
        canvas = null!;
    }

    /// <summary>Draws the graphic that defines the shape of a mask, ignoring the alpha of canvas groups.</summary>
    public void PaintShape(Graphic shape)
    {
        var countBefore = canvas.SaveCount;
        var alpha = shape.GroupAlpha;
        shape.GroupAlpha = 1;
        NeedsSharpRedraw = false;

        try { shape.Paint(this); }
        catch (Exception e)
        {
            Log.Exception(e);
            canvas.RestoreToCount(countBefore);
        }

        if (NeedsSharpRedraw) shape.MarkForRedraw();
        shape.GroupAlpha = alpha;
    }

    /// <summary>
    /// Prepares the canvas for drawing an area, given in canvas units from a rectangle's upper left corner. Unless the
    /// rectangle is rotated or mirrored, the area is converted to pixels and, at rest, snapped to whole pixels, so that
    /// adjacent graphics meet without a seam.
    /// </summary>
    /// <param name="alwaysOnPixels">Whether to snap the edges even while the rectangle is moving.</param>
    /// <param name="keepsShape">
    /// Whether to round the width and height first, because an extra pixel on one side would visibly distort a small
    /// circle.
    /// </param>
    public SKCanvas SnapCanvas(
        in PixelTransform place, ref SKRect area, bool alwaysOnPixels = false, bool keepsShape = false)
    {
        area = Place(place, area, alwaysOnPixels, keepsShape);
        return place.IsAxisAligned ? AtOrigin() : At(place.Matrix);
    }

    /// <summary>Returns the area as <see cref="SnapCanvas"/> would adjust it, without preparing the canvas.</summary>
    public SKRect Place(in PixelTransform place, SKRect area, bool alwaysOnPixels, bool keepsShape)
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

    /// <summary>Returns the canvas set up for viewport pixels, with the origin at the upper left corner.</summary>
    public SKCanvas AtOrigin()
    {
        if (isAtOrigin) return canvas;

        canvas.SetMatrix(SKMatrix.CreateTranslation(left, top));
        isAtOrigin = true;
        return canvas;
    }

    /// <summary>Returns the canvas set up for local units, which the matrix converts to viewport pixels.</summary>
    public SKCanvas At(SKMatrix matrix)
    {
        matrix.TransX += left;
        matrix.TransY += top;
        canvas.SetMatrix(matrix);
        isAtOrigin = false;
        return canvas;
    }

    /// <summary>
    /// Returns the canvas set up for canvas units from a rectangle's upper left corner. The edges are snapped as in
    /// <see cref="SnapCanvas"/>.
    /// </summary>
    public SKCanvas AtRectangle(in PixelTransform place)
    {
        if (!place.IsAxisAligned || place.Width <= 0 || place.Height <= 0) return At(place.Matrix);

        var area = new SKRect(0, 0, place.Width, place.Height);
        SnapCanvas(place, ref area);
        return At(new(
            area.Width / place.Width, 0, area.Left,
            0, area.Height / place.Height, area.Top,
            0, 0, 1));
    }

    /// <summary>Draws a sprite's pixels, either one to one or smoothly scaled.</summary>
    public void Draw(SpriteRaster raster, SKRect area, bool isPixelByPixel, SKPaint paint)
    {
        var sampling = isPixelByPixel ? SKSamplingOptions.Default : Smooth;
        if (usesGpu && !raster.AtlasArea.IsEmpty)
        {
            canvas.DrawImage(RasterPool.Atlas.Image, raster.AtlasArea, area, sampling, paint);
            return;
        }

        canvas.DrawImage(PixelsOf(raster), area, sampling, paint);
        if (usesGpu) RasterPool.Atlas.Enqueue(raster);
    }

    /// <summary>Fills an area with a sprite that looks the same along its whole width.</summary>
    public void DrawStrip(SpriteRaster raster, SKRect area, bool isPixelByPixel, SKPaint paint)
    {
        var strip = PixelsOf(raster);
        if (!isPixelByPixel)
        {
            canvas.DrawImage(strip, area, Smooth, paint);
            return;
        }

        // Tile the strip instead of stretching it, because copying pixels is much faster on bitmaps.
        for (var x = area.Left; x < area.Right; x += strip.Width)
        {
            var width = Math.Min(strip.Width, area.Right - x);
            var source = new SKRect(0, 0, width, strip.Height);
            var target = SKRect.Create(x, area.Top, width, area.Height);
            canvas.DrawImage(strip, source, target, SKSamplingOptions.Default, paint);
        }
    }

    /// <summary>
    /// Returns a sprite's pixels for drawing with the paint from <see cref="Tint"/>. On bitmaps, the colour filter has
    /// already been applied to these pixels and is removed from the paint.
    /// </summary>
    public SKImage PixelsOf(SpriteRaster raster)
    {
        if (usesGpu || filter is not { } tint) return raster.Image;

        filter = null;
        ownPaint.ColorFilter = null;
        return raster.WithFilter(tint);
    }

    /// <summary>
    /// Queues the tinted pixels that <see cref="PixelsOf"/> will probably need for an image, so that they can be
    /// created together with those for other images.
    /// </summary>
    public void QueueTinted(Image image)
    {
        if (usesGpu) return;

        var tint = TintFilter(image.Color.ToSkia(), image.UsedMaterial.Filter);
        if (tint is not null) RasterPool.QueueFiltered(image.Pixels!, tint);
    }

    /// <summary>Returns a paint that graphics may modify; see <see cref="DrawState.Paint"/>.</summary>
    public SKPaint PaintFor(Material material)
    {
        sharedPaint.ColorFilter = material.Filter;
        sharedPaint.BlendMode = SKBlendMode.SrcOver;
        return sharedPaint;
    }

    /// <summary>Returns the paint for filling an area with a plain colour.</summary>
    public SKPaint Fill(SKColor color, float alpha, Material material) =>
        ConfigurePaint(Fade(color, alpha), material.Filter);

    /// <summary>Returns the paint for drawing an image multiplied by a colour.</summary>
    public SKPaint Tint(SKColor color, float alpha, Material material)
    {
        var fadedWhite = Fade(SKColors.White.WithAlpha(color.Alpha), alpha);
        return ConfigurePaint(fadedWhite, TintFilter(color, material.Filter));
    }

    /// <summary>
    /// Returns a filter that multiplies by a colour, ignoring its alpha, and then applies another filter. Null if
    /// neither is needed.
    /// </summary>
    public static SKColorFilter? TintFilter(SKColor color, SKColorFilter? nextFilter)
    {
        color = color.WithAlpha(255);
        if (color == SKColors.White) return nextFilter;

        var key = (color, nextFilter);
        if (tints.TryGetValue(key, out var cached)) return cached;

        if (tints.Count >= MaxTints) tints.Clear();
        var filter = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
        if (nextFilter is not null) filter = SKColorFilter.CreateCompose(nextFilter, filter);
        tints.Add(key, filter);
        return filter;
    }

    /// <summary>
    /// Rounds to a whole pixel. Edges often lie in the middle of a pixel, give or take a rounding error, and are then
    /// always rounded down. Otherwise, graphics of the same size could differ by a pixel depending on their position.
    /// </summary>
    static float RoundToPixel(float edge) => MathF.Floor(edge + 0.49f);

    SKPaint ConfigurePaint(SKColor color, SKColorFilter? filter)
    {
        if (this.color != color)
        {
            this.color = color;
            ownPaint.Color = color;
        }
        if (this.filter != filter)
        {
            this.filter = filter;
            ownPaint.ColorFilter = filter;
        }
        return ownPaint;
    }

    static SKColor Fade(SKColor color, float alpha) =>
        color.WithAlpha((byte)MathF.Round(color.Alpha * Maths.Clamp(alpha, 0, 1)));

    void MoveTo(Mask? target)
    {
        while (mask is not null && !Encloses(mask, target))
        {
            mask.Pop(canvas, this);
            isAtOrigin = false;
            mask = mask.OuterMask;
        }

        Push(target);
        visible = canvas.DeviceClipBounds;
        saveCount = canvas.SaveCount;
    }

    void Push(Mask? target)
    {
        if (target == mask) return;

        Push(target!.OuterMask);
        target.Push(canvas, this);
        isAtOrigin = false;
        mask = target;
    }

    static bool Encloses(Mask outer, Mask? inner)
    {
        for (; inner is not null; inner = inner.OuterMask)
        {
            if (inner == outer) return true;
        }
        return false;
    }
}
