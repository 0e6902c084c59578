using SkiaSharp;

namespace Zorvane.Engine;

/// <content>
/// Finds what looks different from the last picture. Every graphic knows the pixels that it covers; one that looks different changes
/// those that it covered and those that it covers now. All that a graphic's look follows from is compared here, or reported by a setter
/// with <see cref="Notice"/>.
/// </content>
public static partial class Drawing
{
    static readonly List<Graphic> shown = [];
    static readonly ChangedParts changed = new(), drawn = new();
    /// <summary>Images that look different, while their page is wholly faded out.</summary>
    static readonly List<Image> hidden = [];
    /// <summary>All has to be drawn.</summary>
    static bool isRequested;
    /// <summary>Sprites that the next whole picture does not show are to give up their pixels.</summary>
    static bool mustRelease;
    /// <summary>Some graphic may look different.</summary>
    static bool isNoticed;
    static int width, height, taking;
    /// <summary>So many of the lowest graphics look as they do in the last picture.</summary>
    static int unchanged;
    static long placesAt = -1, surroundedAt = -1;

    /// <summary>All that the window shows to the left and right of the picture and in it, in pixels of the picture.</summary>
    internal static SKRect Seen { get; private set; }

    /// <summary>Rises with every new size of the picture, which also moves what is not in it at the time.</summary>
    internal static int Resizes { get; private set; }

    /// <summary>The picture looks different, and no graphic tells where: draws all of it at the end of this frame.</summary>
    public static void Request() => (isRequested, unchanged) = (true, 0);

    /// <summary>Some graphic may look different: compares them at the end of this frame.</summary>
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

    /// <summary>Adds what changed since the last call. Changes wait until they are drawn.</summary>
    static void TakeScene()
    {
        var seen = SKRect.Create(-Screen.InWindow.X, 0, Screen.WindowWidth, Screen.Height);
        var isResized = (width, height, Seen) != (Screen.Width, Screen.Height, seen);
        (width, height, Seen) = (Screen.Width, Screen.Height, seen);
        if (isResized)
        {
            Resizes++;
            ReleaseUnseen();   // they have the wrong size by now
        }
        TakeOrder();
        TakeSurroundings();
        if (!isNoticed && !isResized && placesAt == Rectangle.VersionOfAll) return;
        isNoticed = false;
        placesAt = Rectangle.VersionOfAll;
        TakeLooks(isResized);
    }

    /// <summary>Finds graphics that are new, gone, or lie above others than before.</summary>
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
            // It is new, or changed places with one that lay above it.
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

    /// <summary>Tells every graphic on an object and below it which mask it lies under and how much all groups fade it.</summary>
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

    /// <summary>Compares every graphic with what the last picture shows of it.</summary>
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

    /// <summary>Makes ready what will be seen soon. Call it when the picture is done, which needs all processors.</summary>
    static void PrepareHidden()
    {
        if (hidden.Count == 0) return;
        foreach (var image in hidden) ImagePainter.PrepareHidden(image, painter);
        hidden.Clear();
        SpriteRaster.MakePickedAhead();
    }

    /// <summary>Up to where the picture can be kept: what lies in one layer stays together.</summary>
    static int FindGround()
    {
        var count = Math.Min(unchanged, shown.Count - 1);
        while (count > 0 && shown[count].OuterMask?.IsInLayer is true) count--;
        return count;
    }

    static void Change(Graphic graphic)
    {
        changed.Add(graphic.Covered);
        // It is seen again beside the picture.
        isRequested |= graphic.GoesOnBeside && Seen.Width > width && !graphic.Covered.IsEmpty;
    }
}
