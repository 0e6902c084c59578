/*
 * Draws a gem for a month and returns it as a sprite. Of picks the month's Cut, and Draw paints a
 * shadow and a flat body, then lets DrawFacets or, for a stone without a table, DrawPearl add the
 * light. The shape functions build the outlines around (0, 0) with Y pointing down. DrawFacets
 * relies on their order: it pairs each side of the outline with the same side of a smaller copy.
 */
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Scripts;

/// <summary>Twelve cut stones, one for each month, each of its own shape and colour.</summary>
static class Gems
{
    /// <summary>The outline of a stone, and how light, middle and dark its facets are.</summary>
    readonly record struct Cut(uint Light, uint Middle, uint Dark, Vector2[] Outline, float Table = 0.55f);

    /// <summary>
    /// Outlines must run clockwise on the screen, or light and dark facets swap. Neighbouring
    /// corners must differ, because the side between them is normalized.
    /// </summary>
    static readonly Cut[] cuts =
    [
        new(0xFF9A8C, 0xD93A3A, 0x8E1525, Polygon(6, 42)),                                   // garnet
        new(0xE5B8FF, 0xA45BE0, 0x6226A0, Drop()),                                           // amethyst
        new(0xDDF8FF, 0x7FD4F2, 0x3A94C4, Step(), 0.6f),                                     // aquamarine
        new(0xFFFFFF, 0xE2EEF7, 0xA9C0D4, Brilliant()),                                      // diamond
        new(0xD3FF9E, 0x6FD04A, 0x2D8A2E, Polygon(4, 50, 0.25f)),                            // emerald
        new(0xFFFFFF, 0xFBEBDD, 0xD9B9A6, Polygon(40, 39), 0),                               // pearl
        new(0xFFC3D4, 0xF2507F, 0xAE1E52, Heart()),                                          // ruby
        new(0xFBFFB0, 0xD9E34A, 0x96A31C, Polygon(3, 56, 0.16f)),                             // peridot
        new(0xA9CBFF, 0x3F74E8, 0x1B3FA0, Polygon(10, 42)),                                  // sapphire
        new(0xFFE3F6, 0xF7A3DC, 0xC45FA6, Marquise()),                                       // opal
        new(0xFFE08A, 0xF79A2B, 0xB85B0C, [new(0, -46), new(33, -12), new(0, 46), new(-33, -12)], 0.5f), // topaz
        new(0xD6FFF8, 0x57DCD6, 0x1C8F9C, Star()),                                           // turquoise
    ];

    public static Sprite Of(int month)
    {
        // Month 1 gives index 0 and month 13 wraps round to it; month 0 would give -1 and throw.
        var cut = cuts[(month - 1) % cuts.Length];
        return Brush.Once("Gem", () => Sprite.Draw(Slab.Side, Slab.Side, canvas => Draw(canvas, cut)), month);
    }

    static void Draw(SKCanvas canvas, Cut cut)
    {
        canvas.Translate(50, 48);
        using var paint = new SKPaint { IsAntialias = true };
        using (var outline = Path(cut.Outline))
        {
            // The shadow is the same outline 4 units lower. It is drawn first, so that the body
            // covers all but its lower edge.
            canvas.Translate(0, 4);
            paint.Color = SKColors.Black.WithAlpha(70);
            canvas.DrawPath(outline, paint);
            canvas.Translate(0, -4);
            // The body is filled before the facets, because their smoothed edges would otherwise
            // let the shadow show through where they meet.
            paint.Color = Look.Opaque(cut.Middle);
            canvas.DrawPath(outline, paint);
            // A Table of 0 means no facets. The outline with 40 corners passes for a circle.
            if (cut.Table == 0) DrawPearl(canvas, outline, cut);
        }
        if (cut.Table > 0) DrawFacets(canvas, cut, paint);
    }

    /// <summary>Light comes from the upper left: facets that look there are light.</summary>
    static void DrawFacets(SKCanvas canvas, Cut cut, SKPaint paint)
    {
        // The table is the flat top: the outline scaled down and raised by 2. With 0.55, the
        // corner (0, -42) becomes (0, -25.1).
        var table = Array.ConvertAll(cut.Outline, p => p * cut.Table + new Vector2(0, -2));
        var light = Vector2.Normalize(new(-0.5f, -1));
        for (var i = 0; i < table.Length; i++)
        {
            var next = (i + 1) % table.Length;
            var edge = cut.Outline[next] - cut.Outline[i];
            // The outline runs clockwise on the screen, so this points outwards.
            var facing = Vector2.Dot(Vector2.Normalize(new(edge.Y, -edge.X)), light);
            // Both vectors have length 1, so facing runs from -1 to 1. The top side of the
            // aquamarine faces (0, -1) and gets 0.89, so it is mixed 89% towards Light; its bottom
            // side gets -0.89 and goes as far towards Dark.
            paint.Color = facing > 0 ? Mix(cut.Middle, cut.Light, facing) : Mix(cut.Middle, cut.Dark, -facing);
            using var facet = Path([cut.Outline[i], cut.Outline[next], table[next], table[i]]);
            canvas.DrawPath(facet, paint);
        }
        using var top = Path(table);
        using var shader = SKShader.CreateLinearGradient(new(top.Bounds.Left, top.Bounds.Top), new(top.Bounds.Right, top.Bounds.Bottom),
            [Mix(cut.Middle, cut.Light, 0.85f), Mix(cut.Middle, cut.Light, 0.2f), Mix(cut.Middle, cut.Light, 0.5f)], [0, 0.55f, 1],
            SKShaderTileMode.Clamp);
        // Under a shader only the alpha of this colour counts, and it must be full for a solid
        // table.
        paint.Color = SKColors.White;
        paint.Shader = shader;
        canvas.DrawPath(top, paint);
        // The shader would override the white of the spark, so it is removed first.
        paint.Shader = null;
        paint.Color = SKColors.White.WithAlpha(230);
        // Picks the upper left corner, with height weighing more than side, and pulls it towards
        // the centre. For the aquamarine, (-16.2, -26.6) wins and the spark lies at about (-11,
        // -19).
        var spark = table.MinBy(p => p.X + p.Y * 1.4f) * 0.7f;
        canvas.DrawOval(spark.X, spark.Y, 4.5f, 3, paint);
    }

