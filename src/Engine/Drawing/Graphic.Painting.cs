using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <content>
/// Detects changes of the graphic, updates its mesh, measures the area that it covers, and paints it.
/// </content>
public abstract partial class Graphic
{
    /// <summary>Holds the mesh while modifiers change it.</summary>
    static readonly MeshBuilder modifiedBuilder = new();

    /// <summary>The mesh that the graphic itself has built, before any modifiers.</summary>
    MeshBuilder? builder;
    /// <summary>The mesh that is drawn.</summary>
    DrawnMesh? mesh;
    bool isMeshOutdated = true;
    /// <summary>Whether a mesh modifier has visibly changed the mesh.</summary>
    bool looksModified;

    /// <summary>The shader for the material's effect, if it needs one.</summary>
    SKShader? effectShader;
    /// <summary>Everything that <see cref="effectShader"/> was created from.</summary>
    (Material, int Version, SKShader Image, Vector2 Pixel) effectShaderSource;
    /// <summary>The graphic's material at the last comparison.</summary>
    (Material?, int Version) comparedMaterial;

    /// <summary>The graphic's position at the last comparison.</summary>
    internal PixelTransform Place;
    /// <summary>The area that the graphic covers, in viewport pixels from the upper left corner.</summary>
    internal SKRectI Covered;
    /// <summary>Whether the covered area is unknown, in which case the graphic may cover everything.</summary>
    internal bool IsCoveredAreaUnknown;
    /// <summary>Whether the graphic must be redrawn even if its position, material and mesh have not changed.</summary>
    internal bool NeedsRedraw;
    /// <summary>
    /// The graphic's position in the previous drawing order, starting at 1, or 0 if the graphic is new. Only valid
    /// while a new order is being applied.
    /// </summary>
    internal int PreviousOrder;
    /// <summary>
    /// The alpha that canvas groups give the graphic, except for the part that a <see cref="GroupFadeLayer"/> applies.
    /// </summary>
    internal float GroupAlpha = 1;
    /// <summary>The nearest mask that applies to the graphic, or null.</summary>
    internal Mask? OuterMask;

    /// <summary>Whether the graphic itself may be visible.</summary>
    internal bool IsVisible => IsActiveAndEnabled && GroupAlpha > 0 && !Place.IsFlat;

    /// <summary>Whether the graphic defines the shape of a mask. Disabled graphics can do so too.</summary>
    bool IsMaskShape => Object.ActiveInHierarchy && !IsDestroyed && Get<ShapeMask>() is { Enabled: true };

    internal Material UsedMaterial => ownMaterial ?? Material ?? Material.Default;

    /// <summary>
    /// Whether an image or picture must be drawn as a mesh, because of its effect or because a modifier has visibly
    /// changed the mesh.
    /// </summary>
    internal bool NeedsMesh => looksModified || MaterialShader.IsRequiredFor(UsedMaterial.Effect);

    /// <summary>
    /// Updates the graphic's position. Returns whether the graphic may look different since the previous call.
    /// </summary>
    internal bool DetectChange()
    {
        var previousLocal = Place.Local;
        var hasChanged = Place.Update(Rectangle) || NeedsRedraw;
        NeedsRedraw = false;

        // A mesh depends on the size of the rectangle, and possibly on that of the viewport.
        isMeshOutdated |= Place.HasViewportResized || Place.Local != previousLocal;

        var material = UsedMaterial;
        hasChanged |= comparedMaterial != (material, material.Version);
        comparedMaterial = (material, material.Version);

        if (isMeshOutdated && (IsActiveAndEnabled || IsMaskShape)) hasChanged |= RefreshMeshSafely();
        return hasChanged;
    }

    /// <summary>Calls <see cref="RefreshMesh"/>. If that fails, logs the error and returns false.</summary>
    bool RefreshMeshSafely()
    {
        try { return RefreshMesh(); }
        catch (Exception e)
        {
            Log.Exception(e);
            return false;
        }
    }

    /// <summary>Updates the area that the graphic covers.</summary>
    internal void Measure()
    {
        ClearCoveredArea();
        var contributesToFrame = IsVisible || (!Place.IsFlat && IsMaskShape);
        if (!contributesToFrame) return;

        SKRect? bounds = null;
        try { bounds = GetDrawingBounds(); }
        catch (Exception e) { Log.Exception(e); }
        IsCoveredAreaUnknown = bounds is null;

        // A repeated graphic ends at the viewport, because the margins are filled with its copies.
        var limits = RepeatsInMargins ? new(0, 0, Screen.Width, Screen.Height) : Drawing.VisibleArea;

        // Leave room for edges that are snapped to whole pixels, and for smoothing, which reads neighbouring pixels.
        const int room = 2;
        var area = bounds is null ? limits : SKRect.Inflate(Place.ToPixels(bounds.Value), room, room);
        Covered = SKRectI.Ceiling(SKRect.Intersect(area, limits), outwards: true);
    }

