using System.Diagnostics.CodeAnalysis;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Draws images and pictures without a mesh, and picks the rasters of images.</summary>
static class ImagePainter
{
    public static void Paint(Image image, Painter painter)
    {
        var color = image.Color.ToSkia();
        var isFilled = image.Kind == ImageKind.Filled;
        if (color.Alpha == 0 || (isFilled && image.FillAmount <= 0)) return;
        ref readonly var place = ref image.Place;
        var sprite = image.ActiveSprite;
        var area = AreaOf(image);
        var canvas = painter.SnapCanvas(place, ref area, alwaysOnPixels: sprite is null, image.PreserveAspect);
        var isPartial = isFilled && image.FillAmount < 1;
        if (isPartial) ClipToFill(image, canvas, area);
        if (sprite is null) canvas.DrawRect(area, painter.Fill(color, image.GroupAlpha, image.UsedMaterial));
        else
        {
            var paint = painter.Tint(color, image.GroupAlpha, image.UsedMaterial);
            if (IsSliced(image, sprite)) PaintSliced(image, sprite, canvas, area, painter, paint);
            else if (sprite.IsDrawing) PaintDrawing(image, sprite, area, painter, paint);
            else if (sprite.Part is { } part) canvas.DrawImage(part, area, Painter.Smooth, paint);
        }
        if (isPartial) canvas.Restore();
    }

    /// <summary>
    /// Picks a raster for an image that is about to be drawn, unless it probably has a suitable one. This way,
    /// <see cref="SpriteRaster.MakeNewPixels"/> can create the pixels of several new rasters in parallel.
    /// </summary>
    public static void Prepare(Image image, Painter painter)
    {
        if (!NeedsRaster(image, out var sprite)) return;
        var isReady = image is { Pixels.IsDropped: false, PixelsKey: { IsAtRest: true, Sprite: var known } } && known == sprite;
        if (!isReady) PickPixels(image, sprite, painter);
        painter.QueueTinted(image);
    }

    /// <summary>
    /// Picks the raster for an image that is still completely faded out. If it belongs to a screen that is about to
    /// fade in, this leaves time to rasterise it in advance.
    /// </summary>
    public static void PrepareHidden(Image image, Painter painter)
    {
        if (image is { IsActiveAndEnabled: true, Place.IsFlat: false, Pixels: null or { IsDropped: true } }
            && Drawing.VisibleArea.IntersectsWith(image.Place.ToPixels(AreaOf(image)))
            && NeedsRaster(image, out var sprite)) PickPixels(image, sprite, painter);
    }

    public static void Paint(Picture picture, Painter painter)
    {
        ref readonly var place = ref picture.Place;
        var area = new SKRect(0, 0, place.Width, place.Height);
        if (picture.MainTexture.Image is not { } image) return;
        var canvas = painter.SnapCanvas(place, ref area);
        canvas.DrawImage(image, area, Painter.Smooth, painter.Tint(picture.Color.ToSkia(), picture.GroupAlpha, picture.UsedMaterial));
    }

    /// <summary>
    /// Returns the area that the image may draw on, including its bleed, in canvas units from the rectangle's upper
    /// left corner.
    /// </summary>
    public static SKRect GetBounds(Image image)
    {
        if (image.Color.A <= 0) return SKRect.Empty;
        var bleed = image.ActiveSprite?.Bleed ?? 0;
        return SKRect.Inflate(AreaOf(image), bleed, bleed);
    }

    /// <summary>
    /// Returns the area that the sprite fills, in canvas units from the rectangle's upper left corner.
    /// </summary>
    static SKRect AreaOf(Image image)
    {
        var local = image.Place.Local;
        if (!image.PreserveAspect) return new(0, 0, local.Width, local.Height);
        var fitted = image.GetFittedArea();
        return SKRect.Create(fitted.X - local.X, local.Y + local.Height - fitted.Y - fitted.Height, fitted.Width, fitted.Height);
    }

    static bool IsSliced(Image image, Sprite sprite) => image.Kind == ImageKind.Sliced && sprite.IsSliceable;

    static bool NeedsRaster(Image image, [NotNullWhen(true)] out Sprite? sprite)
    {
        sprite = image.ActiveSprite;
        return sprite is { IsDrawing: true } && image.Color.A > 0 && !image.NeedsMesh;
    }

    static void PickPixels(Image image, Sprite sprite, Painter painter)
    {
        if (IsSliced(image, sprite)) PickBorders(image, sprite, painter);
        else PickWhole(image, sprite, painter.Place(image.Place, AreaOf(image), alwaysOnPixels: false, image.PreserveAspect), painter);
    }

    static SpriteRaster PickWhole(Image image, Sprite sprite, SKRect area, Painter painter)
    {
        ref readonly var place = ref image.Place;
        return place.IsAxisAligned
            ? Pick(image, sprite, area.Width, area.Height, painter)
            : Pick(image, sprite, area.Width * place.ScaleX, area.Height * place.ScaleY, painter);
    }

    static SpriteRaster PickBorders(Image image, Sprite sprite, Painter painter) =>
        Pick(image, sprite, sprite.Size.X * image.Place.ScaleX, sprite.Size.Y * image.Place.ScaleY, painter);

