using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Creates shaders for images and for the effects that need them. They work with OpenGL and on plain bitmaps.
/// </summary>
static class MaterialShader
{
    static readonly byte[] identityTable = [.. Enumerable.Range(0, 256).Select(static i => (byte)i)];

    /// <summary>Returns whether the effect needs a shader. The other effects only change colours.</summary>
    public static bool IsRequiredFor(Effect effect) => effect is not (Effect.Tint or Effect.Grey);

    /// <summary>
    /// Returns a shader that samples an area of an image. Texture coordinates range from 0 to 1, starting at the lower
    /// left corner.
    /// </summary>
    /// <param name="repeats">Whether the image is a strip that is repeated across the area.</param>
    public static SKShader CreateForImage(SKImage image, SKRect area, bool repeats = false)
    {
        var toTextureCoordinates = new SKMatrix(
            1 / area.Width, 0, -area.Left / area.Width,
            0, -1 / area.Height, 1 + area.Top / area.Height,
            0, 0, 1);
        return image.ToShader(
            repeats ? SKShaderTileMode.Repeat : SKShaderTileMode.Clamp,
            SKShaderTileMode.Clamp,
            ImagePainter.SmoothSampling,
            toTextureCoordinates);
    }

    /// <summary>Returns the default value of a material's parameter.</summary>
    public static Vector4 GetDefault(string parameter) => parameter switch
    {
        "_Threshold" or "_Fill" or "_ScaleFactor" => new(1, 0, 0, 0),
        "_Color" or "_TipColor" => Vector4.One,
        "_Adjustment" => new(0.15f, 0, 0, 1),
        _ => Vector4.Zero,
    };

    /// <summary>
    /// Returns a shader that applies the material's effect to an image, which is sampled at texture coordinates.
    /// </summary>
    /// <param name="pixel">
    /// The size of a screen pixel in texture coordinates. Effects that cut off the image smooth the cut over one pixel.
    /// </param>
    public static SKShader CreateForEffect(Material material, SKShader image, Vector2 pixel) => material.Effect switch
    {
        Effect.Threshold => CreateThreshold(material, image, pixel.Y),
        Effect.Ripple => CreateRipple(material, image),
        Effect.LineFill => CreateLineFill(material, image, pixel.X),
        _ => throw new ArgumentException($"The effect {material.Effect} does not need a shader"),
    };

    /// <summary>
    /// Returns the start and end of a filled line's tip, as fractions of the line's length. The tip includes the pixel
    /// in which the line becomes transparent.
    /// </summary>
    /// <param name="pixel">The size of a pixel, as a fraction of the line's length.</param>
    public static (float Start, float End) GetTip(Material material, float pixel)
    {
        const float tipLength = 0.04f;
        var end = GetCutEnd(material.GetFloat("_Fill"), pixel);
        return (end - pixel - tipLength, end);
    }

    /// <summary>
    /// Returns where the cut through a partly visible image ends. The image becomes transparent in the pixel before
    /// this end. If the visible fraction is 1, that pixel is just outside the image, so nothing is cut off.
    /// </summary>
    static float GetCutEnd(float visibleFraction, float pixel) => visibleFraction * (1 + pixel);

    /// <summary>Makes everything above the threshold transparent.</summary>
    static SKShader CreateThreshold(Material material, SKShader image, float pixel)
    {
        var end = GetCutEnd(material.GetFloat("_Threshold"), pixel);
        using var gradient = SKShader.CreateLinearGradient(
            new(0, end - pixel),
            new(0, end),
            [SKColors.White, SKColors.White.WithAlpha(0)],
            SKShaderTileMode.Clamp);
        return SKShader.CreateCompose(image, gradient, SKBlendMode.Modulate);
    }

