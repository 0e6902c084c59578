using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Pixels that graphics show. Places in it count from the lower left corner.</summary>
public sealed class Texture : Asset
{
    /// <summary>Pictures from outside that claim to be larger are refused.</summary>
    const int LargestSide = 8192, LargestArea = 1 << 24;

    static Texture? white;
    readonly SKPicture? drawing;
    SKImage? image;
    SKShader? shader;
    Stripe[]? stripes;

    static Texture() => Statics.OnReset(static () => white = null);

    internal Texture(SKImage? image, int width, int height) => (this.image, Width, Height) = (image, width, height);

    /// <summary>Shows what was drawn. That takes as long as a whole frame has, so it waits for somebody who looks.</summary>
    internal Texture(SKPicture drawing, int width, int height) => (this.drawing, Width, Height) = (drawing, width, height);

    internal Texture(SKImage image) : this(image, image.Width, image.Height) { }

    public int Width { get; }
    public int Height { get; }

    /// <summary>None when the texture has no pixels.</summary>
    internal SKImage? Image => image ??= drawing is null ? null : PixelMemory.Draw(
        new(Width, Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul), canvas => canvas.DrawPicture(drawing));

    /// <summary>Of which the texture consists; none when it shows anything else.</summary>
    internal Stripe[] Stripes => stripes ??= Image is null ? [] : Stripe.Find(Image);

    /// <summary>Reads the pixels at texture coordinates.</summary>
    internal SKShader? Shader => shader ??= Image is null ? null : MaterialShader.Read(Image, Image.Info.Rect);

    public static Texture White => white ??= CreateWhite();

    /// <summary>Reads PNG or JPEG. None when the bytes are damaged or something else.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec is null || codec.EncodedFormat is not (SKEncodedImageFormat.Png or SKEncodedImageFormat.Jpeg)) return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        if (info.Width > LargestSide || info.Height > LargestSide || info.Width * info.Height > LargestArea) return null;
        using var bitmap = new SKBitmap(info);
        if (codec.GetPixels(info, bitmap.GetPixels()) != SKCodecResult.Success) return null;
        bitmap.SetImmutable();
        return new(SKImage.FromBitmap(bitmap));
    }

    /// <summary>Empty for an empty texture.</summary>
    public byte[] ToPng() => Encode(SKEncodedImageFormat.Png, 100);

    /// <param name="quality">From 0 for the smallest file to 100 for the best picture.</param>
    /// <inheritdoc cref="ToPng"/>
    public byte[] ToJpeg(int quality) => Encode(SKEncodedImageFormat.Jpeg, quality);

    protected internal override void Release()
    {
        shader?.Dispose();
        image?.Dispose();
        drawing?.Dispose();
    }

    byte[] Encode(SKEncodedImageFormat format, int quality)
    {
        using var data = Image?.Encode(format, quality);
        return data?.ToArray() ?? [];
    }

    static Texture CreateWhite()
    {
        using var bitmap = new SKBitmap(1, 1, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        bitmap.Erase(SKColors.White);
        bitmap.SetImmutable();
        return new(SKImage.FromBitmap(bitmap)) { Name = "White" };
    }
}
