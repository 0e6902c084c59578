using System.Numerics;
using SkiaSharp;

namespace Zorvane.Scripts;

/// <summary>
/// Draws gems in layers. Layers that are tinted later are white, so that each shape can have any colour.
/// </summary>
static class Gems
{
    /// <summary>Three shades of a colour, for different amounts of light.</summary>
    readonly record struct Hue(uint Light, uint Middle, uint Dark);

    /// <summary>The shape of a gem.</summary>
    /// <param name="Table">
    /// The size of the flat top relative to the outline. If 0, the gem has a dome instead, like a pearl.
    /// </param>
    readonly record struct Cut(Vector2[] Outline, float Table = 0.55f);

    static readonly (Hue Hue, Cut Cut)[] months =
    [
        (new(0xFF9A8C, 0xD93A3A, 0x8E1525), new(Polygon(6, 42))),                                   // garnet
        (new(0xE5B8FF, 0xA45BE0, 0x6226A0), new(Drop())),                                           // amethyst
        (new(0xDDF8FF, 0x7FD4F2, 0x3A94C4), new(Step(), 0.6f)),                                     // aquamarine
        (new(0xFFFFFF, 0xE2EEF7, 0xA9C0D4), new(Brilliant())),                                      // diamond
        (new(0xD3FF9E, 0x6FD04A, 0x2D8A2E), new(Polygon(4, 50, 0.25f))),                            // emerald
        (new(0xFFFFFF, 0xFBEBDD, 0xD9B9A6), new(Polygon(40, 39), 0)),                               // pearl
        (new(0xFFC3D4, 0xF2507F, 0xAE1E52), new(Heart())),                                          // ruby
        (new(0xFBFFB0, 0xD9E34A, 0x96A31C), new(Polygon(3, 56, 0.16f))),                            // peridot
        (new(0xA9CBFF, 0x3F74E8, 0x1B3FA0), new(Polygon(10, 42))),                                  // sapphire
        (new(0xFFE3F6, 0xF7A3DC, 0xC45FA6), new(Marquise())),                                       // opal
        (new(0xFFE08A, 0xF79A2B, 0xB85B0C), new([new(0, -46), new(33, -12), new(0, 46), new(-33, -12)], 0.5f)), // topaz
        (new(0xD6FFF8, 0x57DCD6, 0x1C8F9C), new(Star())),                                           // turquoise
    ];

    /// <summary>Returns the gem of a month (1 to 12) as a single image.</summary>
    public static Sprite Of(int month) => Brush.Shared("Gem", month, static month =>
    {
        var (hue, cut) = months[(month - 1) % months.Length];
        return Layer(canvas =>
        {
            DrawGroundShadow(canvas, cut);
            DrawBase(canvas, cut, Look.Opaque(hue.Middle));
            DrawDark(canvas, cut, Look.Opaque(hue.Dark));
            DrawLight(canvas, cut, Look.Opaque(hue.Light));
            DrawSpark(canvas, cut);
        });
    });

    /// <summary>
    /// Creates the gems that are shipped with the game. The gem of a month looks the same on the board and as a trophy.
    /// </summary>
    public static GemsConfig MakeConfig()
    {
        var gems = Array.ConvertAll(
            months, static month => new GemsConfig.GemConfig(MakeShape(month.Cut), MakeColour(month.Hue)));
        return new()
        {
            Name = "Gems",
            gemBaseTemplate = Gem.Build(),
            gemSocketBaseTemplate = GemSocket.Build(),
            inGame = gems[0].gemShapeConfig!,
            monthGems = gems,
            inGameCustomGems = gems,
            smallGem = MakeShape(new(Polygon(4, 38, 0.2f))),
            mediumGem = MakeShape(new(Polygon(5, 43, 0.12f))),
            largeGem = MakeShape(new(Polygon(8, 46))),
        };
    }

