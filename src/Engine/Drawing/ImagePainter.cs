using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Draws images and pictures that do not need a mesh. Sprites that are vector drawings are drawn from a
/// <see cref="SpriteRaster"/>, which holds their pixels at a certain size.
/// </summary>
sealed class ImagePainter(Painter painter)
{
    public static readonly SKSamplingOptions SmoothSampling = new(SKFilterMode.Linear);

    readonly SKPaint sharedPaint = new() { IsAntialias = true };

    /// <summary>
    /// Whether to draw from copies of the pixels that already have the colour of the image. On bitmaps, this is much
    /// faster than applying the colour while drawing.
    /// </summary>
    bool TintsInAdvance => !painter.UsesGpu;

    /// <summary>
    /// Chooses the raster for an image that is about to be drawn. If several images need new pixels,
    /// <see cref="RasterPool.MakeNewPixels"/> can then create them in parallel.
    /// </summary>
    public void Prepare(Image image)
    {
        if (GetDrawingToRasterise(image) is not { } drawing) return;

        // An image that was at rest usually keeps its raster. If its size has changed, Paint chooses another. Choosing
        // it here would be wasted on images that a mask hides, because they are not painted.
        var raster = image.Raster.GetIfAtRest(drawing) ?? ChooseRaster(image, drawing, GetAreaOnCanvas(image));
        if (TintsInAdvance && GetTint(image) is { } tint) RasterPool.QueueFiltered(raster, tint);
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
        canvas.DrawImage(pixels, area, SmoothSampling, paint);
    }

    void PaintWhole(Image image, SpriteDrawing drawing, SKCanvas canvas, SKRect area)
    {
        var raster = ChooseRaster(image, drawing, area);
        var (pixels, paint) = GetTinted(image, raster);

        // The pixels may include a bleed or lack transparent margins, so they cover a different area than the drawing.
        var scaleX = area.Width / raster.Width;
        var scaleY = area.Height / raster.Height;
        var corner = raster.Corner;
        var pixelArea = SKRect.Create(
            area.Left - corner.X * scaleX,
            area.Top - corner.Y * scaleY,
            pixels.Width * scaleX,
            pixels.Height * scaleY);

        var sampling = IsPixelByPixel(raster, image, area) ? SKSamplingOptions.Default : SmoothSampling;
        var isInAtlas = painter.UsesGpu && !raster.AtlasArea.IsEmpty;
        if (isInAtlas)
        {
            canvas.DrawImage(RasterPool.Atlas.Image, raster.AtlasArea, pixelArea, sampling, paint);
            return;
        }

        canvas.DrawImage(pixels, pixelArea, sampling, paint);
        if (painter.UsesGpu) RasterPool.Atlas.Enqueue(raster);   // to draw it from there in the next frames
    }

