using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Draws the scene. Where possible, only redraws the parts that have changed since the last rendered frame.
/// </summary>
public static partial class Drawing
{
    static readonly Painter painter = new();
    static readonly LowerGraphicsCache lowerGraphicsCache = new();
    /// <summary>Draws large parts in parallel.</summary>
    static readonly Bands bands = new();

    static Drawing() => Statics.OnReset(static () =>
    {
        Reset();
        Background = Color.Black;
    });

    /// <summary>The colour behind all graphics. It also fills the margins around the viewport.</summary>
    public static Color Background
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RequestFullRedraw();
        }
    } = Color.Black;

    /// <summary>Whether any graphic may be visible in the next frame.</summary>
    public static bool HasContent
    {
        get
        {
            CollectChanges();
            return graphics.Exists(static graphic => graphic.IsVisible);
        }
    }

    /// <summary>The number of frames rendered so far.</summary>
    public static long FrameCount { get; private set; }

    /// <summary>
    /// The <see cref="FrameCount"/> of the last frame in which all visible graphics were drawn. A sprite that has not
    /// been drawn in that frame or later is currently invisible.
    /// </summary>
    internal static long LastFullRedraw { get; private set; }

    /// <summary>The position of the viewport's upper left corner in the window, in pixels.</summary>
    static SKPoint ViewportCorner => new(Screen.AreaInWindow.X, Screen.AreaInWindow.Y);

    /// <summary>
    /// The parts that were redrawn in the last rendered frame, in window pixels from the upper left corner.
    /// </summary>
    public static ReadOnlySpan<SKRectI> RedrawnParts => drawnParts.All;

    /// <summary>Draws the changes since the last rendered frame onto a canvas that covers the whole window.</summary>
    /// <param name="keepsContent">
    /// Whether the canvas keeps its content between frames. If not, any change redraws the whole frame.
    /// </param>
    /// <returns>False if there was nothing to redraw, in which case the canvas is left untouched.</returns>
    public static bool Draw(SKCanvas target, bool keepsContent = true)
    {
        CollectChanges();
        lowerGraphicsCache.ReleaseIfUnused();

        var hasChanged = isFullRedrawRequested || !changedParts.IsEmpty;
        if (!hasChanged)
        {
            lowerGraphicsCache.Drop();   // it only helps while the graphics above it keep changing
            PrepareHidden();
            return false;
        }

        var isCacheOutdated = unchangedCount < lowerGraphicsCache.Count;
        if (isCacheOutdated) lowerGraphicsCache.Drop();

        target.RestoreToCount(1);   // remove clips that a failed frame may have left behind
        FrameCount++;
        var isWhole = isFullRedrawRequested || !keepsContent;
        var drawsAllGraphics = isWhole && lowerGraphicsCache.Count == 0;
        if (drawsAllGraphics) LastFullRedraw = FrameCount;

        FindDrawnParts(target, isWhole);
        PaintDrawnParts(target);

        changedParts.Clear();
        isFullRedrawRequested = false;
        unchangedCount = int.MaxValue;   // all graphics, however many there will be

        UpdateRasters(isWhole);
        PrepareHidden();
        return true;
    }

    /// <summary>Captures the current scene as a texture the size of the viewport.</summary>
    public static Texture Capture() => Capture(0, 0, Screen.Width, Screen.Height);

    /// <summary>
    /// Captures part of the viewport. The area is measured in pixels from the lower left corner and is clipped to the
    /// viewport. If it lies outside the viewport, the texture is empty.
    /// </summary>
    public static Texture Capture(int x, int y, int width, int height)
    {
        // The edges of the clipped area, in pixels from the upper left corner.
        var left = Math.Max(x, 0);
        var right = Math.Min(x + width, Screen.Width);
        var top = Math.Max(Screen.Height - y - height, 0);
        var bottom = Math.Min(Screen.Height - y, Screen.Height);

        width = Math.Max(right - left, 0);
        height = Math.Max(bottom - top, 0);
        if (width == 0 || height == 0) return new(image: null, width, height);

        CollectChanges();
        using var recorder = new SKPictureRecorder();
        var area = new SKRectI(0, 0, width, height);
        var canvas = recorder.BeginRecording(area);
        Paint(canvas, [area], viewportCorner: new(-left, -top));
        return new(recorder.EndRecording(), width, height);
    }

    /// <summary>
    /// Redraws the whole scene without checking for changes first. The previous content of the canvas does not matter.
    /// </summary>
    internal static void Redraw(SKCanvas target) => Paint(target, [target.DeviceClipBounds], ViewportCorner);

    /// <summary>
    /// Frees all sprite rasters that are not visible in the next frame. They are created again when needed.
    /// </summary>
    internal static void ReleaseInvisible()
    {
        mustReleaseInvisible = true;
        RequestFullRedraw();
    }

    /// <summary>Determines the parts of the window to redraw: either all of it or only what has changed.</summary>
    static void FindDrawnParts(SKCanvas target, bool isWhole)
    {
        drawnParts.Clear();
        if (isWhole)
        {
            drawnParts.Add(target.DeviceClipBounds);
            return;
        }

        var corner = SKPointI.Truncate(ViewportCorner);
        foreach (var changedPart in changedParts.All)
        {
            var part = changedPart;
            part.Offset(corner);
            drawnParts.Add(part);
        }
    }

    /// <summary>Draws the parts together in parallel if that is faster; otherwise one by one.</summary>
    static void PaintDrawnParts(SKCanvas target)
    {
        if (Bands.IsWorthSplitting(target, drawnParts.All))
        {
            Paint(target, drawnParts.All, ViewportCorner, usesCache: true);
            return;
        }

        foreach (var part in drawnParts.All) Paint(target, [part], ViewportCorner, usesCache: true);
    }

    /// <summary>Draws the given parts of a canvas.</summary>
    /// <param name="viewportCorner">The position of the viewport's upper left corner on the canvas.</param>
    /// <param name="usesCache">
    /// Whether to draw the cached pixels of the lowest graphics instead of these graphics. When the whole canvas is
    /// redrawn, unchanged graphics above them may be added to the cache.
    /// </param>
    static void Paint(SKCanvas target, ReadOnlySpan<SKRectI> parts, SKPoint viewportCorner, bool usesCache = false)
    {
        painter.AllowsBlur = usesCache;   // a capture is drawn only once, so it must be sharp immediately

        var cachedCount = usesCache ? lowerGraphicsCache.Count : 0;
        var isWhole = parts[0] == target.DeviceClipBounds;
        var canExtendCache = usesCache && isWhole && LowerGraphicsCache.CanCopy(target);
        var cacheableCount = canExtendCache ? CountToCache() : 0;
        if (cacheableCount <= cachedCount)
        {
            PaintGraphics(target, parts, viewportCorner, cachedCount, graphics.Count);
            return;
        }

        // Stop in between to cache the pixels drawn so far.
        PaintGraphics(target, parts, viewportCorner, cachedCount, cacheableCount);
        lowerGraphicsCache.Keep(target, cacheableCount);
        PaintGraphics(target, parts, viewportCorner, cacheableCount, graphics.Count, continues: true);
    }

    /// <summary>
    /// Draws the graphics from the index <paramref name="first"/> up to <paramref name="end"/>, on top of the cached
    /// pixels of those below them, or on top of the background if there are none.
    /// </summary>
    /// <param name="continues">Whether the canvas already shows everything below, drawn by the previous call.</param>
    static void PaintGraphics(
        SKCanvas target,
        ReadOnlySpan<SKRectI> parts,
        SKPoint viewportCorner,
        int first,
        int end,
        bool continues = false)
    {
        var canvas = bands.Begin(target, parts);
        var saveCount = canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRect(Bands.BoundsOf(parts));

        if (!continues)
        {
            if (first > 0) lowerGraphicsCache.Draw(canvas);
            else canvas.Clear(Background.ToSkia());
        }

        var visibleArea = VisibleArea;
        visibleArea.Offset(viewportCorner);
        canvas.ClipRect(visibleArea);

        painter.Begin(canvas, parts, viewportCorner, GetUnitScale());
        PrepareImages(first, end);
        for (var i = first; i < end; i++)
        {
            var graphic = graphics[i];
            if (!graphic.IsVisible) continue;

            painter.Paint(graphic, graphic.OuterMask);
            if (graphic.RepeatsInMargins) painter.PaintMargins(graphic);
        }
        painter.End();

        canvas.RestoreToCount(saveCount);
        bands.End();
    }

    /// <summary>Returns the number of pixels per canvas unit, which is normally the same for all canvases.</summary>
    static float GetUnitScale()
    {
        var canvas = graphics.Count == 0 ? null : Canvas.Of(graphics[0]);
        return canvas is null ? 1 : viewportWidth / canvas.Root.Size.X;
    }

    /// <summary>Creates the new pixels that images need, in parallel instead of one by one while drawing.</summary>
    static void PrepareImages(int first, int end)
    {
        for (var i = first; i < end; i++)
        {
            if (graphics[i] is not Image { IsVisible: true } image) continue;
            if (painter.OverlapsDrawnParts(image)) painter.Images.Prepare(image);
        }
        RasterPool.MakeNewPixels();
    }

    /// <summary>Packs new sprite rasters into the atlas, and frees those that are no longer needed.</summary>
    static void UpdateRasters(bool isWhole)
    {
        RasterPool.Atlas.Pack();
        if (isWhole && mustReleaseInvisible)
        {
            RasterPool.ReleaseInvisible();
            mustReleaseInvisible = false;
        }
        RasterPool.EnforceBudget();
    }
}
