using SkiaSharp;

namespace Zorvane.Engine;

/// <content>
/// Change detection: finds the areas that differ from the last rendered frame. When a graphic changes, both the pixels it covered and those
/// it covers now are redrawn. Everything that affects the look of a graphic is either compared here or reported by its setter with
/// <see cref="Notice"/>.
/// </content>
public static partial class Drawing
{
    static readonly List<Graphic> shown = [];
    static readonly ChangedParts changed = new(), drawn = new();
    /// <summary>Images that changed while their canvas groups had faded them out completely.</summary>
    static readonly List<Image> hidden = [];
    /// <summary>Whether the whole frame has to be redrawn.</summary>
    static bool isRequested;
    /// <summary>Whether sprites that are not visible in the next full redraw have to release their pixels.</summary>
    static bool mustRelease;
    /// <summary>Whether some graphic may have changed since the last comparison.</summary>
    static bool isNoticed;
    static int width, height, taking;
    /// <summary>The number of graphics, counted from the bottom, that look the same as in the last rendered frame.</summary>
    static int unchanged;
    static long placesAt = -1, surroundedAt = -1;

    /// <summary>Everything that the window shows: the viewport and the margins left and right of it, in viewport pixels.</summary>
    internal static SKRect Seen { get; private set; }

    /// <summary>
    /// Incremented with every new size of the viewport, so that graphics that are hidden at the time can detect the change later.
    /// </summary>
    internal static int Resizes { get; private set; }

    /// <summary>Redraws everything at the end of this frame. Use it for changes that cannot be attributed to a graphic.</summary>
    public static void Request() => (isRequested, unchanged) = (true, 0);

    /// <summary>Compares all graphics at the end of this frame, because one of them may have changed.</summary>
    internal static void Notice() => isNoticed = true;

    static void Forget()
    {
        shown.Clear();
        changed.Clear();
        drawn.Clear();
        hidden.Clear();
        ground.Drop();
        isRequested = isNoticed = mustRelease = false;
        (surroundedAt, placesAt, width, height, Seen, unchanged) = (-1, -1, 0, 0, default, 0);
    }

    /// <summary>Collects the changes since the last call. They accumulate until they are drawn.</summary>
    static void TakeScene()
    {
        var seen = SKRect.Create(-Screen.InWindow.X, 0, Screen.WindowWidth, Screen.Height);
        var isResized = (width, height, Seen) != (Screen.Width, Screen.Height, seen);
        (width, height, Seen) = (Screen.Width, Screen.Height, seen);
        if (isResized)
        {
            Resizes++;
            ReleaseUnseen();   // their pixels have the wrong size now
        }
        TakeOrder();
        TakeSurroundings();
        if (!isNoticed && !isResized && placesAt == Rectangle.VersionOfAll) return;
        isNoticed = false;
        placesAt = Rectangle.VersionOfAll;
        TakeLooks(isResized);
    }

    /// <summary>Finds graphics that were added, removed or reordered.</summary>
    static void TakeOrder()
    {
        var order = Canvas.DrawingOrder;
        var same = 0;
        while (same < order.Count && same < shown.Count && order[same] == shown[same]) same++;
        if (same == order.Count && same == shown.Count) return;
        isNoticed = true;
        unchanged = Math.Min(unchanged, same);
        for (var i = 0; i < shown.Count; i++) shown[i].PlaceBefore = i + 1;
        var highest = 0;
        foreach (var graphic in order)
        {
            // It is new, or now lies above a graphic that used to cover it.
            graphic.HasNewLook |= graphic.PlaceBefore < highest || graphic.PlaceBefore == 0;
            highest = Math.Max(highest, graphic.PlaceBefore);
            graphic.PlaceBefore = 0;
        }
        foreach (var graphic in shown)
        {
            if (graphic.PlaceBefore == 0) continue;
            Change(graphic);
            graphic.CoverNothing();
        }
        shown.Clear();
        shown.AddRange(order);
    }

    static void TakeSurroundings()
    {
        var version = (long)Mask.VersionOfAll + CanvasGroup.VersionOfAll;
        if (surroundedAt == version) return;
        surroundedAt = version;
        Surround(Scene.Root, null, 1);
    }

    /// <summary>Passes the enclosing mask and the combined alpha of all canvas groups to every graphic on an object and below it.</summary>
    static void Surround(SceneObject o, Mask? mask, float alpha)
    {
        Mask? own = null;
        foreach (var component in o.ComponentSpan)
        {
            if (!component.Enabled || component.IsDestroyed) continue;
            if (component is CanvasGroup group) alpha = group.IgnoreParents ? group.Alpha : alpha * group.Alpha;
            else if (component is Canvas { OverrideSorting: true }) (alpha, mask) = (alpha * FadesAsOne.AlphaAround(mask), null);
            else if (component is Mask found) own ??= found;
        }
        foreach (var component in o.ComponentSpan)
        {
            if (component is not Graphic graphic || (graphic.OuterMask == mask && graphic.GroupAlpha == alpha)) continue;
            (graphic.OuterMask, graphic.GroupAlpha) = (mask, alpha);
            graphic.HasNewLook = isNoticed = true;
        }
        if (own is FadesAsOne whole && alpha > 0)
        {
            if (whole.Alpha != alpha) whole.HasNewLook = isNoticed = true;
            (whole.Alpha, alpha) = (alpha, 1);
        }
        foreach (var child in o.ChildSpan)
            if (child.ActiveInHierarchy) Surround(child, own ?? mask, alpha);
    }

    /// <summary>Compares every graphic with its state in the last rendered frame.</summary>
    static void TakeLooks(bool isResized)
    {
        taking++;
        var isAnyUnknown = false;
        for (var i = 0; i < shown.Count; i++)
        {
            var graphic = shown[i];
            var isMaskNew = graphic.OuterMask?.TakeLook(taking) is true;
            if (graphic.TakeLook() | isMaskNew | isResized)
            {
                Change(graphic);
                graphic.Measure();
                Change(graphic);
                unchanged = Math.Min(unchanged, i);
                if (!isResized && graphic is Image { GroupAlpha: 0 } image) hidden.Add(image);
            }
            if (!graphic.MayCoverAll) continue;
            isAnyUnknown = true;
            unchanged = Math.Min(unchanged, i);
        }
        isRequested |= isAnyUnknown && !changed.IsEmpty;
    }

    /// <summary>
    /// Prepares images that will soon become visible. Call it after the frame has been drawn, because that needs all processors.
    /// </summary>
    static void PrepareHidden()
    {
        if (hidden.Count == 0) return;
        foreach (var image in hidden) ImagePainter.PrepareHidden(image, painter);
        hidden.Clear();
        SpriteRaster.MakePickedAhead();
    }

    /// <summary>Returns how many of the lowest graphics can be cached. Graphics that share a layer are not separated.</summary>
    static int FindGround()
    {
        var count = Math.Min(unchanged, shown.Count - 1);
        while (count > 0 && shown[count].OuterMask?.IsInLayer is true) count--;
        return count;
    }

    static void Change(Graphic graphic)
    {
        changed.Add(graphic.Covered);
        // It is repeated in the margins, which only a full redraw updates.
        isRequested |= graphic.GoesOnBeside && Seen.Width > width && !graphic.Covered.IsEmpty;
    }
}