    /// <summary>Draws a sprite that looks the same along its whole width.</summary>
    void PaintStrip(Image image, SpriteDrawing drawing, SKCanvas canvas, SKRect area)
    {
        var raster = ChooseRaster(image, drawing, area);
        var (segment, paint) = GetTinted(image, raster);
        if (!IsPixelByPixel(raster, image, area))
        {
            canvas.DrawImage(segment, area, SmoothSampling, paint);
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
        var (pixels, paint) = GetTinted(image, raster);

        // Raster pixels per canvas unit.
        var scaleX = raster.Width / drawing.Size.X;
        var scaleY = raster.Height / drawing.Size.Y;

        // The size of a raster is rounded to whole pixels, so its scale may be slightly different.
        ref readonly var place = ref image.Place;
        var hasScaleOfImage = place.IsAxisAligned
            && MathF.Abs(scaleX - place.ScaleX) * drawing.Size.X < 1
            && MathF.Abs(scaleY - place.ScaleY) * drawing.Size.Y < 1;
        if (hasScaleOfImage)
        {
            DrawSliced(canvas, raster, pixels, area, paint, isPixelByPixel: place.IsStill);
            return;
        }

        // The borders are always drawn as thick as they are in the raster, so scale the canvas instead. These factors
        // convert the units of the area to raster pixels.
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
        var bleed = raster.Corner;
        area.Inflate(bleed.X, bleed.Y);

        // Smoothing is many times slower on bitmaps, and unnecessary for borders that are drawn pixel by pixel.
        var hasRoomForBorders =
            area.Width >= pixels.Width - center.Width && area.Height >= pixels.Height - center.Height;
        var filter = isPixelByPixel && hasRoomForBorders ? SKFilterMode.Nearest : SKFilterMode.Linear;
        canvas.DrawImageNinePatch(pixels, center, area, filter, paint);
    }

    /// <summary>
    /// Returns the drawing that must be rasterised for the image. Null if the image is transparent, drawn as a mesh, or
    /// does not show a drawing.
    /// </summary>
    static SpriteDrawing? GetDrawingToRasterise(Image image) =>
        image.Color.A > 0 && !image.NeedsMesh ? image.ActiveSprite?.Drawing : null;

    static bool IsSliced(Image image, SpriteDrawing drawing) => image.Kind == ImageKind.Sliced && drawing.IsSliceable;

    /// <summary>
    /// Returns the area that the sprite fills, in the coordinates of <see cref="Painter.CanvasFor"/>. These are pixels,
    /// or canvas units if the image is rotated or mirrored.
    /// </summary>
    SKRect GetAreaOnCanvas(Image image) => painter.Snap(
        image.Place,
        image.GetDrawnArea(),
        alwaysOnPixels: image.ActiveSprite is null,   // keeps the edges of plain rectangles sharp
        keepsShape: image.PreserveAspect);

    /// <param name="area">The result of <see cref="GetAreaOnCanvas"/>.</param>
    SpriteRaster ChooseRaster(Image image, SpriteDrawing drawing, SKRect area)
    {
        // The size of the raster in pixels.
        var width = area.Width;
        var height = area.Height;

        ref readonly var place = ref image.Place;
        if (IsSliced(image, drawing))
        {
            // The borders are not stretched, so the raster has the scale of the image, whatever the size of the image.
            width = drawing.Size.X * place.ScaleX;
            height = drawing.Size.Y * place.ScaleY;
        }
        else if (!place.IsAxisAligned)
        {
            // The area is in canvas units.
            width *= place.ScaleX;
            height *= place.ScaleY;
        }
        return image.Raster.Choose(drawing, width, height, place, painter);
    }

    /// <summary>Returns whether the raster's pixels can be copied to the area one by one, without smoothing.</summary>
    static bool IsPixelByPixel(SpriteRaster raster, Image image, SKRect area) =>
        image.Place is { IsAxisAligned: true, IsStill: true }
        && raster.Width == area.Width
        && raster.Height == area.Height;

    /// <summary>
    /// Returns the raster's pixels and the paint that draws them in the colour of the image. Either the pixels already
    /// have that colour or the paint applies it.
    /// </summary>
    (SKImage Pixels, SKPaint Paint) GetTinted(Image image, SpriteRaster raster)
    {
        var tint = GetTint(image);
        return tint is not null && TintsInAdvance
            ? (raster.WithFilter(tint), SetUpPaint(image, SKColors.White, filter: null))
            : (raster.Image, SetUpPaint(image, SKColors.White, tint));
    }

    /// <summary>
    /// Returns the filter that multiplies a graphic by its colour and applies its material. Null if neither is needed.
    /// </summary>
    static SKColorFilter? GetTint(Graphic graphic) =>
        TintFilters.Get(graphic.Color.ToSkia(), graphic.UsedMaterial.Filter);

    /// <summary>
    /// Returns a paint with the given colour and filter. Its alpha is that of the graphic, faded by its canvas groups.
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
            canvas.ClipPath(image.GetSector(area), antialias: true);
            return;
        }

        const float margin = 1000;   // enough not to clip the bleed of a sprite
        var part = SKRect.Inflate(area, margin, margin);
        if (image.Fill == FillKind.Horizontal) part.Right = area.Left + area.Width * image.FillAmount;
        else part.Top = area.Bottom - area.Height * image.FillAmount;
        canvas.ClipRect(part, antialias: true);
    }
}