    /// <summary>Resets the covered area to nothing.</summary>
    internal void ClearCoveredArea()
    {
        Covered = default;
        IsCoveredAreaUnknown = false;
    }

    /// <summary>
    /// Returns the area that the graphic may draw on, in canvas units from the rectangle's upper left corner, or null
    /// if unknown.
    /// </summary>
    private protected virtual SKRect? GetDrawingBounds() => Hooks.HasCustomDraw ? DrawingBounds : GetMeshBounds();

    /// <summary>Returns the bounding box of the mesh, in the units of <see cref="GetDrawingBounds"/>.</summary>
    private protected SKRect GetMeshBounds()
    {
        RefreshMesh();
        if (mesh is not { IsEmpty: false }) return SKRect.Empty;

        // A mesh is measured from the pivot, with y pointing up.
        var bounds = mesh.Bounds;
        var local = Place.Local;
        var top = local.Y + local.Height;
        return new(bounds.Left - local.X, top - bounds.Bottom, bounds.Right - local.X, top - bounds.Top);
    }

    /// <summary>Rebuilds the mesh if it is outdated. Returns whether the new mesh looks different.</summary>
    internal bool RefreshMesh()
    {
        if (!isMeshOutdated) return false;
        isMeshOutdated = false;

        builder ??= new();
        OnPopulateMesh(builder);

        var result = builder;
        foreach (var component in Object.ComponentSpan)
        {
            if (component is not IMeshModifier modifier || !component.Enabled || component.IsDestroyed) continue;

            if (result == builder)
            {
                result = modifiedBuilder;   // the graphic's own mesh stays as it was built
                result.CopyFrom(builder);
            }
            modifier.ModifyMesh(result);
        }
        looksModified = result != builder && !result.LooksLike(builder);

        mesh ??= new();
        return mesh.Update(result);
    }

    /// <summary>Draws the graphic at its position in the frame.</summary>
    internal virtual void Paint(Painter painter) => Paint(painter, painter.At(Place.Matrix));

    /// <summary>
    /// Draws the mesh of a graphic that fills its rectangle with an image. The rectangle's edges are snapped as in
    /// <see cref="Painter.Snap"/>.
    /// </summary>
    private protected void PaintRectangle(Painter painter) => Paint(painter, painter.AtRectangle(Place));

    void Paint(Painter painter, SKCanvas canvas)
    {
        var paint = painter.PaintFor(UsedMaterial);
        Draw(canvas, new(GroupAlpha, Place.ScaleY, paint));
    }

    /// <summary>The shader that samples the graphic's own image at texture coordinates.</summary>
    internal virtual SKShader? ImageShader => MainTexture.Shader;

    internal override void AfterDestroyed()
    {
        mesh?.Dispose();
        effectShader?.Dispose();
    }

    /// <summary>
    /// The size of a screen pixel in texture coordinates. Only accurate for graphics between 20 and 1000 pixels in
    /// width and height.
    /// </summary>
    Vector2 PixelInTexture
    {
        get
        {
            var width = Place.Width * Place.ScaleX;
            var height = Place.Height * Place.ScaleY;
            return new(1 / ClampSize(width), 1 / ClampSize(height));

            // The rectangle of a line may have a width or height of zero, so the size needs a minimum.
            static float ClampSize(float pixels) => Maths.Clamp(MathF.Round(pixels), 20, 1000);
        }
    }

    /// <summary>
    /// Returns the shader of the graphic's own image. If the material's effect needs a shader, it is applied too.
    /// </summary>
    SKShader? GetShader()
    {
        var image = ImageShader;
        var material = UsedMaterial;
        if (image is null || !MaterialShader.IsRequiredFor(material.Effect)) return image;

        var pixel = PixelInTexture;
        var source = (material, material.Version, image, pixel);
        if (effectShader is not null && effectShaderSource == source) return effectShader;

        var newShader = MaterialShader.CreateForEffect(material, image, pixel);
        effectShader?.Dispose();
        effectShader = newShader;
        effectShaderSource = source;
        return effectShader;
    }
}