    static void DrawPearl(SKCanvas canvas, SKPath outline, Cut cut)
    {
        // The far rim of the pearl is about 59 units from this off-centre highlight, so a radius
        // of 62 lets it come close to Dark without reaching it.
        using var shader = SKShader.CreateRadialGradient(new(-13, -15), 62,
            [Look.Opaque(cut.Light), Look.Opaque(cut.Middle), Look.Opaque(cut.Dark)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(outline, paint);
        paint.Shader = null;
        paint.Color = SKColors.White;
        canvas.DrawOval(-14, -17, 8, 6, paint);
    }

    /// <summary>
    /// Needs at least one point. The caller owns the returned path and must dispose it.
    /// </summary>
    static SKPath Path(ReadOnlySpan<Vector2> points)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(points[0].X, points[0].Y);
        foreach (var point in points[1..]) path.LineTo(point.X, point.Y);
        path.Close();
        return path.Detach();
    }

    /// <summary>
    /// Expects t from 0 to 1, so that each part stays within a byte. Fractions are cut off: from
    /// 217 to 255 at 0.85 gives 249.
    /// </summary>
    static SKColor Mix(uint a, uint b, float t)
    {
        var (from, to) = (Look.Opaque(a), Look.Opaque(b));
        return new(Part(from.Red, to.Red), Part(from.Green, to.Green), Part(from.Blue, to.Blue));

        byte Part(byte a, byte b) => (byte)float.Lerp(a, b, t);
    }

    /// <summary>Regular, the first corner on top; cut corners have this part of the side.</summary>
    static Vector2[] Polygon(int corners, float reach, float cut = 0)
    {
        var plain = Enumerable.Range(0, corners).Select(i => At(i * MathF.Tau / corners, reach)).ToArray();
        if (cut == 0) return plain;
        // Each corner becomes two points, the one towards the previous corner first, which keeps
        // the order clockwise. With 4 corners, reach 50 and cut 0.25, the top (0, -50) becomes
        // (-12.5, -37.5) and (12.5, -37.5).
        return [.. plain.SelectMany((p, i) => new[] { Towards(p, i + corners - 1), Towards(p, i + 1) })];

        // The cut must stay below 0.5, where the two points on a side would meet. The remainder
        // wraps the corner number round.
        Vector2 Towards(Vector2 from, int corner) => Vector2.Lerp(from, plain[corner % corners], cut);
    }

    /// <summary>
    /// Even corners reach 46 and odd ones 30, which makes six points.
    /// </summary>
    static Vector2[] Star() => [.. Enumerable.Range(0, 12).Select(static i => At(i * MathF.Tau / 12, i % 2 == 0 ? 46 : 30))];

    static Vector2[] Step() => Even(new(27, -41), new(37, -30), new(37, 30), new(27, 41));

    /// <summary>
    /// Points with X 0 are not mirrored, so these five give eight corners.
    /// </summary>
    static Vector2[] Marquise() => Even(new(0, -47), new(17, -28), new(27, 0), new(17, 28), new(0, 47));

    static Vector2[] Drop() => Even(new(0, -47), new(16, -20), new(31, 6), new(31, 24), new(18, 38), new(0, 43));

    static Vector2[] Heart() => Even(new(0, -22), new(13, -35), new(29, -35), new(41, -22), new(39, -3), new(22, 21), new(0, 42));

    /// <summary>The right half from top to bottom, and the same on the left.</summary>
    static Vector2[] Even(params Vector2[] right) =>
        [.. right, .. right.Where(static p => p.X > 0).Reverse().Select(static p => p with { X = -p.X })];

    /// <summary>A stone seen from the side.</summary>
    static Vector2[] Brilliant() => [new(-24, -36), new(24, -36), new(44, -11), new(0, 43), new(-44, -11)];

    /// <summary>
    /// The turn is in radians, clockwise from the top: 0 gives (0, -reach) and a quarter turn gives
    /// (reach, 0).
    /// </summary>
    static Vector2 At(float turn, float reach) => new(MathF.Sin(turn) * reach, -MathF.Cos(turn) * reach);
}
