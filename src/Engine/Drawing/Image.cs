using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>How an image fits its sprite into its rectangle.</summary>
public enum ImageKind
{
    /// <summary>Stretches the whole sprite.</summary>
    Simple,
    /// <summary>Stretches the sprite, but keeps the thickness of its borders (nine-slice).</summary>
    Sliced,
    /// <summary>Stretches the whole sprite, but shows it only up to the fill amount.</summary>
    Filled,
}

/// <summary>How a filled image grows: from the left, from the bottom, or clockwise from the top.</summary>
public enum FillKind { Horizontal, Vertical, Radial }

/// <summary>Shows a sprite, or a plain rectangle if no sprite is set.</summary>
public class Image : Graphic, ILayoutSize
{
    Sprite? sprite;
    Sprite? overrideSprite;
    ImageKind kind;
    FillKind fill;
    float fillAmount = 1;
    bool preserveAspect;

    /// <summary>The last result of <see cref="GetSector"/>.</summary>
    SKPath? sector;
    (SKRect Area, float FillAmount) sectorSource;

    /// <summary>The raster that shows the sprite, if the sprite is a vector drawing.</summary>
    internal readonly RasterChoice Raster = new();

    public Image() => TakesHits = true;

    public Sprite? Sprite { get => sprite; set => SetAndInvalidateLayout(ref sprite, value); }
    /// <summary>If set, this sprite is shown instead of <see cref="Sprite"/>.</summary>
    public Sprite? OverrideSprite { get => overrideSprite; set => SetAndInvalidateLayout(ref overrideSprite, value); }
    public ImageKind Kind { get => kind; set => SetAndInvalidateLayout(ref kind, value); }
    public FillKind Fill { get => fill; set => SetAndRedraw(ref fill, value); }
    /// <summary>The visible fraction of a filled image, from 0 to 1.</summary>
    public float FillAmount { get => fillAmount; set => SetAndRedraw(ref fillAmount, Maths.Clamp(value, 0, 1)); }
    /// <summary>Whether the sprite keeps its aspect ratio and is scaled to the largest size that fits.</summary>
    public bool PreserveAspect { get => preserveAspect; set => SetAndRedraw(ref preserveAspect, value); }

    public override Texture MainTexture => ActiveSprite?.Texture ?? Texture.White;

    /// <summary>The sprite that is shown, or null for a plain rectangle.</summary>
    internal Sprite? ActiveSprite
    {
        get
        {
            if (overrideSprite.Alive()) return overrideSprite;
            return sprite.Alive() ? sprite : null;
        }
    }

    /// <summary>Resizes the rectangle to the sprite's size.</summary>
    public void SetNativeSize()
    {
        if (ActiveSprite is not { } shown) return;

        Rectangle.SetSize(Axis.Horizontal, shown.Size.X);
        Rectangle.SetSize(Axis.Vertical, shown.Size.Y);
    }

    public virtual float Min(Axis axis) => -1;

    /// <summary>
    /// Returns the sprite's size, or -1 (no request) for plain rectangles and sliced images, which fit any size.
    /// </summary>
    public virtual float Preferred(Axis axis) =>
        ActiveSprite is { } shown && kind != ImageKind.Sliced ? shown.Size[(int)axis] : -1;

