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

        var sprite = image.ActiveSprite;
        var area = AreaOf(image);
        var canvas = painter.SnapCanvas(
            image.Place,
            ref area,
            alwaysOnPixels: sprite is null,
            keepsShape: image.PreserveAspect);

        var isPartial = isFilled && image.FillAmount < 1;
        if (isPartial) ClipToFill(image, canvas, area);
        if (sprite is null) canvas.DrawRect(area, painter.Fill(color, image.GroupAlpha, image.UsedMaterial));
        else PaintSprite(image, sprite, canvas, area, painter);
        if (isPartial) canvas.Restore();
    }

    /// <summary>
    /// Picks a raster for an image that is about to be drawn, unless it probably has a suitable one. This way,
    /// <see cref="RasterPool.MakeNewPixels"/> can create the pixels of several new rasters in parallel.
    /// </summary>
    public static void Prepare(Image image, Painter painter)
    {
        if (!NeedsRaster(image, out var drawing)) return;

        var hasPixels = image.Pixels is { IsDropped: false };
        var isReady = hasPixels && image.PixelsKey.IsAtRest && image.PixelsKey.Drawing == drawing;
        if (!isReady) PickPixels(image, drawing, painter);
        painter.QueueTinted(image);
    }

    /// <summary>
    /// Picks the raster for an image that is still completely faded out. If it belongs to a screen that is about to
    /// fade in, this leaves time to rasterise it in advance.
    /// </summary>
    public static void PrepareHidden(Image image, Painter painter)
    {
        var hasPixels = image.Pixels is { IsDropped: false };
        if (hasPixels || !image.IsActiveAndEnabled || image.Place.IsFlat) return;

        var area = image.Place.ToPixels(AreaOf(image));
        if (!Drawing.VisibleArea.IntersectsWith(area)) return;

        if (NeedsRaster(image, out var drawing)) PickPixels(image, drawing, painter);
    }

    public static void Paint(Picture picture, Painter painter)
    {
        if (picture.MainTexture.Image is not { } image) return;

        var area = new SKRect(0, 0, picture.Place.Width, picture.Place.Height);
        var canvas = painter.SnapCanvas(picture.Place, ref area);
        var paint = painter.Tint(picture.Color.ToSkia(), picture.GroupAlpha, picture.UsedMaterial);
        canvas.DrawImage(image, area, Painter.Smooth, paint);
    }

    /// <summary>
    /// Returns the area that the image may draw on, including its bleed, in canvas units from the rectangle's upper
    /// left corner.
    /// </summary>
    public static SKRect GetBounds(Image image)
    {
        if (image.Color.A <= 0) return SKRect.Empty;

        var bleed = image.ActiveSprite?.Drawing?.Bleed ?? 0;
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
        var top = local.Y + local.Height - fitted.Y - fitted.Height;
        return SKRect.Create(fitted.X - local.X, top, fitted.Width, fitted.Height);
    }

    static bool IsSliced(Image image, SpriteDrawing drawing) => image.Kind == ImageKind.Sliced && drawing.IsSliceable;

    static bool NeedsRaster(Image image, [NotNullWhen(true)] out SpriteDrawing? drawing)
    {
        drawing = image.ActiveSprite?.Drawing;
        return drawing is not null && image.Color.A > 0 && !image.NeedsMesh;
    }

    static void PickPixels(Image image, SpriteDrawing drawing, Painter painter)
    {
        if (IsSliced(image, drawing))
        {
            PickSliced(image, drawing, painter);
            return;
        }

        var area = painter.Place(image.Place, AreaOf(image), alwaysOnPixels: false, keepsShape: image.PreserveAspect);
        PickWhole(image, drawing, area, painter);
    }

    static SpriteRaster PickWhole(Image image, SpriteDrawing drawing, SKRect area, Painter painter)
    {
        ref readonly var place = ref image.Place;
        return place.IsAxisAligned
            ? Pick(image, drawing, area.Width, area.Height, painter)
            : Pick(image, drawing, area.Width * place.ScaleX, area.Height * place.ScaleY, painter);
    }

    /// <summary>
    /// Picks a raster at the image's scale, whatever its size, because its borders are not stretched.
    /// </summary>
    static SpriteRaster PickSliced(Image image, SpriteDrawing drawing, Painter painter) =>
        Pick(image, drawing, drawing.Size.X * image.Place.ScaleX, drawing.Size.Y * image.Place.ScaleY, painter);

    static void PaintSprite(Image image, Sprite sprite, SKCanvas canvas, SKRect area, Painter painter)
    {
        var paint = painter.Tint(image.Color.ToSkia(), image.GroupAlpha, image.UsedMaterial);
        if (sprite.Drawing is not { } drawing)
        {
            if (sprite.Texture.Image is { } pixels) canvas.DrawImage(pixels, area, Painter.Smooth, paint);
            return;
        }

        if (IsSliced(image, drawing)) PaintSliced(image, drawing, canvas, area, painter, paint);
        else PaintDrawing(image, drawing, area, painter, paint);
    }

    static void PaintDrawing(Image image, SpriteDrawing drawing, SKRect area, Painter painter, SKPaint paint)
    {
        ref readonly var place = ref image.Place;
        var raster = PickWhole(image, drawing, area, painter);
        var hasExactSize = raster.Width == area.Width && raster.Height == area.Height;
        var isPixelByPixel = hasExactSize && place.IsAxisAligned && place.IsStill;
        if (raster.IsStrip)
        {
            painter.DrawStrip(raster, area, isPixelByPixel, paint);
            return;
        }

        // The image may include a bleed or lack transparent margins, so it covers a different area than the drawing.
        var pixels = raster.Image;
        var scaleX = area.Width / raster.Width;
        var scaleY = area.Height / raster.Height;
        var pixelArea = SKRect.Create(
            area.Left - raster.Corner.X * scaleX,
            area.Top - raster.Corner.Y * scaleY,
            pixels.Width * scaleX,
            pixels.Height * scaleY);
        painter.Draw(raster, pixelArea, isPixelByPixel, paint);
    }

    static void PaintSliced(Image image, SpriteDrawing drawing, SKCanvas canvas, SKRect area, Painter painter, SKPaint paint)
    {
        var raster = PickSliced(image, drawing, painter);
        var pixels = painter.PixelsOf(raster);
        var margin = raster.Corner;

        // Factors that convert the borders from canvas units to sprite pixels.
        var toX = raster.Width / drawing.Size.X;
        var toY = raster.Height / drawing.Size.Y;
        var border = drawing.Border;
        var center = new SKRectI(
            margin.X + (int)(border.Left * toX),
            margin.Y + (int)(border.Top * toY),
            pixels.Width - margin.X - (int)(border.Right * toX),
            pixels.Height - margin.Y - (int)(border.Bottom * toY));

        ref readonly var place = ref image.Place;
        var isExact = place.IsAxisAligned
            && MathF.Abs(toX - place.ScaleX) * drawing.Size.X < 1
            && MathF.Abs(toY - place.ScaleY) * drawing.Size.Y < 1;
        if (!isExact)
        {
            // Draw in sprite pixels, so that the borders keep their thickness.
            var x = place.IsAxisAligned ? toX / place.ScaleX : toX;
            var y = place.IsAxisAligned ? toY / place.ScaleY : toY;
            canvas.Save();
            canvas.Translate(area.Left, area.Top);
            canvas.Scale(1 / x, 1 / y);
            area = new(0, 0, area.Width * x, area.Height * y);
        }
        area.Inflate(margin.X, margin.Y);

        // Smoothing is many times slower on bitmaps, and unnecessary for borders that are drawn pixel by pixel.
        var hasRoomForBorders =
            area.Width >= pixels.Width - center.Width && area.Height >= pixels.Height - center.Height;
        var isPixelByPixel = isExact && place.IsStill && hasRoomForBorders;
        paint.IsAntialias = false;
        canvas.DrawImageNinePatch(
            pixels,
            center,
            area,
            isPixelByPixel ? SKFilterMode.Nearest : SKFilterMode.Linear,
            paint);
        paint.IsAntialias = true;

        if (!isExact) canvas.Restore();
    }

    /// <summary>
    /// Returns a raster of the sprite for a size in pixels. While the image is moving, rotated or mirrored, the raster
    /// may have another size. As long as its sprite and size do not change, an image at rest keeps its raster even if a
    /// better match is created later. Otherwise, a partial redraw could make one part of the image look different from
    /// the rest. When many images need new rasters at once, some may keep their old one for a few frames.
    /// </summary>
    public static SpriteRaster Pick(Image image, SpriteDrawing drawing, float width, float height, Painter painter)
    {
        ref readonly var place = ref image.Place;
        var isAtRest = place.IsStill && (place.IsSettled || MathF.Abs(place.ScaleX - painter.UnitScale) < 0.001f);
        painter.NeedsSharpRedraw |= !isAtRest;

        var raster = GetSuitable(image, drawing, width, height, isAtRest, painter);
        raster.MarkVisible();
        return raster;
    }

    /// <summary>Returns the image's current raster if it can keep it; otherwise picks another one.</summary>
    static SpriteRaster GetSuitable(
        Image image, SpriteDrawing drawing, float width, float height, bool isAtRest, Painter painter)
    {
        var wanted = (drawing, width, height, isAtRest);
        if (image.Pixels is { IsDropped: false } current)
        {
            if (image.PixelsKey == wanted) return current;

            var canWait = painter.AllowsBlur && RasterPool.IsFrameBudgetUsedUp && image.PixelsKey.Drawing == drawing;
            if (canWait)
            {
                painter.NeedsSharpRedraw = true;
                // Size 0 matches no request, so the next frame picks a raster again.
                image.PixelsKey = (drawing, 0, 0, IsAtRest: false);
                return current;
            }
        }

        image.PixelsKey = wanted;
        image.Pixels = Choose();
        return image.Pixels;

        SpriteRaster Choose()
        {
            if (isAtRest)
            {
                return image.Place.IsAxisAligned
                    ? drawing.GetRaster(width, height)
                    : drawing.GetRasterForRotated(width, height);
            }

            var toRestX = painter.UnitScale / image.Place.ScaleX;
            var toRestY = painter.UnitScale / image.Place.ScaleY;
            return drawing.GetRasterForMoving(width, height, toRestX, toRestY);
        }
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