    /// <summary>
    /// Creates the line fill as a gradient, which is several times faster on bitmaps than a custom shader.
    /// </summary>
    static SKShader CreateLineFill(Material material, SKShader image, float pixel)
    {
        const int steps = 8;
        var lineColor = material.GetVector("_Color");
        var tipColor = material.GetVector("_TipColor");
        var (start, end) = GetTip(material, pixel);
        var opaquePart = (end - pixel - start) / (end - start);

        var colors = new SKColorF[steps + 2];
        var positions = new float[steps + 2];   // from 0 at the start of the tip to 1 at its end
        for (var i = 0; i <= steps; i++)
        {
            var progress = (float)i / steps;
            var color = Vector4.Lerp(lineColor, tipColor, SmoothStep(progress));
            colors[i] = new(color.X, color.Y, color.Z, color.W);
            positions[i] = progress * opaquePart;
        }

        // In its last pixel, the tip becomes transparent.
        colors[^1] = colors[steps].WithAlpha(0);
        positions[^1] = 1;

        using var gradient = SKShader.CreateLinearGradient(
            new(start, 0),
            new(end, 0),
            colors,
            colorspace: null,
            positions,
            SKShaderTileMode.Clamp);
        return SKShader.CreateCompose(image, gradient, SKBlendMode.Modulate);
    }

    /// <summary>
    /// Creates a white ring. Its opacity depends on the brightness of the distance field and is looked up in a table.
    /// Because the ring is soft, it is rendered at low resolution and scaled up, which is many times faster on bitmaps
    /// than filtering every visible pixel.
    /// </summary>
    static SKShader CreateRipple(Material material, SKShader field)
    {
        const int side = 128;   // in pixels
        var ring = material.GetVector("_Adjustment");
        var scale = Math.Max(material.GetFloat("_ScaleFactor"), 0.0001f);

        // First turn brightness into the alpha of white, then replace this alpha by the ring's.
        using var brightnessToAlpha = SKColorFilter.CreateColorMatrix(
        [
            0, 0, 0, 0, 1,
            0, 0, 0, 0, 1,
            0, 0, 0, 0, 1,
            1, 0, 0, 0, 0,
        ]);
        using var alphaToRing = SKColorFilter.CreateTable(
            CreateRingTable(ring), identityTable, identityTable, identityTable);
        using var both = SKColorFilter.CreateCompose(outer: alphaToRing, inner: brightnessToAlpha);
        using var paint = new SKPaint { Shader = field, ColorFilter = both };

        var info = new SKImageInfo(side, side, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        surface.Canvas.Scale(side);
        surface.Canvas.DrawRect(0, 0, 1, 1, paint);
        using var image = surface.Snapshot();

        var toTextureCoordinates = SKMatrix.CreateScale(1f / side, 1f / side);
        var scaleAboutCentre = SKMatrix.CreateScale(scale, scale, 0.5f, 0.5f);
        return image.ToShader(
            SKShaderTileMode.Clamp,
            SKShaderTileMode.Clamp,
            ImagePainter.SmoothSampling,
            scaleAboutCentre.PreConcat(toTextureCoordinates));
    }

    /// <summary>
    /// Returns the ring's opacity for each brightness of the distance field. The field is brightest at the centre of
    /// the shape.
    /// </summary>
    /// <param name="ring">The value of "_Adjustment"; see <see cref="Effect.Ripple"/>.</param>
    static byte[] CreateRingTable(Vector4 ring)
    {
        var width = Math.Max(ring.X, 0.001f);
        var position = ring.Z;
        var strength = ring.W;

        var alphas = new byte[256];
        for (var i = 0; i < alphas.Length; i++)
        {
            var brightness = i / 255f;
            var distance = MathF.Abs(1 - brightness - position);
            var nearness = 1 - SmoothStep(distance / width);
            var edgeFade = SmoothStep(brightness / 0.1f);
            var alpha = nearness * edgeFade * (1 - position) * strength;
            alphas[i] = (byte)MathF.Round(255 * Maths.Clamp(alpha, 0, 1));
        }
        return alphas;
    }

    /// <summary>Clamps a value to the range from 0 to 1, and flattens the slope at both ends.</summary>
    static float SmoothStep(float value)
    {
        var t = Maths.Clamp(value, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