    static GemShapeConfig MakeShape(Cut cut) => new()
    {
        baseLayer = Layer(canvas => DrawBase(canvas, cut, SKColors.White)),
        shadowLayer = Layer(canvas => DrawDark(canvas, cut, SKColors.White)),
        highlightLayer = Layer(canvas => DrawLight(canvas, cut, SKColors.White)),
        specularLayer = Layer(canvas => DrawSpark(canvas, cut)),
        inGameShadow = Layer(canvas => DrawGroundShadow(canvas, cut)),
        dropShadow = Layer(canvas => DrawBlurred(canvas, cut, SKColors.Black.WithAlpha(90), sink: 9)),
        highlightGlow = Layer(canvas => DrawBlurred(canvas, cut, Look.Opaque(0xFFD36B), sink: 0)),
        socket = Layer(canvas => DrawSocket(canvas, cut)),
    };

    static GemColourConfig MakeColour(Hue hue) => new()
    {
        baseLayer = new(Look.Hex(hue.Middle)),
        shadowLayer = new(Look.Hex(hue.Dark)),
        highlightLayer = new(Look.Hex(hue.Light)),
        specularLayer = new(Color.White),
    };

    /// <summary>Creates a square sprite from a drawing whose origin is the centre of the gem.</summary>
    static Sprite Layer(Action<SKCanvas> draw) => Sprite.Draw(Slab.Side, Slab.Side, canvas =>
    {
        canvas.Translate(50, 48);
        draw(canvas);
    }, bleed: 30);

    static void DrawGroundShadow(SKCanvas canvas, Cut cut)
    {
        canvas.Translate(0, 4);
        DrawBase(canvas, cut, SKColors.Black.WithAlpha(70));
        canvas.Translate(0, -4);
    }

    static void DrawBase(SKCanvas canvas, Cut cut, SKColor color)
    {
        using var outline = Path(cut.Outline);
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawPath(outline, paint);
    }

