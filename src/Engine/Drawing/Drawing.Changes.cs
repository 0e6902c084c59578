using SkiaSharp;

namespace Zorvane.Engine;

/// <content>
/// Change detection: finds the parts that differ from the last rendered frame. When a graphic changes, both its old and
/// its new area are redrawn. Changes of position, material, masks, canvas groups and drawing order are detected here.
/// Any other property that affects a graphic's appearance must call <see cref="Graphic.SetVerticesDirty"/> or
/// <see cref="Graphic.MarkForRedraw"/> in its setter.
/// </content>
public static partial class Drawing
{
    /// <summary>All graphics in their drawing order, from bottom to top.</summary>
    static readonly List<Graphic> graphics = [];
    /// <summary>The parts of the viewport that have changed since the last rendered frame.</summary>
    static readonly ChangedParts changedParts = new();
    /// <summary>The parts of the window that are redrawn in the current frame.</summary>
    static readonly ChangedParts drawnParts = new();

    /// <summary>Changed images that are completely faded out by canvas groups.</summary>
    static readonly List<Image> hiddenImages = [];

    /// <summary>
    /// Whether the whole frame has to be redrawn. Unlike <see cref="RequestFullRedraw"/>, setting it keeps the cache of
    /// the lowest graphics.
    /// </summary>
    static bool isFullRedrawRequested;
    /// <summary>Whether to free all sprite rasters that turn out to be invisible in the next full redraw.</summary>
    static bool mustReleaseInvisible;
    /// <summary>Whether to compare all graphics even if no rectangle has changed.</summary>
    static bool isComparisonRequested;

    static int viewportWidth;
    static int viewportHeight;
    /// <summary>The number of comparisons so far. It lets masks check for changes only once per comparison.</summary>
    static int comparisonCount;
    /// <summary>
    /// All graphics before this index in the drawing order are unchanged since the last rendered frame, which resets
    /// it. They can be cached.
    /// </summary>
    static int unchangedCount;

    // The versions at the last check.
    static long rectanglesVersion = -1;
    static long masksAndAlphaVersion = -1;

    /// <summary>
    /// The area visible in the window: the viewport plus the margins to its left and right, in viewport pixels.
    /// </summary>
    internal static SKRect VisibleArea { get; private set; }

    /// <summary>
    /// Incremented whenever the viewport or the visible area changes, so that even hidden graphics and masks can detect
    /// it later.
    /// </summary>
    internal static int ResizeCount { get; private set; }

    /// <summary>Redraws everything the next time the scene is drawn.</summary>
    public static void RequestFullRedraw()
    {
        isFullRedrawRequested = true;
        unchangedCount = 0;
    }

    /// <summary>
    /// Checks all graphics for changes before the scene is next drawn. Movements are also detected without this call.
    /// </summary>
    internal static void RequestComparison() => isComparisonRequested = true;

    static void Reset()
    {
        graphics.Clear();
        changedParts.Clear();
        drawnParts.Clear();
        hiddenImages.Clear();
        lowerGraphicsCache.Drop();

        isFullRedrawRequested = false;
        isComparisonRequested = false;
        mustReleaseInvisible = false;

        viewportWidth = 0;
        viewportHeight = 0;
        VisibleArea = default;
        unchangedCount = 0;
        rectanglesVersion = -1;
        masksAndAlphaVersion = -1;
    }

    /// <summary>
    /// Adds all changes since the last call to the parts that need redrawing. These parts accumulate until they are
    /// drawn.
    /// </summary>
    static void CollectChanges()
    {
        var isResized = DetectResize();
        DetectOrderChanges();
        UpdateMasksAndAlpha();

        var mustCompare = isComparisonRequested || isResized || rectanglesVersion != Rectangle.VersionOfAll;
        if (!mustCompare) return;

        isComparisonRequested = false;
        rectanglesVersion = Rectangle.VersionOfAll;
        DetectGraphicChanges(isResized);
    }

    /// <summary>Returns whether the viewport or the visible area has changed.</summary>
    static bool DetectResize()
    {
        var visibleArea = SKRect.Create(-Screen.AreaInWindow.X, 0, Screen.WindowWidth, Screen.Height);
        if ((viewportWidth, viewportHeight, VisibleArea) == (Screen.Width, Screen.Height, visibleArea)) return false;

        viewportWidth = Screen.Width;
        viewportHeight = Screen.Height;
        VisibleArea = visibleArea;
        ResizeCount++;
        ReleaseInvisible();   // sprites were rasterised for the old size
        return true;
    }

    /// <summary>Finds graphics that were added, removed or reordered.</summary>
    static void DetectOrderChanges()
    {
        var order = Canvas.DrawingOrder;
        var same = 0;
        while (same < order.Count && same < graphics.Count && order[same] == graphics[same]) same++;
        if (same == order.Count && same == graphics.Count) return;

        isComparisonRequested = true;
        unchangedCount = Math.Min(unchangedCount, same);
        for (var i = 0; i < graphics.Count; i++) graphics[i].PreviousOrder = i + 1;

        var highest = 0;
        foreach (var graphic in order)
        {
            // Redraw the graphic if it is new or has moved above a graphic that used to be above it.
            graphic.NeedsRedraw |= graphic.PreviousOrder < highest || graphic.PreviousOrder == 0;
            highest = Math.Max(highest, graphic.PreviousOrder);
            graphic.PreviousOrder = 0;
        }

        foreach (var graphic in graphics)
        {
            var wasRemoved = graphic.PreviousOrder != 0;   // the loop above has reset it for all others
            if (!wasRemoved) continue;

            AddChangedArea(graphic);
            graphic.ClearCoveredArea();
            graphic.PreviousOrder = 0;   // if it returns, it counts as new
        }

        graphics.Clear();
        graphics.AddRange(order);
    }

