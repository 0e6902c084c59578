using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Base class of components that draw something. Override <see cref="OnPopulateMesh"/> to draw custom shapes.
/// </summary>
public abstract partial class Graphic : Component
{
    Color color = Color.White;
    Material? material;
    Material? ownMaterial;

    /// <summary>The tint colour.</summary>
    public virtual Color Color
    {
        get => color;
        set
        {
            if (!Replace(ref color, value)) return;

            SetVerticesDirty();
            MarkForRedraw();
        }
    }

    /// <summary>The assigned material, or null for the default material.</summary>
    public virtual Material? Material
    {
        get => material;
        set
        {
            if (material == value && ownMaterial is null) return;

            material = value;
            ownMaterial = null;
            SetMaterialDirty();
        }
    }

    /// <summary>
    /// The graphic's own copy of its material, created on first use and discarded when <see cref="Material"/> is set.
    /// </summary>
    public Material MaterialForRendering => ownMaterial ??= (Material ?? Material.Default).Copy();

    public virtual Texture MainTexture => Texture.White;

    /// <summary>
    /// Whether the pointer can hit the graphic, even where its image is transparent. Graphics behind it are then not
    /// hit.
    /// </summary>
    public virtual bool TakesHits { get; set; }

    /// <summary>
    /// Whether the graphic, such as a background, is repeated in the margins left and right of the viewport, where it
    /// can also be hit.
    /// </summary>
    public bool RepeatsInMargins
    {
        get;
        set
        {
            if (field && !value) Drawing.RequestFullRedraw();   // the covered area does not include the margins
            field = value;
            MarkForRedraw();
        }
    }

    /// <summary>
    /// Returns whether a pixel is inside the rectangle and all clipping masks around it. In the margins left and right
    /// of the viewport, only graphics that are repeated there can be hit.
    /// </summary>
    public bool IsHit(Vector2 pixel)
    {
        var nearestX = Math.Clamp(pixel.X, 0, Screen.Width);
        var isInMargin = pixel.X != nearestX;
        if (isInMargin && !RepeatsInMargins) return false;

        pixel.X = nearestX;
        if (!Contains(Rectangle, pixel)) return false;

        Drawing.UpdateMasksAndAlpha();   // the masks may have changed since the last frame
        for (var mask = OuterMask; mask is not null; mask = mask.OuterMask)
        {
            if (mask.ClipsContent && !Contains(mask.Rectangle, pixel)) return false;
        }
        return true;
    }

    /// <summary>
    /// Requests that the mesh be rebuilt before the graphic is next drawn. The graphic is only redrawn if the new mesh
    /// looks different.
    /// </summary>
    public void SetVerticesDirty()
    {
        isMeshOutdated = true;
        Drawing.RequestComparison();
    }

    public void SetMaterialDirty() => MarkForRedraw();

    public void SetAllDirty()
    {
        SetVerticesDirty();
        SetMaterialDirty();
    }

    /// <summary>
    /// Builds the mesh. The builder still holds the previous mesh, which you can clear or modify. The default
    /// implementation stretches the whole texture over the rectangle.
    /// </summary>
    protected virtual void OnPopulateMesh(MeshBuilder mesh)
    {
        mesh.Clear();
        AddPart(mesh, Rectangle.Local, new(0, 0, 1, 1));
    }

    /// <summary>
    /// Draws the graphic. The canvas uses canvas units, with the origin at the upper left corner of the rectangle and y
    /// pointing down. The default implementation draws the mesh.
    /// <para>
    /// Usually, only areas that have changed are redrawn. An override should report the area that it draws on through
    /// <see cref="DrawingBounds"/>; otherwise, every change redraws the whole frame while the graphic is visible.
    /// </para>
    /// </summary>
    protected internal virtual void Draw(SKCanvas canvas, in DrawState state)
    {
        RefreshMesh();
        if (mesh is not { IsEmpty: false }) return;

        // A mesh is measured from the pivot, with y pointing up.
        var local = Place.Local;
        canvas.Translate(-local.X, local.Y + local.Height);
        canvas.Scale(1, -1);

        var paint = state.Paint;
        var filter = UsedMaterial.Filter;
        paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(state.Alpha * mesh.Color.Alpha));
        paint.ColorFilter = TintFilters.Get(mesh.Color, filter);

        var (from, to) = mesh.Ribbon?.Draw(canvas, paint, MainTexture, UsedMaterial, PixelInTexture.X) ?? (0, 1);
        if (from < to)
        {
            paint.Shader = GetShader();
            mesh.Draw(canvas, paint, from, to);
        }

        paint.Shader = null;
        paint.ColorFilter = filter;
    }

    /// <summary>
    /// The area that an override of <see cref="Draw"/> may cover, in the units of its canvas, or null if unknown.
    /// Anything drawn outside may be clipped. Classes that override <see cref="Draw"/> must call
    /// <see cref="MarkForRedraw"/> whenever their drawing changes for a reason that the base class cannot detect.
    /// </summary>
    protected virtual SKRect? DrawingBounds => null;

    protected internal override void OnEnabled()
    {
        SetVerticesDirty();
        OnEnabledChanged();
    }

    protected internal override void OnDisabled() => OnEnabledChanged();

    protected internal override void CopyFrom(Component source)
    {
        var other = (Graphic)source;
        color = other.color;
        material = other.material;
        ownMaterial = other.ownMaterial?.Copy();
        TakesHits = other.TakesHits;
        RepeatsInMargins = other.RepeatsInMargins;
    }

    /// <summary>
    /// Marks the graphic as changed, so that it is redrawn. A call while a frame is being drawn affects the next frame.
    /// </summary>
    protected internal void MarkForRedraw()
    {
        NeedsRedraw = true;
        Drawing.RequestComparison();
    }

    /// <summary>
    /// Adds a quad that fills <paramref name="place"/> with the part of the texture given by <paramref name="uv"/>.
    /// </summary>
    protected void AddPart(MeshBuilder mesh, Area place, Area uv)
    {
        var left = place.X;
        var bottom = place.Y;
        var right = place.X + place.Width;
        var top = place.Y + place.Height;
        var uvLeft = uv.X;
        var uvBottom = uv.Y;
        var uvRight = uv.X + uv.Width;
        var uvTop = uv.Y + uv.Height;

        var tint = Color;
        mesh.AddQuad(
            new(new(left, top, 0), tint, new(uvLeft, uvTop, 0, 0)),
            new(new(right, top, 0), tint, new(uvRight, uvTop, 0, 0)),
            new(new(right, bottom, 0), tint, new(uvRight, uvBottom, 0, 0)),
            new(new(left, bottom, 0), tint, new(uvLeft, uvBottom, 0, 0)));
    }

    void OnEnabledChanged()
    {
        MarkForRedraw();
        if (this is ILayoutSize) Layout.Invalidate(Object);
    }

    static bool Contains(Rectangle rectangle, Vector2 pixel) =>
        rectangle.ScreenToLocal(pixel, out var at) && rectangle.Local.Contains(at);
}
