using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Draws the scene, and only when it looks different from the last picture.</summary>
public static class Drawing
{
    static readonly List<Graphic> queue = [];
    static readonly List<Graphic> shown = [];
    static readonly Painter painter = new();
    static bool isRequested, isUnsettled;
    static int width, height;
    static long placesAt = -1, surroundedAt = -1;

    static Drawing() => Statics.OnReset(static () =>
    {
        queue.Clear();
        shown.Clear();
        isRequested = isUnsettled = false;
        (surroundedAt, placesAt, width, height) = (-1, -1, 0, 0);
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

    /// <summary>How many pictures were drawn so far.</summary>
    public static long Pictures { get; private set; }

    /// <summary>Something looks different: draw at the end of this frame.</summary>
    public static void Request() => isRequested = true;

    /// <summary>Draws onto a canvas of the window's size.</summary>
    /// <returns>False when nothing looks different; the canvas was left as it was.</returns>
    public static bool Draw(SKCanvas target, bool always = false)
    {
        var isResized = (width, height) != (Screen.Width, Screen.Height);
        var isNew = TakeScene() | isRequested | isUnsettled | always;
        if (!isNew) return false;
        isRequested = false;
        Pictures++;
        var window = Screen.InWindow;
        Paint(target, window.X, window.Y);
        isUnsettled = painter.IsUnsettled;
        SpriteRaster.Atlas.Pack();
        if (isResized) SpriteRaster.ReleaseUnseen();   // it has the wrong size by now
        else SpriteRaster.KeepBudget();
        return true;
    }

    /// <summary>Draws the scene again, as it is now, into a texture of the picture's size.</summary>
    public static Texture Capture()
    {
        isRequested |= TakeScene();
        var info = new SKImageInfo(Screen.Width, Screen.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        Paint(surface.Canvas, 0, 0);
        return new(surface.Snapshot());
    }

    internal static void Queue(Graphic graphic) => queue.Add(graphic);

    /// <summary>Frees the pixels that can be made again and are not in the picture.</summary>
    internal static void ReleaseUnseen() => SpriteRaster.ReleaseUnseen();

    /// <returns>True when the scene looks different from the last picture.</returns>
    static bool TakeScene() => TakeGraphics() | TakePlaces() | TakeMeshes();

    static bool TakeMeshes()
    {
        var (changed, count) = (false, queue.Count);
        for (var i = 0; i < count; i++)
            try
            {
                changed |= queue[i].RefreshMesh() && queue[i].IsShown;
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        queue.RemoveRange(0, count);
        return changed;
    }

    /// <returns>True when other graphics, or the same in another order, are seen than before.</returns>
    static bool TakeGraphics()
    {
        var order = Canvas.DrawingOrder;
        var isSame = order.Count == shown.Count;
        for (var i = 0; isSame && i < shown.Count; i++) isSame = order[i] == shown[i];
        if (!isSame)
        {
            shown.Clear();
            shown.AddRange(order);
        }
        var version = (long)Mask.VersionOfAll + CanvasGroup.VersionOfAll;
        if (isSame && surroundedAt == version) return false;
        surroundedAt = version;
        return !isSame | Surround(Scene.Root, null, 1);
    }

    /// <summary>Tells every graphic on an object and below it which mask it lies under and how much all groups fade it.</summary>
    /// <returns>True when one of them looks different by that.</returns>
    static bool Surround(SceneObject o, Mask? mask, float alpha)
    {
        Mask? own = null;
        foreach (var component in o.ComponentSpan)
        {
            if (!component.Enabled || component.IsDestroyed) continue;
            if (component is CanvasGroup group) alpha = group.IgnoreParents ? group.Alpha : alpha * group.Alpha;
            else if (component is Canvas { OverrideSorting: true }) (alpha, mask) = (alpha * FadesAsOne.AlphaAround(mask), null);
            else if (component is Mask found) own ??= found;
        }
        var changed = false;
        foreach (var component in o.ComponentSpan)
        {
            if (component is not Graphic graphic) continue;
            changed |= graphic.OuterMask != mask || graphic.GroupAlpha != alpha;
            (graphic.OuterMask, graphic.GroupAlpha) = (mask, alpha);
        }
        if (own is FadesAsOne whole && alpha > 0)
        {
            changed |= whole.Alpha != alpha;
            (whole.Alpha, alpha) = (alpha, 1);
        }
        foreach (var child in o.ChildSpan)
            if (child.ActiveInHierarchy) changed |= Surround(child, own ?? mask, alpha);
        return changed;
    }

    /// <returns>True when something lies elsewhere than in the last picture.</returns>
    static bool TakePlaces()
    {
        var isResized = (width, height) != (Screen.Width, Screen.Height);
        if (placesAt == Rectangle.VersionOfAll && !isResized && !isUnsettled) return false;
        (placesAt, width, height) = (Rectangle.VersionOfAll, Screen.Width, Screen.Height);
        var changed = isResized;
        for (var i = 0; i < shown.Count; i++)
        {
            changed |= shown[i].TakePlace(isResized);
            if (shown[i].OuterMask is { } mask && (i == 0 || shown[i - 1].OuterMask != mask))
                for (var m = mask; m is not null; m = m.Above) changed |= m.Place.Update(m.Rectangle, isResized);
        }
        return changed;
    }

    static void Paint(SKCanvas target, float left, float top)
    {
        target.Save();
        target.ResetMatrix();
        target.Clear(Background.ToBytes());
        var unitScale = shown.Count > 0 ? UnitScale() : 1;
        var picture = SKRect.Create(left, top, width, height);
        painter.IsUnsettled = false;
        Begin(target, picture, left, unitScale);
        for (var i = 0; i < shown.Count; i++)
        {
            if (shown[i] is not { IsActiveAndEnabled: true, GroupAlpha: > 0, Place.IsFlat: false } graphic) continue;
            painter.Paint(graphic, graphic.OuterMask);
            if (!graphic.GoesOnBeside || left <= 0) continue;
            End(target);
            PaintBeside(target, graphic, picture, unitScale);
            Begin(target, picture, left, unitScale);
        }
        End(target);
        target.Restore();
    }

    /// <summary>Repeats the graphic to the left and right of the picture, up to the edges of the window.</summary>
    static void PaintBeside(SKCanvas target, Graphic graphic, SKRect picture, float unitScale)
    {
        for (var distance = picture.Width; distance < picture.Left + picture.Width; distance += picture.Width)
            foreach (var shift in (ReadOnlySpan<float>)[-distance, distance])
            {
                var place = picture;
                place.Offset(shift, 0);
                Begin(target, place, picture.Left + shift, unitScale);
                painter.Paint(graphic, null);
                End(target);
            }
    }

    static void Begin(SKCanvas target, SKRect clip, float left, float unitScale)
    {
        target.Save();
        target.ClipRect(clip);
        painter.Begin(target, left, clip.Top, unitScale);
    }

    static void End(SKCanvas target)
    {
        painter.End();
        target.Restore();
    }

    static float UnitScale() => width / (Canvas.Of(shown[0])?.Root.Size.X ?? width);
}
