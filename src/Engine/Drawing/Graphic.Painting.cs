using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <content>The drawing of the graphic, and the state that is kept between two frames.</content>
public abstract partial class Graphic
{
    static readonly MeshBuilder modifiedBuilder = new();

    MeshBuilder? builder;
    DrawnMesh? mesh;
    SKShader? shader;
    (Material, int Version, SKShader Image, Vector4 SecondUv, Vector2 Pixel) shaderMadeOf;
    bool isMeshOutdated = true, mustCompare, isReshaped;
    (Material?, int Version) drawnWith;

    /// <summary>The position in the last rendered frame.</summary>
    internal PixelTransform Place;
    /// <summary>The viewport pixels that the graphic covers, from the upper left corner.</summary>
    internal SKRectI Covered;
    /// <summary>Whether it is unknown which pixels the graphic covers.</summary>
    internal bool IsCoveredAreaUnknown;
    /// <summary>
    /// Whether a visible property has changed, or the last frame showed the graphic slightly blurred because it was moving.
    /// </summary>
    internal bool NeedsRedraw;
    /// <summary>The position in the previous drawing order, starting at 1. Only used while a new order is applied.</summary>
    internal int PreviousOrder;
    /// <summary>The combined alpha of all canvas groups above.</summary>
    internal float GroupAlpha = 1;
    /// <summary>The nearest enclosing mask.</summary>
    internal Mask? OuterMask;

    /// <summary>Whether the graphic contributes to the frame, if only as the shape of a mask.</summary>
    internal bool IsDrawn => IsActiveAndEnabled || (Object.ActiveInHierarchy && !IsDestroyed && IsShape);

    /// <summary>Whether the graphic itself is visible.</summary>
    internal bool IsVisible => IsActiveAndEnabled && GroupAlpha > 0 && !Place.IsFlat;

    bool IsShape => Get<ShapeMask>() is { Enabled: true };

    internal Material UsedMaterial => own ?? Material ?? Material.Default;

    /// <summary>
    /// Whether graphics that can draw without a mesh have to use it, because the effect needs it or a modifier has reshaped it.
    /// </summary>
    internal bool NeedsMesh => isReshaped || MaterialShader.IsRequiredFor(UsedMaterial.Effect);

    /// <returns>Whether the graphic looks different from the last rendered frame.</returns>
    internal bool DetectChange()
    {
        var before = Place.Local;
        var isNew = Place.Update(Rectangle) | NeedsRedraw;
        isMeshOutdated |= Place.HasViewportResized || Place.Local != before;
        NeedsRedraw = false;
        var material = UsedMaterial;
        isNew |= drawnWith != (material, material.Version);
        drawnWith = (material, material.Version);
        return isNew | (mustCompare && IsDrawn && HasMeshChanged());
    }

    bool HasMeshChanged()
    {
        mustCompare = false;
        try { return RefreshMesh(); }
        catch (Exception e)
        {
            Log.Exception(e);
            return false;
        }
    }

    /// <summary>Determines the pixels that the graphic covers now.</summary>
    internal void Measure()
    {
        ClearCoveredArea();
        if (!IsVisible && (Place.IsFlat || !IsDrawn || !IsShape)) return;
        var picture = RepeatsInMargins ? new(0, 0, Screen.Width, Screen.Height) : Drawing.VisibleArea;
        SKRect? reach = null;
        try { reach = GetDrawingBounds(); }
        catch (Exception e) { Log.Exception(e); }
        IsCoveredAreaUnknown = reach is null;
        // Edges are snapped to whole pixels, and smoothing reads the neighbouring ones.
        const int around = 2;
        var pixels = reach is { } area ? SKRect.Inflate(Place.ToPixels(area), around, around) : picture;
        Covered = SKRectI.Ceiling(SKRect.Intersect(pixels, picture), outwards: true);
    }

    /// <summary>Resets the covered area to nothing.</summary>
    internal void ClearCoveredArea() => (Covered, IsCoveredAreaUnknown) = (default, false);

    /// <summary>
    /// Returns everything that the graphic may draw on, in canvas units from the rectangle's upper left corner; null if unknown.
    /// </summary>
    private protected virtual SKRect? GetDrawingBounds() => Hooks.HasCustomDraw ? DrawingBounds : GetMeshBounds();

    private protected SKRect GetMeshBounds()
    {
        RefreshMesh();
        if (mesh is not { IsEmpty: false }) return SKRect.Empty;
        var (bounds, local) = (mesh.Bounds, Place.Local);
        var top = local.Y + local.Height;
        return new(bounds.Left - local.X, top - bounds.Bottom, bounds.Right - local.X, top - bounds.Top);
    }

    /// <returns>Whether the mesh looks different now.</returns>
    internal bool RefreshMesh()
    {
        if (!isMeshOutdated) return false;
        isMeshOutdated = false;
        OnPopulateMesh(builder ??= new());
        var result = builder;
        foreach (var component in Object.ComponentSpan)
        {
            if (component is not IMeshModifier modifier || !component.Enabled || component.IsDestroyed) continue;
            if (result == builder) (result = modifiedBuilder).CopyFrom(builder);
            modifier.ModifyMesh(result);
        }
        isReshaped = result != builder && !result.LooksLike(builder);
        return (mesh ??= new()).Take(result);
    }

    /// <summary>Draws the graphic at its position in the frame.</summary>
    internal virtual void Paint(Painter painter) => Paint(painter, painter.At(Place.Matrix));

    /// <summary>
    /// Draws a mesh that fills the rectangle with an image, aligned to pixels so that it is as sharp as an image without a mesh.
    /// </summary>
    private protected void PaintRectangle(Painter painter) => Paint(painter, painter.AtRectangle(Place));

    void Paint(Painter painter, SKCanvas canvas) => Draw(canvas, new(GroupAlpha, Place.ScaleY, painter.PaintFor(UsedMaterial)));

    /// <summary>Samples the graphic's own image at texture coordinates.</summary>
    internal virtual SKShader? ImageShader => MainTexture.Shader;

    internal override void AfterDestroyed()
    {
        mesh?.Dispose();
        shader?.Dispose();
    }

    /// <summary>The width and height of a screen pixel in texture coordinates.</summary>
    Vector2 PixelInTexture
    {
        get
        {
            return new(PartOf(Place.Width * Place.ScaleX), PartOf(Place.Height * Place.ScaleY));

            // Lines may have rectangles without a size.
            static float PartOf(float pixels) => 1 / Maths.Clamp(MathF.Round(pixels), 20, 1000);
        }
    }

    /// <summary>Returns the shader of the graphic's own image with the material's effect applied.</summary>
    SKShader? EffectShader()
    {
        var (image, used) = (ImageShader, UsedMaterial);
        if (image is null || !MaterialShader.IsRequiredFor(used.Effect)) return image;
        var pixel = PixelInTexture;
        var madeOf = (used, used.Version, image, mesh!.SecondUv, pixel);
        if (shader is not null && shaderMadeOf == madeOf) return shader;
        shader?.Dispose();
        shaderMadeOf = madeOf;
        return shader = MaterialShader.Create(used, image, mesh.SecondUv, pixel);
    }
}