    /// <summary>
    /// Determines which mask and which group alpha apply to each graphic, if that may have changed since the last call.
    /// </summary>
    internal static void UpdateMasksAndAlpha()
    {
        var version = (long)Mask.VersionOfAll + CanvasGroup.VersionOfAll;
        if (masksAndAlphaVersion == version) return;

        masksAndAlphaVersion = version;
        isComparisonRequested = true;
        ApplyMasksAndAlpha(Scene.Root, mask: null, alpha: 1);
    }

    /// <summary>Updates the mask and the group alpha of all graphics on an object and its active descendants.</summary>
    static void ApplyMasksAndAlpha(SceneObject o, Mask? mask, float alpha)
    {
        Mask? ownMask = null;
        foreach (var component in o.ComponentSpan)
        {
            if (!component.Enabled || component.IsDestroyed) continue;

            switch (component)
            {
                case CanvasGroup group:
                    alpha = group.IgnoreParents ? group.Alpha : alpha * group.Alpha;
                    break;
                // This canvas is drawn separately, outside all masks. It still has to fade with its surroundings.
                case Canvas { OverrideSorting: true }:
                    alpha *= GroupFadeLayer.GetCombinedAlpha(mask);
                    mask = null;
                    break;
                case Mask found:
                    ownMask ??= found;
                    break;
            }
        }

        foreach (var component in o.ComponentSpan)
        {
            if (component is not Graphic graphic) continue;

            graphic.NeedsRedraw |= graphic.OuterMask != mask || graphic.GroupAlpha != alpha;
            graphic.OuterMask = mask;
            graphic.GroupAlpha = alpha;
        }

        if (ownMask is not null)
        {
            ownMask.NeedsRedraw |= ownMask.OuterMask != mask;
            ownMask.OuterMask = mask;
        }

        var childAlpha = alpha;
        // If the alpha is 0, pass it on, so that the descendants are known to be invisible.
        if (ownMask is GroupFadeLayer fadeLayer && alpha > 0)
        {
            fadeLayer.NeedsRedraw |= fadeLayer.Alpha != alpha;
            fadeLayer.Alpha = alpha;
            childAlpha = 1;   // the layer already fades the descendants
        }

        foreach (var child in o.ChildSpan)
        {
            if (child.ActiveInHierarchy) ApplyMasksAndAlpha(child, ownMask ?? mask, childAlpha);
        }
    }

    /// <summary>Compares every graphic with its state at the previous comparison.</summary>
    static void DetectGraphicChanges(bool isResized)
    {
        comparisonCount++;
        var isAnyAreaUnknown = false;
        for (var i = 0; i < graphics.Count; i++)
        {
            var graphic = graphics[i];
            var hasMaskChanged = graphic.OuterMask?.DetectChange(comparisonCount) is true;
            var hasChanged = graphic.DetectChange();
            if (hasChanged || hasMaskChanged || isResized)
            {
                AddChangedArea(graphic);   // the old area
                graphic.Measure();
                AddChangedArea(graphic);   // the new area
                unchangedCount = Math.Min(unchangedCount, i);

                // A resize affects all hidden images, most of which will not fade in soon.
                if (!isResized && graphic is Image { GroupAlpha: 0 } image) hiddenImages.Add(image);
            }

            // A graphic whose area is unknown counts as changed whenever anything is redrawn.
            if (graphic.IsCoveredAreaUnknown)
            {
                isAnyAreaUnknown = true;
                unchangedCount = Math.Min(unchangedCount, i);
            }
        }

        isFullRedrawRequested |= isAnyAreaUnknown && !changedParts.IsEmpty;
    }

    /// <summary>
    /// Starts rasterising hidden images that may soon fade in. Call this after drawing, so as not to slow it down.
    /// </summary>
    static void PrepareHidden()
    {
        if (hiddenImages.Count == 0) return;

        foreach (var image in hiddenImages) painter.Images.PrepareHidden(image);
        hiddenImages.Clear();
        RasterPool.MakeNewPixelsInBackground();
    }

    /// <summary>
    /// Returns how many of the lowest graphics can be cached. The next graphic above them must not be in a mask's
    /// layer, because the cache would then contain only a part of the layer.
    /// </summary>
    static int CountToCache()
    {
        var count = Math.Min(unchangedCount, graphics.Count - 1);   // at least one graphic stays above the cache
        while (count > 0 && graphics[count].OuterMask?.IsInLayer is true) count--;
        return count;
    }

    static void AddChangedArea(Graphic graphic)
    {
        changedParts.Add(graphic.Covered);

        // If the graphic is repeated in the margins, redraw everything, because its covered area does not include the
        // margins.
        var isInMargins = graphic.RepeatsInMargins && VisibleArea.Width > viewportWidth && !graphic.Covered.IsEmpty;
        if (isInMargins) isFullRedrawRequested = true;
    }
}
