using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Draws images and pictures that do not need a mesh.</summary>
sealed class ImagePainter(Painter painter)
{
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    readonly SKPaint sharedPaint = new() { IsAntialias = true };

    /// <summary>
    /// Chooses the raster for an image that is about to be drawn. If several images need new pixels,
    /// <see cref="RasterPool.MakeNewPixels"/> can then create them in parallel.
    /// </summary>
    public void Prepare(Image image)
    {
        if (GetDrawingToRasterise(image) is not { } drawing) return;

        // An image that was at rest will probably keep its raster. If a mask hides the image, it needs no other.
        var raster = image.Raster.GetIfAtRest(drawing) ?? ChooseRaster(image, drawing, GetAreaOnCanvas(image));
        if (!painter.UsesGpu && GetTint(image) is { } tint) RasterPool.QueueFiltered(raster, tint);
    }

    /// <summary>
    /// Chooses the raster for an image that is still completely faded out. If it belongs to a screen that is about to
    /// fade in, this leaves time to rasterise it in advance.
    /// </summary>
    public void PrepareHidden(Image image)
    {
        if (image.Raster.Current is not null || !image.IsActiveAndEnabled || image.Place.IsFlat) return;

        var area = image.Place.ToPixels(image.GetDrawnArea());
        if (!Drawing.VisibleArea.IntersectsWith(area)) return;

        if (GetDrawingToRasterise(image) is { } drawing) ChooseRaster(image, drawing, GetAreaOnCanvas(image));
    }

    public void Paint(Picture picture)
    {
        var area = painter.Snap(picture.Place, new(0, 0, picture.Place.Width, picture.Place.Height));
        PaintTexture(picture, picture.MainTexture, painter.CanvasFor(picture.Place), area);
    }

    public void Paint(Image image)
    {
        var isFilled = image.Kind == ImageKind.Filled;
        if (image.Color.ToSkia().Alpha == 0 || (isFilled && image.FillAmount <= 0)) return;

        var area = GetAreaOnCanvas(image);
        var canvas = painter.CanvasFor(image.Place);
        var isPartial = isFilled && image.FillAmount < 1;
        if (isPartial) ClipToFill(image, canvas, area);

        if (image.ActiveSprite is not { } sprite) PaintPlain(image, canvas, area);
        else if (sprite.Drawing is not { } drawing) PaintTexture(image, sprite.Texture, canvas, area);
        else if (IsSliced(image, drawing)) PaintSliced(image, drawing, canvas, area);
        else if (drawing.IsStrip) PaintStrip(image, drawing, canvas, area);
        else PaintWhole(image, drawing, canvas, area);

        if (isPartial) canvas.Restore();
    }

    void PaintPlain(Image image, SKCanvas canvas, SKRect area)
    {
        var paint = SetUpPaint(image, image.Color.ToSkia(), image.UsedMaterial.Filter);
        canvas.DrawRect(area, paint);
    }

    void PaintTexture(Graphic graphic, Texture texture, SKCanvas canvas, SKRect area)
    {
        if (texture.Image is not { } pixels) return;

        var paint = SetUpPaint(graphic, SKColors.White, GetTint(graphic));
        canvas.DrawImage(pixels, area, Smooth, paint);
    }

    void PaintWhole(Image image, SpriteDrawing drawing, SKCanvas canvas, SKRect area)
    {
        var raster = ChooseRaster(image, drawing, area);
        var (pixels, paint) = Tint(image, raster);

        // The pixels may include a bleed or lack transparent margins, so they cover a different area than the drawing.
        var scaleX = area.Width / raster.Width;
        var scaleY = area.Height / raster.Height;
        var corner = raster.Corner;
        var pixelArea = SKRect.Create(
            area.Left - corner.X * scaleX,
            area.Top - corner.Y * scaleY,
            pixels.Width * scaleX,
            pixels.Height * scaleY);

        var sampling = IsPixelByPixel(raster, image, area) ? SKSamplingOptions.Default : Smooth;
        if (painter.UsesGpu && !raster.AtlasArea.IsEmpty)
        {
            canvas.DrawImage(RasterPool.Atlas.Image, raster.AtlasArea, pixelArea, sampling, paint);
            return;
        }

        canvas.DrawImage(pixels, pixelArea, sampling, paint);
        if (painter.UsesGpu) RasterPool.Atlas.Enqueue(raster);
    }

    /// <summary>Draws a sprite that looks the same along its whole width.</summary>
    void PaintStrip(Image image, SpriteDrawing drawing, SKCanvas canvas, SKRect area)
    {
        var raster = ChooseRaster(image, drawing, area);
        var (segment, paint) = Tint(image, raster);
        if (!IsPixelByPixel(raster, image, area))
        {
            canvas.DrawImage(segment, area, Smooth, paint);
            return;
        }

        // Repeat the segment instead of stretching it, because copying pixels is much faster on bitmaps.
        for (var x = area.Left; x < area.Right; x += segment.Width)
        {
            var width = Math.Min(segment.Width, area.Right - x);
            var source = new SKRect(0, 0, width, segment.Height);
            var target = SKRect.Create(x, area.Top, width, area.Height);
            canvas.DrawImage(segment, source, target, SKSamplingOptions.Default, paint);
        }
    }

