using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <content>What the drawing knows of a graphic between two pictures.</content>
public abstract partial class Graphic
{
    static readonly MeshBuilder spare = new();

    MeshBuilder? builder;
    DrawnMesh? mesh;
    SKShader? shader;
    (Material, int Version, SKShader Image, Vector4 SecondUv, Vector2 Pixel) shaderMadeOf;
    bool meshIsOld = true, mustCompare, isReshaped;
    (Material?, int Version) drawnWith;

    /// <summary>The place in the last picture.</summary>
    internal PixelPlace Place;
    /// <summary>The pixels of the picture that it covers, from the upper left corner.</summary>
    internal SKRectI Covered;
    /// <summary>It does not tell what it covers.</summary>
    internal bool MayCoverAll;
    /// <summary>Something was written that shows, or the last picture shows it a little soft because it moved.</summary>
    internal bool HasNewLook;
    /// <summary>Its place among all graphics of the last picture, from 1, while another order is taken over.</summary>
    internal int PlaceBefore;
    /// <summary>The product of all canvas groups above.</summary>
    internal float GroupAlpha = 1;
    /// <summary>The nearest mask that cuts the graphic.</summary>
    internal Mask? OuterMask;

    /// <summary>In the picture, if only as the shape of a mask.</summary>
    internal bool IsShown => IsActiveAndEnabled || (Object.ActiveInHierarchy && !IsDestroyed && IsShape);

    /// <summary>Has pixels of its own in the picture.</summary>
    internal bool IsSeen => IsActiveAndEnabled && GroupAlpha > 0 && !Place.IsFlat;

    bool IsShape => Get<ShapeMask>() is { Enabled: true };

    internal Material UsedMaterial => own ?? Material ?? Material.Default;

    /// <summary>Tells graphics that can do without a mesh to use it: the effect needs it, or a modifier reshaped it.</summary>
    internal bool NeedsMesh => isReshaped || MaterialShader.Needs(UsedMaterial.Effect);

    /// <returns>True when the graphic looks different from the last picture.</returns>
    internal bool TakeLook()
    {
        var before = Place.Local;
        var isNew = Place.Update(Rectangle) | HasNewLook;
        meshIsOld |= Place.HasNewPicture || Place.Local != before;
        HasNewLook = false;
        var material = UsedMaterial;
        isNew |= drawnWith != (material, material.Version);
        drawnWith = (material, material.Version);
        return isNew | (mustCompare && IsShown && IsMeshNew());
    }

    bool IsMeshNew()
    {
        mustCompare = false;
        try { return RefreshMesh(); }
        catch (Exception e)
        {
            Log.Exception(e);
            return false;
        }
    }

    /// <summary>Finds the pixels that the graphic covers now.</summary>
    internal void Measure()
    {
        CoverNothing();
        if (!IsSeen && (Place.IsFlat || !IsShown || !IsShape)) return;
        var picture = GoesOnBeside ? new(0, 0, Screen.Width, Screen.Height) : Drawing.Seen;
        SKRect? reach = null;
        try { reach = FindReach(); }
        catch (Exception e) { Log.Exception(e); }
        MayCoverAll = reach is null;
        // Edges are drawn on whole pixels, and smoothing reads beside them.
        const int around = 2;
        var pixels = reach is { } area ? SKRect.Inflate(Place.ToPixels(area), around, around) : picture;
        Covered = SKRectI.Ceiling(SKRect.Intersect(pixels, picture), outwards: true);
    }

    /// <summary>The graphic left the picture.</summary>
    internal void CoverNothing() => (Covered, MayCoverAll) = (default, false);

    /// <summary>All that is drawn, in canvas units from the rectangle's upper left corner; none when it is not known.</summary>
    private protected virtual SKRect? FindReach() => Hooks.Draws ? Reach : MeshReach();

    private protected SKRect MeshReach()
    {
        RefreshMesh();
        if (mesh is not { IsEmpty: false }) return SKRect.Empty;
        var (bounds, local) = (mesh.Bounds, Place.Local);
        var top = local.Y + local.Height;
        return new(bounds.Left - local.X, top - bounds.Bottom, bounds.Right - local.X, top - bounds.Top);
    }

    /// <returns>True when the mesh looks different now.</returns>
    internal bool RefreshMesh()
    {
        if (!meshIsOld) return false;
        meshIsOld = false;
        OnPopulateMesh(builder ??= new());
        var result = builder;
        foreach (var component in Object.ComponentSpan)
        {
            if (component is not IMeshModifier modifier || !component.Enabled || component.IsDestroyed) continue;
            if (result == builder) (result = spare).CopyFrom(builder);
            modifier.ModifyMesh(result);
        }
        isReshaped = result != builder && !result.LooksLike(builder);
        return (mesh ??= new()).Take(result);
    }

    /// <summary>Draws the graphic where it lies in the picture.</summary>
    internal virtual void Paint(Painter painter) => Paint(painter, painter.At(Place.Matrix));

    /// <summary>For meshes that fill the rectangle with a picture, which is as sharp then as without a mesh.</summary>
    private protected void PaintRectangle(Painter painter) => Paint(painter, painter.AtRectangle(Place));

    void Paint(Painter painter, SKCanvas canvas) => Draw(canvas, new(GroupAlpha, Place.ScaleY, painter.PaintFor(UsedMaterial)));

    /// <summary>The graphic's own picture, read at texture coordinates.</summary>
    internal virtual SKShader? ImageShader => MainTexture.Shader;

    internal override void AfterDestroyed()
    {
        mesh?.Dispose();
        shader?.Dispose();
    }

    /// <summary>How wide and high a pixel of the screen is in texture coordinates.</summary>
    Vector2 PixelInTexture
    {
        get
        {
            return new(PartOf(Place.Width * Place.ScaleX), PartOf(Place.Height * Place.ScaleY));

            // Lines may have rectangles without any size.
            static float PartOf(float pixels) => 1 / Maths.Clamp(MathF.Round(pixels), 20, 1000);
        }
    }

    /// <summary>The own picture under the effect of the material.</summary>
    SKShader? EffectShader()
    {
        var (image, used) = (ImageShader, UsedMaterial);
        if (image is null || !MaterialShader.Needs(used.Effect)) return image;
        var pixel = PixelInTexture;
        var madeOf = (used, used.Version, image, mesh!.SecondUv, pixel);
        if (shader is not null && shaderMadeOf == madeOf) return shader;
        shader?.Dispose();
        shaderMadeOf = madeOf;
        return shader = MaterialShader.Create(used, image, mesh.SecondUv, pixel);
    }
}
