using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>An image that graphics can show. Its coordinates start at the lower left corner.</summary>
public sealed class Texture : Asset
{
    // The size limits for decoded images. Larger images are rejected.
    const int MaxSide = 8192;
    const int MaxArea = 1 << 24;

    static Texture? white;

    readonly SKPicture? drawing;
    SKImage? image;
    SKShader? shader;
    Stripe[]? stripes;

    static Texture() => Statics.OnReset(static () => white = null);

    internal Texture(SKImage? image, int width, int height)
    {
        this.image = image;
        Width = width;
        Height = height;
    }

    /// <summary>
    /// Creates a texture from recorded drawing commands. Rendering them can be slow, so it is deferred until the pixels
    /// are needed.
    /// </summary>
    internal Texture(SKPicture drawing, int width, int height)
    {
        this.drawing = drawing;
        Width = width;
        Height = height;
    }

    internal Texture(SKImage image) : this(image, image.Width, image.Height) { }

    public int Width { get; }
    public int Height { get; }

    /// <summary>The pixels, or null if the texture is empty or has been destroyed.</summary>
    internal SKImage? Image => IsDestroyed ? null : image ??= RenderDrawing();

    /// <summary>
    /// The horizontal stripes that make up the texture. Empty if <see cref="Stripe.Find"/> finds none.
    /// </summary>
    internal Stripe[] Stripes => stripes ??= Image is null ? [] : Stripe.Find(Image);

    /// <summary>
    /// The shader that samples the texture at texture coordinates, or null if <see cref="Image"/> is null.
    /// </summary>
    internal SKShader? Shader =>
        Image is null ? null : shader ??= MaterialShader.CreateForImage(Image, Image.Info.Rect);

    public static Texture White => white ??= CreateWhite();

    /// <summary>
    /// Decodes a PNG or JPEG image. Returns null if the image is damaged, too large or in another format.
    /// </summary>
    public static Texture? Decode(ReadOnlySpan<byte> bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec?.EncodedFormat is not (SKEncodedImageFormat.Png or SKEncodedImageFormat.Jpeg)) return null;

        var width = codec.Info.Width;
        var height = codec.Info.Height;
        if (width > MaxSide || height > MaxSide || width * height > MaxArea) return null;

        var info = new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        // Without a colour space, the codec would ignore the image's colour profile.
        var target = info.WithColorSpace(SKColorSpace.CreateSrgb());
        if (codec.GetPixels(target, bitmap.GetPixels()) != SKCodecResult.Success) return null;

        bitmap.SetImmutable();
        return new(SKImage.FromBitmap(bitmap));
    }

    /// <summary>Returns the encoded image, or an empty array if the texture is empty.</summary>
    public byte[] ToPng() => Encode(SKEncodedImageFormat.Png, 100);

    /// <param name="quality">From 0 (smallest file) to 100 (best quality).</param>
    /// <inheritdoc cref="ToPng"/>
    public byte[] ToJpeg(int quality) => Encode(SKEncodedImageFormat.Jpeg, quality);

    protected internal override void Release()
    {
        shader?.Dispose();
        image?.Dispose();
        drawing?.Dispose();
    }

    SKImage? RenderDrawing()
    {
        if (drawing is null) return null;

        var info = new SKImageInfo(Width, Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        return PixelMemory.Draw(info, canvas => canvas.DrawPicture(drawing));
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