    /// <summary>Draws a sprite whose borders keep their thickness.</summary>
    void PaintSliced(Image image, SpriteDrawing drawing, SKCanvas canvas, SKRect area)
    {
        var raster = ChooseRaster(image, drawing, area);
        var (pixels, paint) = Tint(image, raster);

        // Raster pixels per canvas unit.
        var scaleX = raster.Width / drawing.Size.X;
        var scaleY = raster.Height / drawing.Size.Y;
        ref readonly var place = ref image.Place;
        var hasScaleOfImage = place.IsAxisAligned
            && MathF.Abs(scaleX - place.ScaleX) * drawing.Size.X < 1
            && MathF.Abs(scaleY - place.ScaleY) * drawing.Size.Y < 1;
        if (hasScaleOfImage)
        {
            DrawSliced(canvas, raster, pixels, area, paint, isPixelByPixel: place.IsStill);
            return;
        }

        // Scale the canvas to the pixels of the raster, because its borders are not scaled when they are drawn.
        var toRasterX = place.IsAxisAligned ? scaleX / place.ScaleX : scaleX;
        var toRasterY = place.IsAxisAligned ? scaleY / place.ScaleY : scaleY;
        var rasterArea = SKRect.Create(area.Width * toRasterX, area.Height * toRasterY);
        canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(1 / toRasterX, 1 / toRasterY);
        DrawSliced(canvas, raster, pixels, rasterArea, paint, isPixelByPixel: false);
        canvas.Restore();
    }

    static void DrawSliced(
        SKCanvas canvas, SpriteRaster raster, SKImage pixels, SKRect area, SKPaint paint, bool isPixelByPixel)
    {
        var center = raster.GetCenter();
        var corner = raster.Corner;
        area.Inflate(corner.X, corner.Y);

        // Smoothing is many times slower on bitmaps, and unnecessary for borders that are drawn pixel by pixel.
        var hasRoomForBorders =
            area.Width >= pixels.Width - center.Width && area.Height >= pixels.Height - center.Height;
        var filter = isPixelByPixel && hasRoomForBorders ? SKFilterMode.Nearest : SKFilterMode.Linear;

        paint.IsAntialias = false;
        canvas.DrawImageNinePatch(pixels, center, area, filter, paint);
        paint.IsAntialias = true;
    }

    /// <summary>
    /// Returns the drawing that must be rasterised for the image. Null if the image is transparent, drawn as a mesh, or
    /// does not show a drawing.
    /// </summary>
    static SpriteDrawing? GetDrawingToRasterise(Image image) =>
        image.Color.A > 0 && !image.NeedsMesh ? image.ActiveSprite?.Drawing : null;

    static bool IsSliced(Image image, SpriteDrawing drawing) => image.Kind == ImageKind.Sliced && drawing.IsSliceable;

    /// <summary>
    /// Returns the area that the sprite fills, in the coordinates of <see cref="Painter.CanvasFor"/>.
    /// </summary>
    SKRect GetAreaOnCanvas(Image image) => painter.Snap(
        image.Place,
        image.GetDrawnArea(),
        alwaysOnPixels: image.ActiveSprite is null,
        keepsShape: image.PreserveAspect);

    SpriteRaster ChooseRaster(Image image, SpriteDrawing drawing, SKRect area)
    {
        ref readonly var place = ref image.Place;
        var width = area.Width;
        var height = area.Height;
        if (IsSliced(image, drawing))
        {
            // The borders are not stretched, so the raster has the scale of the image, whatever the size of the image.
            width = drawing.Size.X * place.ScaleX;
            height = drawing.Size.Y * place.ScaleY;
        }
        else if (!place.IsAxisAligned)
        {
            width *= place.ScaleX;
            height *= place.ScaleY;
        }
        return image.Raster.Choose(drawing, width, height, place, painter);
    }

    /// <summary>Whether the pixels of the raster can be copied to the area one by one, without smoothing.</summary>
    static bool IsPixelByPixel(SpriteRaster raster, Image image, SKRect area) =>
        image.Place is { IsAxisAligned: true, IsStill: true }
        && raster.Width == area.Width
        && raster.Height == area.Height;

    /// <summary>
    /// Returns the raster's pixels and the paint that draws them in the colour of the image. On bitmaps, the pixels
    /// already have that colour, because filtering them while drawing is slow.
    /// </summary>
    (SKImage Pixels, SKPaint Paint) Tint(Image image, SpriteRaster raster)
    {
        var tint = GetTint(image);
        return tint is null || painter.UsesGpu
            ? (raster.Image, SetUpPaint(image, SKColors.White, tint))
            : (raster.WithFilter(tint), SetUpPaint(image, SKColors.White, filter: null));
    }

    /// <summary>
    /// Returns the filter that multiplies a graphic by its colour and applies its material. Null if neither is needed.
    /// </summary>
    static SKColorFilter? GetTint(Graphic graphic) =>
        TintFilters.Get(graphic.Color.ToSkia(), graphic.UsedMaterial.Filter);

    /// <summary>
    /// Returns the paint for a colour and a filter. The alpha is that of the graphic, faded by its canvas groups.
    /// </summary>
    SKPaint SetUpPaint(Graphic graphic, SKColor color, SKColorFilter? filter)
    {
        var alpha = graphic.Color.ToSkia().Alpha * Maths.Clamp(graphic.GroupAlpha, 0, 1);
        sharedPaint.Color = color.WithAlpha((byte)MathF.Round(alpha));
        sharedPaint.ColorFilter = filter;
        return sharedPaint;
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