    public virtual float Flexible(Axis axis) => -1;

    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        var other = (Image)source;
        sprite = other.sprite;
        overrideSprite = other.overrideSprite;
        kind = other.kind;
        fill = other.fill;
        fillAmount = other.fillAmount;
        preserveAspect = other.preserveAspect;
    }

    protected override void OnPopulateMesh(MeshBuilder mesh)
    {
        mesh.Clear();
        var place = GetFittedArea();
        var uv = new Area(0, 0, 1, 1);

        // A mesh shows radially filled images whole.
        if (kind == ImageKind.Filled && fill == FillKind.Horizontal)
        {
            place.Width *= fillAmount;
            uv.Width = fillAmount;
        }
        if (kind == ImageKind.Filled && fill == FillKind.Vertical)
        {
            place.Height *= fillAmount;
            uv.Height = fillAmount;
        }
        AddPart(mesh, place, uv);
    }

    private protected override SKRect? GetDrawingBounds()
    {
        if (NeedsMesh) return GetMeshBounds();
        if (Color.A <= 0) return SKRect.Empty;

        var bleed = ActiveSprite?.Drawing?.Bleed ?? 0;
        return SKRect.Inflate(GetDrawnArea(), bleed, bleed);
    }

    internal override void Paint(Painter painter)
    {
        if (!NeedsMesh)
        {
            painter.Images.Paint(this);
            return;
        }

        // ImageShader uses the raster that is chosen here.
        if (ActiveSprite?.Drawing is { } drawing)
        {
            var width = Place.Width * Place.ScaleX;
            var height = Place.Height * Place.ScaleY;
            Raster.Choose(drawing, width, height, Place, painter);
        }
        PaintRectangle(painter);
    }

    internal override SKShader? ImageShader
    {
        get
        {
            if (ActiveSprite is not { } shown) return Texture.White.Shader;
            return shown.Drawing is null ? shown.Texture.Shader : Raster.Current?.Shader;
        }
    }

    internal override void AfterDestroyed()
    {
        sector?.Dispose();
        base.AfterDestroyed();
    }

    /// <summary>
    /// Returns the area that the sprite fills: the whole rectangle, or the largest area that preserves the sprite's
    /// aspect ratio. It is measured from the pivot, with y pointing up.
    /// </summary>
    internal Area GetFittedArea()
    {
        var local = Rectangle.Local;
        if (!preserveAspect || local.Width <= 0 || local.Height <= 0) return local;
        if (ActiveSprite is not { Size: { X: > 0, Y: > 0 } size }) return local;

        var scale = Math.Min(local.Width / size.X, local.Height / size.Y);
        var pivot = Rectangle.Pivot;
        return new(-pivot.X * size.X * scale, -pivot.Y * size.Y * scale, size.X * scale, size.Y * scale);
    }

    /// <summary>
    /// Returns the same area as <see cref="GetFittedArea"/>, but measured from the rectangle's upper left corner, with
    /// y pointing down.
    /// </summary>
    internal SKRect GetDrawnArea()
    {
        var local = Place.Local;
        if (!preserveAspect) return new(0, 0, local.Width, local.Height);

        var fitted = GetFittedArea();
        var top = local.Y + local.Height - fitted.Y - fitted.Height;
        return SKRect.Create(fitted.X - local.X, top, fitted.Width, fitted.Height);
    }

    /// <summary>
    /// Returns the visible sector of a radially filled area. It starts at the top and grows clockwise.
    /// </summary>
    internal SKPath GetSector(SKRect area)
    {
        if (sector is not null && sectorSource == (area, fillAmount)) return sector;

        sector?.Dispose();
        sectorSource = (area, fillAmount);

        var reach = area.Width + area.Height;   // far enough for the circle to enclose the area
        var circle = new SKRect(area.MidX - reach, area.MidY - reach, area.MidX + reach, area.MidY + reach);
        using var path = new SKPathBuilder();
        path.MoveTo(area.MidX, area.MidY);
        path.ArcTo(circle, startAngle: -90, sweepAngle: fillAmount * 360, forceMoveTo: false);
        path.Close();

        sector = path.Detach();
        return sector;
    }

    void SetAndRedraw<T>(ref T field, T value)
    {
        if (Replace(ref field, value)) SetAllDirty();
    }

    /// <summary>Sets a field that also affects the preferred size.</summary>
    void SetAndInvalidateLayout<T>(ref T field, T value)
    {
        if (!Replace(ref field, value)) return;

        SetAllDirty();
        Layout.Invalidate(Object);
    }
}
