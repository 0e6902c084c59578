using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Something visible inside its object's rectangle. Derive from it and fill a mesh to draw a shape of your own.</summary>
public abstract partial class Graphic : Component
{
    Color color = Color.White;
    Material? material, own;

    /// <summary>Multiplies the picture.</summary>
    public virtual Color Color
    {
        get => color;
        set
        {
            if (!Replace(ref color, value)) return;
            SetVerticesDirty();
            LookChanged();
        }
    }

    /// <summary>What was set, also when that is none; then colours are drawn as they are.</summary>
    public virtual Material? Material
    {
        get => material;
        set
        {
            if (material == value && own is null) return;
            material = value;
            own = null;
            SetMaterialDirty();
        }
    }

    /// <summary>The graphic's own copy of its material, made at the first use and dropped when <see cref="Material"/> is set.</summary>
    public Material MaterialForRendering => own ??= (Material ?? Material.Default).Copy();

    public virtual Texture MainTexture => Texture.White;

    /// <summary>Whether the pointer stops here instead of reaching what lies below. Transparent pictures count too.</summary>
    public virtual bool TakesHits { get; set; }

    /// <summary>
    /// Is repeated to the left and right of the picture in a window that is wider, and pressed
    /// there, too: for grounds, shades and patterns.
    /// </summary>
    public bool GoesOnBeside
    {
        get;
        set
        {
            if (field && !value) Drawing.Request();   // nobody else knows that it was seen there
            field = value;
            LookChanged();
        }
    }

    /// <summary>True when the pixel lies in the rectangle and in those of all masks above, and where the graphic is drawn.</summary>
    public bool IsHit(Vector2 pixel)
    {
        var inPicture = Math.Clamp(pixel.X, 0, Screen.Width);
        if (GoesOnBeside) pixel.X = inPicture;
        else if (pixel.X != inPicture) return false;
        if (!Contains(Rectangle, pixel)) return false;
        for (var mask = Mask.Over(Object); mask is not null; mask = mask.Above)
            if (mask.CutsOff && !Contains(mask.Rectangle, pixel)) return false;
        return true;
    }

    /// <summary>Makes the mesh anew before the next picture. When it comes out the same, nothing is drawn.</summary>
    public void SetVerticesDirty()
    {
        meshIsOld = mustCompare = true;
        Drawing.Notice();
    }

    public void SetMaterialDirty() => LookChanged();

    public void SetAllDirty()
    {
        SetVerticesDirty();
        SetMaterialDirty();
    }

    /// <summary>Fills the mesh, which still holds what it held last time. The default is the rectangle with the whole texture.</summary>
    protected virtual void OnPopulateMesh(MeshBuilder mesh)
    {
        mesh.Clear();
        AddPart(mesh, Rectangle.Local, new(0, 0, 1, 1));
    }

    /// <summary>
    /// Draws the graphic. The canvas is in canvas units, (0, 0) is the upper left corner of the rectangle and y points down. The default
    /// draws the mesh.
    /// <para>
    /// Only the parts of the picture that look different are drawn anew. A mesh is measured for that. Whoever draws by himself tells by
    /// <see cref="Reach"/> what he may cover, or all is drawn anew with every change while the graphic is seen.
    /// </para>
    /// </summary>
    protected internal virtual void Draw(SKCanvas canvas, in DrawState state)
    {
        RefreshMesh();
        if (mesh is not { IsEmpty: false }) return;
        var local = Place.Local;
        canvas.Translate(-local.X, local.Y + local.Height);
        canvas.Scale(1, -1);
        var (paint, filter) = (state.Paint, UsedMaterial.Filter);
        paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(state.Alpha * mesh.Color.Alpha));
        paint.ColorFilter = Painter.TintFilter(mesh.Color, filter);
        var (from, to) = mesh.Ribbon?.Draw(canvas, paint, MainTexture, UsedMaterial, PixelInTexture.X) ?? (0, 1);
        if (from < to)
        {
            paint.Shader = EffectShader();
            mesh.Draw(canvas, paint, from, to);
        }
        (paint.Shader, paint.ColorFilter) = (null, filter);
    }

    /// <summary>
    /// All that <see cref="Draw"/> may cover, in its units: the rest is cut off. Who tells it also calls <see cref="LookChanged"/> whenever
    /// something that the graphic draws is new, besides its rectangle and what this class knows of.
    /// </summary>
    protected virtual SKRect? Reach => null;

    protected internal override void OnEnabled()
    {
        SetVerticesDirty();
        Switched();
    }

    protected internal override void OnDisabled() => Switched();

    protected internal override void CopyFrom(Component source)
    {
        var other = (Graphic)source;
        (color, material, own) = (other.color, other.material, other.own?.Copy());
        (TakesHits, GoesOnBeside) = (other.TakesHits, other.GoesOnBeside);
    }

    /// <summary>Something about the graphic is new that shows.</summary>
    protected void LookChanged()
    {
        HasNewLook = true;
        Drawing.Notice();
    }

    /// <summary>Adds an upright part of the rectangle with its part of the texture.</summary>
    protected void AddPart(MeshBuilder mesh, Area place, Area uv)
    {
        var (left, bottom, right, top) = (place.X, place.Y, place.X + place.Width, place.Y + place.Height);
        var (u0, v0, u1, v1) = (uv.X, uv.Y, uv.X + uv.Width, uv.Y + uv.Height);
        var tint = Color;
        mesh.AddQuad(
            new(new(left, top, 0), tint, new(u0, v1, 0, 0)), new(new(right, top, 0), tint, new(u1, v1, 0, 0)),
            new(new(right, bottom, 0), tint, new(u1, v0, 0, 0)), new(new(left, bottom, 0), tint, new(u0, v0, 0, 0)));
    }

    /// <summary>The picture shows it a little soft because it moved: another one follows.</summary>
    internal void DrawAgain() => LookChanged();

    void Switched()
    {
        LookChanged();
        if (this is ILayoutSize) Layout.Invalidate(Object);
    }

    static bool Contains(Rectangle rectangle, Vector2 pixel) =>
        rectangle.ScreenToLocal(pixel, Camera.Main, out var at) && rectangle.Local.Contains(at);
}
