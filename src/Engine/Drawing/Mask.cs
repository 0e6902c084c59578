using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Hides what reaches out of it, of everything below its object. What a canvas sorts among all canvases leaves the masks around that
/// canvas.
/// </summary>
public abstract class Mask : Component
{
    Mask? above;
    int searchedAt = -1, takenIn;
    bool isNew;

    /// <summary>Rises when masks may apply to other graphics than before.</summary>
    internal static int VersionOfAll => CanvasOrder.Version + switches;
    static int switches;

    /// <summary>The place in the last picture.</summary>
    internal PixelPlace Place;
    /// <summary>Shows what lies below it otherwise than in the last picture.</summary>
    internal bool HasNewLook;

    /// <summary>The next mask around this one.</summary>
    internal Mask? Above
    {
        get
        {
            if (searchedAt == VersionOfAll) return above;
            searchedAt = VersionOfAll;
            return above = Over(Object);
        }
    }

    /// <summary>The nearest mask that counts for the graphics of an object.</summary>
    internal static Mask? Over(SceneObject o)
    {
        for (var at = o; at.Parent is { } parent; at = parent)
        {
            if (at.Get<Canvas>() is { OverrideSorting: true }) return null;
            foreach (var component in parent.ComponentSpan)
                if (component is Mask { Enabled: true, IsDestroyed: false } mask) return mask;
        }
        return null;
    }

    /// <summary>Tells every graphic of one comparison the same.</summary>
    /// <returns>True when this mask or one around it looks different from the last picture.</returns>
    internal bool TakeLook(int taking)
    {
        if (takenIn != taking)
        {
            takenIn = taking;
            isNew = Place.Update(Rectangle) | HasNewLook | Above?.TakeLook(taking) is true;
            HasNewLook = false;
        }
        return isNew;
    }

    protected internal override void OnEnabled() => Switched();
    protected internal override void OnDisabled() => Switched();

    /// <summary>False when what reaches out of its rectangle is seen and can be hit all the same.</summary>
    internal virtual bool CutsOff => true;

    /// <summary>Draws what lies below it into a layer of its own.</summary>
    private protected virtual bool HasLayer => false;

    /// <summary>True when this mask or one around it has a layer.</summary>
    internal bool IsInLayer => HasLayer || Above?.IsInLayer is true;

    /// <summary>Saves the canvas and limits it to the mask.</summary>
    internal abstract void Push(SKCanvas canvas, Painter painter);

    /// <summary>Undoes <see cref="Push"/>.</summary>
    internal abstract void Pop(SKCanvas canvas, Painter painter);

    /// <summary>Saves the canvas and limits it to the rectangle, whose edges lie on the same pixels as those of a picture there.</summary>
    private protected void ClipToRectangle(SKCanvas canvas, Painter painter)
    {
        canvas.Save();
        var area = new SKRect(0, 0, Place.Width, Place.Height);
        painter.Aim(Place, ref area, alwaysOnPixels: true);
        canvas.ClipRect(area, antialias: !Place.IsUpright);
    }

    static void Switched() => switches++;
}
