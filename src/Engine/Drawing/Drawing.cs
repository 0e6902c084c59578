using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Draws the scene. Where possible, only redraws the areas that have changed since the last rendered frame.
/// </summary>
public static partial class Drawing
{
    static readonly Painter painter = new();
    static readonly LowerGraphicsCache lowerGraphics = new();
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

    /// <summary>
    /// The areas that were redrawn in the last rendered frame, in window pixels from the upper left corner.
    /// </summary>
    public static ReadOnlySpan<SKRectI> ChangedAreas => drawnParts.All;

    /// <summary>Draws the changes since the last rendered frame onto a canvas that covers the whole window.</summary>
    /// <param name="keepsContent">
    /// Whether the canvas keeps its content between frames. If not, any change redraws the whole frame.
    /// </param>
    /// <returns>False if there was nothing to redraw, in which case the canvas is left untouched.</returns>
    public static bool Draw(SKCanvas target, bool keepsContent = true)
    {
        CollectChanges();
        lowerGraphics.ReleaseIfUnused();

        var hasChanged = isFullRedrawRequested || !changedParts.IsEmpty;
        var isCacheOutdated = unchangedCount < lowerGraphics.Count;
        if (!hasChanged || isCacheOutdated) lowerGraphics.Drop();
        if (!hasChanged)
        {
            PrepareHidden();
            return false;
        }

        target.RestoreToCount(1);   // remove clips that a failed frame may have left behind
        FrameCount++;
        var isWhole = isFullRedrawRequested || !keepsContent;
        if (isWhole && lowerGraphics.Count == 0) LastFullRedraw = FrameCount;

        var viewport = Screen.AreaInWindow;
        FindDrawnParts(target, isWhole, viewport);
        PaintDrawnParts(target, viewport);

        changedParts.Clear();
        isFullRedrawRequested = false;
        unchangedCount = int.MaxValue;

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
        Paint(canvas, [area], left: -left, top: -top);
        return new(recorder.EndRecording(), width, height);
    }

    /// <summary>
    /// Redraws the whole scene without checking for changes first. The previous content of the canvas does not matter.
    /// </summary>
    internal static void Redraw(SKCanvas target)
    {
        var viewport = Screen.AreaInWindow;
        Paint(target, [target.DeviceClipBounds], viewport.X, viewport.Y);
    }

    /// <summary>
    /// Frees all sprite rasters that are not visible in the next frame. They are created again when needed.
    /// </summary>
    internal static void ReleaseInvisible()
    {
        mustRelease = true;
        RequestFullRedraw();
    }

    /// <summary>Determines the areas of the window to redraw: either all of it or the changed parts.</summary>
    static void FindDrawnParts(SKCanvas target, bool isWhole, Area viewport)
    {
        drawnParts.Clear();
        if (isWhole)
        {
            drawnParts.Add(target.DeviceClipBounds);
            return;
        }

        foreach (var changedPart in changedParts.All)
        {
            var part = changedPart;
            part.Offset((int)viewport.X, (int)viewport.Y);
            drawnParts.Add(part);
        }
    }

    /// <summary>Draws the areas together in parallel if that is faster; otherwise one by one.</summary>
    static void PaintDrawnParts(SKCanvas target, Area viewport)
    {
        if (bands.IsWorthSplitting(target, drawnParts.All))
        {
            Paint(target, drawnParts.All, viewport.X, viewport.Y, lowerGraphics);
            return;
        }

        foreach (var part in drawnParts.All) Paint(target, [part], viewport.X, viewport.Y, lowerGraphics);
    }

    /// <summary>
    /// Draws the given areas of the canvas, with the viewport's upper left corner at <paramref name="left"/>,
    /// <paramref name="top"/>.
    /// </summary>
    /// <param name="cache">
    /// The cached pixels of the lowest graphics, which are drawn instead of these graphics. When the whole canvas is
    /// redrawn, unchanged graphics above them may be added to the cache.
    /// </param>
    static void Paint(
        SKCanvas target, ReadOnlySpan<SKRectI> parts, float left, float top, LowerGraphicsCache? cache = null)
    {
        // A capture has no cache. It is drawn only once, so it must be sharp immediately.
        painter.AllowsBlur = cache is not null;

        var isWhole = parts[0] == target.DeviceClipBounds;
        var canExtendCache = cache is not null && isWhole && LowerGraphicsCache.CanCopy(target);
        var cacheableCount = canExtendCache ? CountToCache() : 0;

        var (canvas, saveCount) = Open(target, parts);
        if (cache is { Count: > 0 }) cache.Draw(canvas);
        else canvas.Clear(Background.ToSkia());

        var first = cache?.Count ?? 0;
        BeginGraphics(canvas, parts, left, top);
        PrepareImages(first);
        if (cacheableCount > first)
        {
            PaintGraphics(first, cacheableCount);
            Close(canvas, saveCount);
            cache!.Keep(target, cacheableCount);

            first = cacheableCount;
            (canvas, saveCount) = Open(target, parts);
            BeginGraphics(canvas, parts, left, top);
        }
        PaintGraphics(first, graphics.Count);
        Close(canvas, saveCount);
    }

    /// <summary>
    /// Returns the canvas on which to draw the areas, clipped to their bounds, and the save count to which
    /// <see cref="Close"/> restores it.
    /// </summary>
    static (SKCanvas Canvas, int SaveCount) Open(SKCanvas target, ReadOnlySpan<SKRectI> parts)
    {
        var canvas = bands.Begin(target, parts);
        var saveCount = canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRect(Bands.BoundsOf(parts));
        return (canvas, saveCount);
    }

    /// <summary>Prepares the painter, and clips the canvas to the area that graphics may cover.</summary>
    static void BeginGraphics(SKCanvas canvas, ReadOnlySpan<SKRectI> parts, float left, float top)
    {
        var visibleArea = VisibleArea;
        visibleArea.Offset(left, top);
        canvas.ClipRect(visibleArea);
        painter.Begin(canvas, parts, left, top, GetUnitScale());
    }

    /// <summary>Returns the number of pixels per canvas unit.</summary>
    static float GetUnitScale()
    {
        var canvas = graphics.Count == 0 ? null : Canvas.Of(graphics[0]);
        return canvas is null ? 1 : width / canvas.Root.Size.X;
    }

    /// <summary>Creates the new pixels that images need, in parallel instead of one by one while drawing.</summary>
    static void PrepareImages(int first)
    {
        for (var i = first; i < graphics.Count; i++)
        {
            if (graphics[i] is not Image { IsVisible: true } image) continue;
            if (painter.IsInDrawnParts(image)) ImagePainter.Prepare(image, painter);
        }
        SpriteRaster.MakeNewPixels();
    }

    static void PaintGraphics(int first, int end)
    {
        for (var i = first; i < end; i++)
        {
            var graphic = graphics[i];
            if (!graphic.IsVisible) continue;

            painter.Paint(graphic, graphic.OuterMask);
            if (graphic.RepeatsInMargins) painter.PaintMargins(graphic);
        }
    }

    static void Close(SKCanvas canvas, int saveCount)
    {
        painter.End();
        canvas.RestoreToCount(saveCount);
        bands.End();
    }

    /// <summary>Packs new sprite rasters into the atlas, and frees those that are no longer needed.</summary>
    static void UpdateRasters(bool isWhole)
    {
        SpriteRaster.Atlas.Pack();
        if (isWhole && mustRelease)
        {
            SpriteRaster.ReleaseInvisible();
            mustRelease = false;
        }
        SpriteRaster.EnforceBudget();
    }
}