    static void PaintDrawing(Image image, Sprite sprite, SKRect area, Painter painter, SKPaint paint)
    {
        ref readonly var place = ref image.Place;
        var raster = PickWhole(image, sprite, area, painter);
        var isPixelByPixel = place.IsAxisAligned && place.IsStill && raster.Width == area.Width && raster.Height == area.Height;
        if (raster.IsStrip)
        {
            painter.DrawStrip(raster, area, isPixelByPixel, paint);
            return;
        }
        var pixels = raster.Image;
        var scaleX = area.Width / raster.Width;
        var scaleY = area.Height / raster.Height;
        area = SKRect.Create(
            area.Left - raster.Corner.X * scaleX, area.Top - raster.Corner.Y * scaleY, pixels.Width * scaleX, pixels.Height * scaleY);
        painter.Draw(raster, area, isPixelByPixel, paint);
    }

    static void PaintSliced(Image shown, Sprite sprite, SKCanvas canvas, SKRect area, Painter painter, SKPaint paint)
    {
        ref readonly var place = ref shown.Place;
        var image = sprite.Part;
        var width = sprite.Size.X;
        var height = sprite.Size.Y;
        var margin = default(SKPointI);
        if (sprite.IsDrawing)
        {
            var raster = PickBorders(shown, sprite, painter);
            image = painter.PixelsOf(raster);
            width = raster.Width;
            height = raster.Height;
            margin = raster.Corner;
        }
        if (image is null) return;
        // Factors that convert the borders from canvas units to sprite pixels.
        var toX = width / sprite.Size.X;
        var toY = height / sprite.Size.Y;
        var border = sprite.Border;
        var center = new SKRectI(
            margin.X + (int)(border.Left * toX), margin.Y + (int)(border.Top * toY),
            image.Width - margin.X - (int)(border.Right * toX), image.Height - margin.Y - (int)(border.Bottom * toY));
        var isExact = place.IsAxisAligned
            && MathF.Abs(toX - place.ScaleX) * sprite.Size.X < 1 && MathF.Abs(toY - place.ScaleY) * sprite.Size.Y < 1;
        if (!isExact)
        {
            var (x, y) = place.IsAxisAligned ? (toX / place.ScaleX, toY / place.ScaleY) : (toX, toY);
            canvas.Save();
            canvas.Translate(area.Left, area.Top);
            canvas.Scale(1 / x, 1 / y);
            area = new(0, 0, area.Width * x, area.Height * y);
        }
        area.Inflate(margin.X, margin.Y);
        // Smoothing is many times slower on bitmaps, and unnecessary for borders that are drawn pixel by pixel.
        var isPixelByPixel = isExact && place.IsStill
            && area.Width >= image.Width - center.Width && area.Height >= image.Height - center.Height;
        paint.IsAntialias = false;
        canvas.DrawImageNinePatch(image, center, area, isPixelByPixel ? SKFilterMode.Nearest : SKFilterMode.Linear, paint);
        paint.IsAntialias = true;
        if (!isExact) canvas.Restore();
    }

    /// <summary>
    /// Returns a raster of the sprite for a size in pixels. While the image is moving, rotated or mirrored, the raster
    /// may have another size. As long as its sprite and size do not change, an image at rest keeps its raster even if a
    /// better match is created later. Otherwise, a partial redraw could make one part of the image look different from
    /// the rest. When many images need new rasters at once, some may keep their old one for a few frames.
    /// </summary>
    public static SpriteRaster Pick(Image image, Sprite sprite, float width, float height, Painter painter)
    {
        ref readonly var place = ref image.Place;
        var isAtRest = place.IsStill && (place.IsSettled || MathF.Abs(place.ScaleX - painter.UnitScale) < 0.001f);
        painter.NeedsSharpRedraw |= !isAtRest;
        var wanted = (sprite, width, height, isAtRest);
        if (image.Pixels is not { IsDropped: false } || image.PixelsKey != wanted)
        {
            if (painter.AllowsBlur && SpriteRaster.IsFrameBudgetUsedUp
                && image.Pixels is { IsDropped: false } && image.PixelsKey.Sprite == sprite)
            {
                painter.NeedsSharpRedraw = true;
                image.PixelsKey = (sprite, 0, 0, IsAtRest: false);   // size 0 matches no request, so the next frame picks a raster again
                image.Pixels.MarkVisible();
                return image.Pixels;
            }
            image.PixelsKey = wanted;
            image.Pixels = place.IsAxisAligned && isAtRest
                ? sprite.GetRaster((int)MathF.Round(width), (int)MathF.Round(height))
                : sprite.GetSufficientRaster(width, height, painter.UnitScale / place.ScaleX, painter.UnitScale / place.ScaleY, isAtRest);
        }
        image.Pixels.MarkVisible();
        return image.Pixels;
    }

    static void ClipToFill(Image image, SKCanvas canvas, SKRect area)
    {
        canvas.Save();
        if (image.Fill == FillKind.Radial)
        {
            canvas.ClipPath(image.Sector(area), antialias: true);
            return;
        }
        const float margin = 1000;   // enough not to clip the bleed of a sprite
        var part = SKRect.Inflate(area, margin, margin);
        if (image.Fill == FillKind.Horizontal) part.Right = area.Left + area.Width * image.FillAmount;
        else part.Top = area.Bottom - area.Height * image.FillAmount;
        canvas.ClipRect(part, antialias: true);
    }
}
