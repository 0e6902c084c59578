using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Draws the scene: only when it looks different from the last picture, and only the parts that do.</summary>
public static partial class Drawing
{
    static readonly Painter painter = new();
    static readonly Ground ground = new();
    static readonly Bands bands = new();

    static Drawing() => Statics.OnReset(static () =>
    {
        Forget();
        Background = Color.Black;
    });

    /// <summary>Seen where no graphic is, and beside the picture in a window of another shape.</summary>
    public static Color Background
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Request();
        }
    } = Color.Black;

    /// <summary>False while the next picture would show nothing but the background.</summary>
    public static bool HasContent
    {
        get
        {
            TakeScene();
            return shown.Exists(static graphic => graphic.IsSeen);
        }
    }

    /// <summary>How many pictures were drawn so far.</summary>
    public static long Pictures { get; private set; }

    /// <summary>The last picture of which every part was drawn: what was not seen since then is not in the present one.</summary>
    internal static long LastWhole { get; private set; }

    /// <summary>What the last picture changed, in pixels of the window from its upper left corner.</summary>
    public static ReadOnlySpan<SKRectI> Drawn => drawn.All;

    /// <summary>Draws the changes onto a canvas of the window's size, which holds the last picture.</summary>
    /// <param name="always">The canvas has lost it, and needs another one even if nothing looks different.</param>
    /// <param name="keepsPicture">False for a canvas that never holds it: then changes mean that all is drawn.</param>
    /// <returns>False when nothing looks different; the canvas was left as it was.</returns>
    public static bool Draw(SKCanvas target, bool always = false, bool keepsPicture = true)
    {
        TakeScene();
        ground.GiveBack();
        if (always) Request();
        if (unchanged < ground.Count || (!isRequested && changed.IsEmpty)) ground.Drop();
        if (!isRequested && changed.IsEmpty)
        {
            PrepareHidden();
            return false;
        }
        target.RestoreToCount(1);   // a picture that failed has left its clips
        var isWhole = isRequested || !keepsPicture;
        Pictures++;
        if (isWhole && ground.Count == 0) LastWhole = Pictures;
        var window = Screen.InWindow;
        drawn.Clear();
        if (isWhole) drawn.Add(target.DeviceClipBounds);
        else
            foreach (var part in changed.All)
            {
                var inWindow = part;
                inWindow.Offset((int)window.X, (int)window.Y);
                drawn.Add(inWindow);
            }
        // Many small parts take one walk through the scene and all processors, as a large one does.
        if (bands.Suit(target, drawn.All)) Paint(target, drawn.All, window.X, window.Y, ground);
        else
            foreach (var part in drawn.All) Paint(target, [part], window.X, window.Y, ground);
        changed.Clear();
        (isRequested, unchanged) = (false, int.MaxValue);
        SpriteRaster.Atlas.Pack();
        if (isWhole && mustRelease) SpriteRaster.ReleaseUnseen();
        mustRelease &= !isWhole;
        SpriteRaster.KeepBudget();
        PrepareHidden();
        return true;
    }

    /// <summary>A texture that shows the scene as it is now, as large as the picture.</summary>
    public static Texture Capture() => Capture(0, 0, Screen.Width, Screen.Height);

    /// <summary>
    /// The same for a part, as far as it lies in the picture. It counts from the lower left corner. Without any width or height it is an
    /// empty texture.
    /// </summary>
    public static Texture Capture(int x, int y, int width, int height)
    {
        var (left, top) = (Math.Max(x, 0), Math.Max(Screen.Height - y - height, 0));
        width = Math.Max(Math.Min(x + width, Screen.Width) - left, 0);
        height = Math.Max(Math.Min(Screen.Height - y, Screen.Height) - top, 0);
        if (width == 0 || height == 0) return new(image: null, width, height);
        TakeScene();
        using var recorder = new SKPictureRecorder();
        var area = new SKRectI(0, 0, width, height);
        Paint(recorder.BeginRecording(area), [area], -left, -top);
        return new(recorder.EndRecording(), width, height);
    }

    /// <summary>Draws all of the last picture again, as if nothing of it were there.</summary>
    internal static void Repeat(SKCanvas target) => Paint(target, [target.DeviceClipBounds], Screen.InWindow.X, Screen.InWindow.Y);

    /// <summary>Frees the pixels that can be made again and are not in the next picture.</summary>
    internal static void ReleaseUnseen()
    {
        mustRelease = true;
        Request();
    }

    /// <summary>Draws some parts of the window. The picture's upper left corner lies at the given place.</summary>
    /// <param name="below">Takes the place of the graphics that it holds, and takes in others above them that did not change.</param>
    static void Paint(SKCanvas target, ReadOnlySpan<SKRectI> parts, float left, float top, Ground? below = null)
    {
        painter.MayBeSoft = below is not null;   // what is captured stays as it is
        var first = below?.Count ?? 0;
        var keptUpTo = below is not null && parts[0] == target.DeviceClipBounds && Ground.CanCopy(target) ? FindGround() : 0;
        var canvas = bands.Begin(target, parts);
        var saved = Open(canvas, Bands.Around(parts));
        if (first > 0) below!.Draw(canvas);
        else canvas.Clear(Background.ToBytes());
        var unitScale = UnitScale();
        Begin(canvas, parts, left, top, unitScale);
        for (var i = first; i < shown.Count; i++)
            if (shown[i] is Image { IsSeen: true } image && painter.Reaches(image)) ImagePainter.Prepare(image, painter);
        SpriteRaster.MakePicked();
        for (var i = first; i < shown.Count; i++)
        {
            if (i == keptUpTo && i > first)
            {
                End(canvas);
                canvas.RestoreToCount(saved);
                bands.End();
                below!.Keep(target, i);
                canvas = bands.Begin(target, parts);
                saved = Open(canvas, Bands.Around(parts));
                Begin(canvas, parts, left, top, unitScale);
            }
            if (shown[i] is not { IsSeen: true } graphic) continue;
            painter.Paint(graphic, graphic.OuterMask);
            if (graphic.GoesOnBeside) painter.PaintBeside(graphic);
        }
        End(canvas);
        canvas.RestoreToCount(saved);
        bands.End();
    }

    /// <returns>What leads back to how the canvas was.</returns>
    static int Open(SKCanvas canvas, SKRectI part)
    {
        var saved = canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRect(part);
        return saved;
    }

    static void Begin(SKCanvas target, ReadOnlySpan<SKRectI> parts, float left, float top, float unitScale)
    {
        var seen = Seen;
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

    static float UnitScale() => shown.Count > 0 && Canvas.Of(shown[0]) is { } canvas ? width / canvas.Root.Size.X : 1;
}
