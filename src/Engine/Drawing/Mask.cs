using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Base class of components that clip, mask or fade all descendants of their object. Nested canvases that override
/// sorting are only faded. If an object has several masks, only the first enabled one applies.
/// </summary>
public abstract class Mask : Component
{
    /// <summary>How often any mask has been enabled or disabled.</summary>
    static int switches;

    /// <summary>The number of the comparison that <see cref="hasChanged"/> belongs to.</summary>
    int lastComparison;
    bool hasChanged;

    /// <summary>
    /// Changes whenever the mask that applies to a graphic may have changed. This includes changes of the hierarchy.
    /// </summary>
    internal static int VersionOfAll => CanvasOrder.Version + switches;

    /// <summary>The mask's position at the last comparison.</summary>
    internal PixelTransform Place;
    /// <summary>Whether the mask's content must be redrawn even if the mask has not moved.</summary>
    internal bool NeedsRedraw;

    /// <summary>The nearest mask that applies to this one, or null.</summary>
    internal Mask? OuterMask;

    /// <summary>
    /// Checks for changes once per comparison, so that all graphics inside the mask get the same result.
    /// </summary>
    /// <param name="comparison">The number of the current comparison.</param>
    /// <returns>Whether this mask or an enclosing one has changed since the previous comparison.</returns>
    internal bool DetectChange(int comparison)
    {
        if (lastComparison == comparison) return hasChanged;

        lastComparison = comparison;
        var hasMoved = Place.Update(Rectangle);
        var hasOuterChanged = OuterMask?.DetectChange(comparison) is true;
        hasChanged = hasMoved || hasOuterChanged || NeedsRedraw;
        NeedsRedraw = false;
        return hasChanged;
    }

    protected internal override void OnEnabled() => switches++;
    protected internal override void OnDisabled() => switches++;

    /// <summary>Whether content outside the mask's rectangle is invisible and cannot be hit.</summary>
    internal virtual bool ClipsContent => true;

    /// <summary>Whether the content is drawn into its own layer.</summary>
    private protected virtual bool HasLayer => false;

    /// <summary>Whether this mask or an enclosing one has a layer.</summary>
    internal bool IsInLayer => HasLayer || OuterMask?.IsInLayer is true;

    /// <summary>Saves the canvas and prepares it for the mask's content.</summary>
    internal abstract void Push(SKCanvas canvas, Painter painter);

    /// <summary>Completes the mask, for example by cutting out its shape, and restores the canvas.</summary>
    internal abstract void Pop(SKCanvas canvas, Painter painter);

    /// <summary>
    /// Saves the canvas and clips it to the rectangle. Unless the rectangle is rotated or mirrored, its edges are
    /// snapped to whole pixels, like those of an image at rest.
    /// </summary>
    private protected void ClipToRectangle(SKCanvas canvas, Painter painter)
    {
        canvas.Save();
        var area = painter.Snap(Place, new(0, 0, Place.Width, Place.Height), alwaysOnPixels: true);
        // This is the same canvas, with the matrix for the snapped area.
        painter.CanvasFor(Place).ClipRect(area, antialias: !Place.IsAxisAligned);
    }
}
