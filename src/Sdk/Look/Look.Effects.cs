using SkiaSharp;

namespace Zorvane.Scripts;

// Light effects: glows, sparks and rays.
public static partial class Look
{
    /// <summary>How far a halo extends beyond its control.</summary>
    public const float HaloReach = 36;

    static readonly Curve flash = new(new(0, 0, 0, 6), new(0.2f, 1), new(1, 0, -1.5f));
    static readonly Curve shrinking = new(new(0, 1), new(1, 0.3f));

    /// <summary>A soft golden light that can be placed behind or on an object.</summary>
    public static SceneObject Glow(float size = 200)
    {
        var sprite = Brush.Shared("Glow", static () => Brush.SoftSprite(200, DrawGlow));
        return Art(sprite, "Glow").Size(size, size);
    }

    /// <summary>
    /// A soft light around a control with round ends. It is white, so that it can be tinted in any colour.
    /// </summary>
    public static SceneObject Halo() => SlicedImage("Halo", Brush.Shared("Halo", DrawHalo));

    /// <summary>Golden sparks that fly apart when their particle system plays.</summary>
    public static SceneObject Sparks(int count = 14)
    {
        var sparks = Box("Sparks").Size(0, 0).Add(out ParticleSystem system).Add(out ParticleSystemCanvasRenderer _);
        system.MaxParticles = count;
        system.Duration = 0.1f;
        system.Bursts = [new() { Count = count }];
        system.StartLifetime = 0.6f;
        system.StartSpeed = 300;
        system.StartSize = 36;
        system.Randomness = 0.45f;
        system.Spin = 90;
        system.AlphaOverLife = flash;
        system.SizeOverLife = shrinking;
        system.Sheet.Sprite = Brush.Shared("Spark", static () => Sprite.Draw(64, 64, DrawSpark));
        return sparks;
    }

    /// <summary>
    /// Golden rays that turn slowly. They stop after a while, so that an unattended game can go idle.
    /// </summary>
    public static SceneObject Rays(float size = 600)
    {
        var beams = Box("Beams").Fill().Add(out StarburstGraphic burst);
        burst.gradientTexture = Brush.Shared("Ray", static () => Sprite.Draw(128, 128, DrawRay)).Texture;

        var rays = Box("Rays").Size(size, size).Add(out TransformRotator rotator);
        rotator.target = beams.Rectangle;
        rotator.slowdownDuration = 30;
        return rays.With(beams, Glow(size / 2));
    }

    static void DrawGlow(SKCanvas canvas)
    {
        using var light = SKShader.CreateRadialGradient(
            new(100, 100),
            100,
            [Opaque(0xFFF3C9), Opaque(0xFFD872).WithAlpha(150), Opaque(0xFFD872).WithAlpha(0)],
            [0, 0.35f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, IsDither = true, Shader = light };
        canvas.DrawCircle(100, 100, 100, paint);
    }

    static Sprite DrawHalo()
    {
        const int height = 214;
        const int width = height + 24;
        const int end = height / 2;
        return Sprite.Draw(width, height, Draw, Brush.SideBorders(end, height));

        static void Draw(SKCanvas canvas)
        {
            const float margin = HaloReach * 0.75f;
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, HaloReach / 3);
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, MaskFilter = blur };
            canvas.DrawRoundRect(new SKRect(margin, margin, width - margin, height - margin), end, end, paint);
        }
    }

    static void DrawSpark(SKCanvas canvas) =>
        canvas.Fill("M32 2Q35 29 62 32Q35 35 32 62Q29 35 2 32Q29 29 32 2Z", Opaque(0xFFD46A), Opaque(0xEFA01F));

    /// <summary>
    /// Draws a triangle that points to the lower right, with soft edges and a transparent upper side.
    /// </summary>
    static void DrawRay(SKCanvas canvas)
    {
        using var light = SKShader.CreateLinearGradient(
            new(0, 0),
            new(0, 128),
            [Opaque(0xFFC94D).WithAlpha(0), Opaque(0xFFC94D).WithAlpha(150), Opaque(0xFFD872)],
            [0, 0.45f, 1],
            SKShaderTileMode.Clamp);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.5f);
        using var paint = new SKPaint { IsAntialias = true, Shader = light, MaskFilter = blur };
        using var ray = PathData.Read("M8 -20H125V119Z");
        canvas.DrawPath(ray, paint);
    }
}
