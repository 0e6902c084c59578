using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Draws the scene. Where possible, only redraws the areas that have changed since the last rendered frame.</summary>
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
    /// The <see cref="FrameCount"/> of the last frame in which all visible graphics were drawn. A sprite that has not been drawn in that
    /// frame or later is currently invisible.
    /// </summary>
    internal static long LastFullRedraw { get; private set; }

    /// <summary>The areas that were redrawn in the last rendered frame, in window pixels from the upper left corner.</summary>
    public static ReadOnlySpan<SKRectI> ChangedAreas => drawnParts.All;

    /// <summary>Draws the changes since the last rendered frame onto a canvas that covers the whole window.</summary>
    /// <param name="always">Whether to redraw everything, even if nothing has changed. Needed if the canvas has lost its content.</param>
    /// <param name="keepsContent">Whether the canvas keeps its content between frames. If not, any change redraws the whole frame.</param>
    /// <returns>False if there was nothing to redraw, in which case the canvas is left untouched.</returns>
    public static bool Draw(SKCanvas target, bool always = false, bool keepsContent = true)
    {
        CollectChanges();
        lowerGraphics.ReleaseIfUnused();
        if (always) RequestFullRedraw();
        if (unchangedCount < lowerGraphics.Count || (!isFullRedrawRequested && changedParts.IsEmpty)) lowerGraphics.Drop();
        if (!isFullRedrawRequested && changedParts.IsEmpty)
        {
            PrepareHidden();
            return false;
        }
        target.RestoreToCount(1);   // remove clips that a failed frame may have left behind
        var isWhole = isFullRedrawRequested || !keepsContent;
        FrameCount++;
        if (isWhole && lowerGraphics.Count == 0) LastFullRedraw = FrameCount;
        var window = Screen.AreaInWindow;
        drawnParts.Clear();
        if (isWhole) drawnParts.Add(target.DeviceClipBounds);
        else
            foreach (var part in changedParts.All)
            {
                var inWindow = part;
                inWindow.Offset((int)window.X, (int)window.Y);
                drawnParts.Add(inWindow);
            }
        // Draw the areas together in parallel if that is faster; otherwise one by one.
        if (bands.IsWorthSplitting(target, drawnParts.All)) Paint(target, drawnParts.All, window.X, window.Y, lowerGraphics);
        else
            foreach (var part in drawnParts.All) Paint(target, [part], window.X, window.Y, lowerGraphics);
        changedParts.Clear();
        (isFullRedrawRequested, unchangedCount) = (false, int.MaxValue);
        SpriteRaster.Atlas.Pack();
        if (isWhole && mustRelease) SpriteRaster.ReleaseInvisible();
        mustRelease &= !isWhole;
        SpriteRaster.EnforceBudget();
        PrepareHidden();
        return true;
    }

    /// <summary>Captures the current scene as a texture the size of the viewport.</summary>
    public static Texture Capture() => Capture(0, 0, Screen.Width, Screen.Height);

    /// <summary>
    /// Captures part of the viewport. The area is measured in pixels from the lower left corner and is clipped to the viewport. If it lies
    /// outside the viewport, the texture is empty.
    /// </summary>
    public static Texture Capture(int x, int y, int width, int height)
    {
        var (left, top) = (Math.Max(x, 0), Math.Max(Screen.Height - y - height, 0));
        width = Math.Max(Math.Min(x + width, Screen.Width) - left, 0);
        height = Math.Max(Math.Min(Screen.Height - y, Screen.Height) - top, 0);
        if (width == 0 || height == 0) return new(image: null, width, height);
        CollectChanges();
        using var recorder = new SKPictureRecorder();
        var area = new SKRectI(0, 0, width, height);
        Paint(recorder.BeginRecording(area), [area], -left, -top);
        return new(recorder.EndRecording(), width, height);
    }

    /// <summary>Redraws the whole scene without checking for changes first. The previous content of the canvas does not matter.</summary>
    internal static void Redraw(SKCanvas target) => Paint(target, [target.DeviceClipBounds], Screen.AreaInWindow.X, Screen.AreaInWindow.Y);

    /// <summary>Frees all sprite rasters that are not visible in the next frame. They are created again when needed.</summary>
    internal static void ReleaseInvisible()
    {
        mustRelease = true;
        RequestFullRedraw();
    }

    /// <summary>
    /// Draws the given areas of the canvas, with the viewport's upper left corner at <paramref name="left"/>, <paramref name="top"/>.
    /// </summary>
    /// <param name="cache">
    /// The cached pixels of the lowest graphics, which are drawn instead of these graphics. When the whole canvas is redrawn, unchanged
    /// graphics above them may be added to the cache.
    /// </param>
    static void Paint(SKCanvas target, ReadOnlySpan<SKRectI> parts, float left, float top, LowerGraphicsCache? cache = null)
    {
        painter.AllowsBlur = cache is not null;   // a capture has no cache; it is drawn only once, so it must be sharp immediately
        var first = cache?.Count ?? 0;
        var keptUpTo = cache is not null && parts[0] == target.DeviceClipBounds && LowerGraphicsCache.CanCopy(target) ? CountToCache() : 0;
        var canvas = bands.Begin(target, parts);
        var saved = Open(canvas, Bands.BoundsOf(parts));
        if (first > 0) cache!.Draw(canvas);
        else canvas.Clear(Background.ToSkia());
        var unitScale = UnitScale();
        Begin(canvas, parts, left, top, unitScale);
        for (var i = first; i < graphics.Count; i++)
            if (graphics[i] is Image { IsVisible: true } image && painter.IsInDrawnParts(image)) ImagePainter.Prepare(image, painter);
        SpriteRaster.MakeNewPixels();
        for (var i = first; i < graphics.Count; i++)
        {
            if (i == keptUpTo && i > first)
            {
                End(canvas);
                canvas.RestoreToCount(saved);
                bands.End();
                cache!.Keep(target, i);
                canvas = bands.Begin(target, parts);
                saved = Open(canvas, Bands.BoundsOf(parts));
                Begin(canvas, parts, left, top, unitScale);
            }
            if (graphics[i] is not { IsVisible: true } graphic) continue;
            painter.Paint(graphic, graphic.OuterMask);
            if (graphic.RepeatsInMargins) painter.PaintMargins(graphic);
        }
        End(canvas);
        canvas.RestoreToCount(saved);
        bands.End();
    }

    /// <returns>The save count to restore the canvas to afterwards.</returns>
    static int Open(SKCanvas canvas, SKRectI part)
    {
        var saved = canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRect(part);
        return saved;
    }

    static void Begin(SKCanvas target, ReadOnlySpan<SKRectI> parts, float left, float top, float unitScale)
    {
        var seen = VisibleArea;
        seen.Offset(left, top);
        target.Save();
        target.ClipRect(seen);
        painter.Begin(target, parts, left, top, unitScale);
    }

    static void End(SKCanvas target)
    {
        painter.End();
        target.Restore();
    }

    static float UnitScale() => graphics.Count > 0 && Canvas.Of(graphics[0]) is { } canvas ? width / canvas.Root.Size.X : 1;
}
