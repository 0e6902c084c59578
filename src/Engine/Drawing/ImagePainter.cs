using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Draws images without a mesh, their sprites in exactly the size in which they are seen.</summary>
static class ImagePainter
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    public static void Paint(Image image, Painter painter)
    {
        var color = image.Color.ToBytes();
        var isFilled = image.Kind == ImageKind.Filled;
        if (color.Alpha == 0 || (isFilled && image.FillAmount <= 0)) return;
        ref readonly var place = ref image.Place;
        var (sprite, area) = (image.Shown, AreaOf(image));
        if (!painter.IsSeen(place, SKRect.Inflate(area, sprite?.Bleed ?? 0, sprite?.Bleed ?? 0))) return;
        var canvas = painter.Aim(place, ref area);
        var isPartial = isFilled && image.FillAmount < 1;
        if (isPartial) ClipToFill(image, canvas, area);
        if (sprite is null) canvas.DrawRect(area, painter.Fill(color, image.GroupAlpha, image.UsedMaterial));
        else
        {
            var paint = painter.Tint(color, image.GroupAlpha, image.UsedMaterial);
            if (image.Kind == ImageKind.Sliced && sprite.IsSliceable) PaintSliced(sprite, canvas, area, place, painter, paint);
            else if (sprite.IsDrawing) PaintDrawing(sprite, canvas, area, place, painter, paint);
            else if (sprite.Part is { } part) canvas.DrawImage(part, area, smooth, paint);
        }
        if (isPartial) canvas.Restore();
    }

    public static void Paint(Picture picture, Painter painter)
    {
        ref readonly var place = ref picture.Place;
        var area = new SKRect(0, 0, place.Width, place.Height);
        if (picture.MainTexture.Image is not { } image || !painter.IsSeen(place, area)) return;
        var canvas = painter.Aim(place, ref area);
        canvas.DrawImage(image, area, smooth, painter.Tint(picture.Color.ToBytes(), picture.GroupAlpha, picture.UsedMaterial));
    }

    /// <summary>In canvas units from the upper left corner.</summary>
    static SKRect AreaOf(Image image)
    {
        var local = image.Place.Local;
        if (!image.PreserveAspect) return new(0, 0, local.Width, local.Height);
        var fitted = image.Fitted();
        return SKRect.Create(fitted.X - local.X, local.Y + local.Height - fitted.Y - fitted.Height, fitted.Width, fitted.Height);
    }

    static void PaintDrawing(Sprite sprite, SKCanvas canvas, SKRect area, in PixelPlace place, Painter painter, SKPaint paint)
    {
        var (width, height) = place.IsUpright ? (area.Width, area.Height) : (area.Width * place.ScaleX, area.Height * place.ScaleY);
        var raster = Pick(sprite, width, height, place, painter);
        if (place.IsUpright && place.IsStill && raster.Width == width && raster.Height == height)
        {
            canvas.DrawImage(raster.Image, area.Left - raster.BesideX, area.Top - raster.BesideY, SKSamplingOptions.Default, paint);
            return;
        }
        area.Inflate(raster.BesideX * area.Width / raster.Width, raster.BesideY * area.Height / raster.Height);
        canvas.DrawImage(raster.Image, area, smooth, paint);
    }

    static void PaintSliced(Sprite sprite, SKCanvas canvas, SKRect area, in PixelPlace place, Painter painter, SKPaint paint)
    {
        var (image, width, height, besideX, besideY) = (sprite.Part, sprite.Size.X, sprite.Size.Y, 0, 0);
        if (sprite.IsDrawing)
        {
            var raster = Pick(sprite, MathF.Round(width * place.ScaleX), MathF.Round(height * place.ScaleY), place, painter);
            (image, width, height, besideX, besideY) = (raster.Image, raster.Width, raster.Height, raster.BesideX, raster.BesideY);
        }
        if (image is null) return;
        // From canvas units to the sprite's pixels, in which the borders are measured.
        var (toX, toY) = (width / sprite.Size.X, height / sprite.Size.Y);
        var border = sprite.Border;
        var center = new SKRectI(
            besideX + (int)MathF.Round(border.Left * toX), besideY + (int)MathF.Round(border.Top * toY),
            image.Width - besideX - (int)MathF.Round(border.Right * toX), image.Height - besideY - (int)MathF.Round(border.Bottom * toY));
        var isExact = place.IsUpright && MathF.Abs(toX - place.ScaleX) * sprite.Size.X < 1 && MathF.Abs(toY - place.ScaleY) * sprite.Size.Y < 1;
        if (!isExact)
        {
            var (x, y) = place.IsUpright ? (toX / place.ScaleX, toY / place.ScaleY) : (toX, toY);
            canvas.Save();
            canvas.Translate(area.Left, area.Top);
            canvas.Scale(1 / x, 1 / y);
            area = new(0, 0, area.Width * x, area.Height * y);
        }
        area.Inflate(besideX, besideY);
        paint.IsAntialias = false;
        canvas.DrawImageNinePatch(image, center, area, isExact && place.IsStill ? SKFilterMode.Nearest : SKFilterMode.Linear, paint);
        paint.IsAntialias = true;
        if (!isExact) canvas.Restore();
    }

    static SpriteRaster Pick(Sprite sprite, float width, float height, in PixelPlace place, Painter painter)
    {
        var isAtRest = place.IsStill && (place.IsSettled || MathF.Abs(place.ScaleX - painter.UnitScale) < 0.001f);
        if (place.IsUpright && !isAtRest) painter.IsUnsettled = true;
        var raster = place.IsUpright && isAtRest ? sprite.Exact((int)width, (int)height) : sprite.AtLeast(width, height, painter.UnitScale);
        raster.Seen();
        return raster;
    }

    static void ClipToFill(Image image, SKCanvas canvas, SKRect area)
    {
        const float beside = 1000;
        canvas.Save();
        switch (image.Fill)
        {
            case FillKind.Horizontal:
                canvas.ClipRect(new(area.Left - beside, area.Top - beside, area.Left + area.Width * image.FillAmount, area.Bottom + beside), antialias: true);
                break;
            case FillKind.Vertical:
                canvas.ClipRect(new(area.Left - beside, area.Bottom - area.Height * image.FillAmount, area.Right + beside, area.Bottom + beside), antialias: true);
                break;
            case FillKind.Radial:
                canvas.ClipPath(image.Sector(area), antialias: true);
                break;
        }
    }
}