    static void DrawBlurred(SKCanvas canvas, Cut cut, SKColor color, float sink)
    {
        using var outline = Path(cut.Outline);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 8);
        using var paint = new SKPaint { IsAntialias = true, Color = color, MaskFilter = blur };
        canvas.Translate(0, sink);
        canvas.DrawPath(outline, paint);
    }

    /// <summary>Draws the empty socket for a gem: a recess with a shadow inside its edge.</summary>
    static void DrawSocket(SKCanvas canvas, Cut cut)
    {
        using var outline = Path(cut.Outline);
        using var ground = new SKPaint { IsAntialias = true, Color = Look.Opaque(0xDDD2B9) };
        canvas.DrawPath(outline, ground);

        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3);
        using var shadow = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 9, MaskFilter = blur };
        shadow.Color = Look.Opaque(0x5B4A2A).WithAlpha(70);
        canvas.Save();
        canvas.ClipPath(outline, antialias: true);
        canvas.Translate(0, 2);
        canvas.DrawPath(outline, shadow);
        canvas.Restore();
    }

    static void DrawDark(SKCanvas canvas, Cut cut, SKColor color)
    {
        if (cut.Table == 0) DrawDome(canvas, cut, color, [0, 0, 1]);
        else DrawFacets(canvas, cut, color, side: -1);

        // Keeps the edge of a pale gem visible on a pale background.
        using var outline = Path(cut.Outline);
        using var rim = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 1.6f };
        rim.Color = Fade(color, 0.6f);
        canvas.DrawPath(outline, rim);
    }

    static void DrawLight(SKCanvas canvas, Cut cut, SKColor color)
    {
        if (cut.Table == 0)
        {
            DrawDome(canvas, cut, color, [1, 0, 0]);
            return;
        }

        DrawFacets(canvas, cut, color, side: 1);
        using var table = Path(TableOf(cut));
        using var shader = SKShader.CreateLinearGradient(
            new(table.Bounds.Left, table.Bounds.Top),
            new(table.Bounds.Right, table.Bounds.Bottom),
            [Fade(color, 0.85f), Fade(color, 0.2f), Fade(color, 0.5f)],
            [0, 0.55f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(table, paint);
    }

    static void DrawSpark(SKCanvas canvas, Cut cut)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        if (cut.Table == 0)
        {
            canvas.DrawOval(cx: -14, cy: -17, rx: 8, ry: 6, paint);
            return;
        }

        paint.Color = SKColors.White.WithAlpha(230);
        var upperLeftCorner = TableOf(cut).MinBy(static p => p.X + p.Y * 1.4f);
        var spark = upperLeftCorner * 0.7f;
        canvas.DrawOval(spark.X, spark.Y, rx: 4.5f, ry: 3, paint);
    }

    /// <summary>
    /// Draws the facets that face the light from the upper left (side 1) or face away from it (side -1).
    /// </summary>
    static void DrawFacets(SKCanvas canvas, Cut cut, SKColor color, int side)
    {
        var outline = cut.Outline;
        var table = TableOf(cut);
        var light = Vector2.Normalize(new(-0.5f, -1));
        using var paint = new SKPaint { IsAntialias = true };
        for (var i = 0; i < table.Length; i++)
        {
            var next = (i + 1) % table.Length;
            var edge = outline[next] - outline[i];
            // The outline runs clockwise on the screen, so this vector points outwards.
            var outwards = Vector2.Normalize(new(edge.Y, -edge.X));
            var facing = Vector2.Dot(outwards, light) * side;
            if (facing <= 0) continue;

            paint.Color = Fade(color, facing);
            using var facet = Path([outline[i], outline[next], table[next], table[i]]);
            canvas.DrawPath(facet, paint);
        }
    }

    /// <param name="strengths">The opacity at the centre of the light, halfway and at the edge.</param>
    static void DrawDome(SKCanvas canvas, Cut cut, SKColor color, float[] strengths)
    {
        var colors = Array.ConvertAll(strengths, strength => Fade(color, strength));
        using var outline = Path(cut.Outline);
        using var shader =
            SKShader.CreateRadialGradient(new(-13, -15), 62, colors, [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(outline, paint);
    }

    static Vector2[] TableOf(Cut cut) => Array.ConvertAll(cut.Outline, p => p * cut.Table + new Vector2(0, -2));

    static SKColor Fade(SKColor color, float strength) => color.WithAlpha((byte)(strength * byte.MaxValue));

    static SKPath Path(ReadOnlySpan<Vector2> points)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(points[0].X, points[0].Y);
        foreach (var point in points[1..]) path.LineTo(point.X, point.Y);
        path.Close();
        return path.Detach();
    }

    /// <summary>Returns a regular polygon with a corner at the top. The corners can be cut off.</summary>
    /// <param name="cut">The fraction of each side to cut off at either end.</param>
    static Vector2[] Polygon(int corners, float radius, float cut = 0)
    {
        var plain = new Vector2[corners];
        for (var i = 0; i < corners; i++) plain[i] = PointAt(i * MathF.Tau / corners, radius);
        if (cut == 0) return plain;

        var points = new List<Vector2>();
        for (var i = 0; i < corners; i++)
        {
            var previous = plain[(i + corners - 1) % corners];
            var next = plain[(i + 1) % corners];
            points.Add(Vector2.Lerp(plain[i], previous, cut));
            points.Add(Vector2.Lerp(plain[i], next, cut));
        }
        return [.. points];
    }

    static Vector2[] Star()
    {
        var points = new Vector2[12];
        for (var i = 0; i < points.Length; i++)
        {
            var isTip = i % 2 == 0;
            points[i] = PointAt(i * MathF.Tau / points.Length, isTip ? 46 : 30);
        }
        return points;
    }

    static Vector2[] Step() => Mirror(new(27, -41), new(37, -30), new(37, 30), new(27, 41));

    static Vector2[] Marquise() => Mirror(new(0, -47), new(17, -28), new(27, 0), new(17, 28), new(0, 47));

    static Vector2[] Drop() => Mirror(new(0, -47), new(16, -20), new(31, 6), new(31, 24), new(18, 38), new(0, 43));

    static Vector2[] Heart() =>
        Mirror(new(0, -22), new(13, -35), new(29, -35), new(41, -22), new(39, -3), new(22, 21), new(0, 42));

    /// <summary>Returns a symmetrical outline. The given points are its right half, from top to bottom.</summary>
    static Vector2[] Mirror(params Vector2[] right) =>
        [.. right, .. right.Where(static p => p.X > 0).Reverse().Select(static p => p with { X = -p.X })];

    /// <summary>Returns the outline of a diamond seen from the side.</summary>
    static Vector2[] Brilliant() => [new(-24, -36), new(24, -36), new(44, -11), new(0, 43), new(-44, -11)];

    static Vector2 PointAt(float turn, float radius) => new(MathF.Sin(turn) * radius, -MathF.Cos(turn) * radius);
}
