/*
 * Draws test pages for the engine's images, masks, shader effects and meshes. Each demo method
 * returns a finished page made from small helpers, most of which change or wrap one object and
 * return it so that calls can be chained. `Field` and `Quarters` draw their own pixels, so these
 * pictures need no asset.
 */
using System.Numerics;
using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Images, masks, effects and meshes.</summary>
static class DrawingScenes
{
    [Demo("drawing/images")]
    static SceneObject Images()
    {
        var turned = Tile(200).Turned(20);
        var proportional = Tile(200).Height(120).Get(out Image image);
        image.PreserveAspect = true;

        // Nine tiles cover three fill kinds with three amounts each: 0.25, 0.55 and 0.85. Tile 5,
        // for example, has kind 1 and the amount 0.85.
        var filled = Enumerable.Range(0, 9).Select(static i =>
            Tile(96).Filled((FillKind)(i / 3), 0.25f + 0.3f * (i % 3)));

        return Page("Images").With(Column(
            Text("simple, tinted, turned, keeping its proportions"),
            Row(Tile(200), Tile(200).Tinted(Gold), turned, proportional).AsRow(spacing: 50),
            Text("sliced"),
            Row(Card().Size(260, 140), Card().Size(360, 200), Card().Size(260, 90)).AsRow(spacing: 60),
            Text("filled: to the right, upwards, around"),
            Box().AsGrid(9, 96, 96, spacing: 12).With([.. filled]),
            Text("a texture"),
            Art(new(Quarters())).Size(160, 160)));
    }

    /// <summary>
    /// The object must already carry an `Image`, as those from `Tile` do.
    /// </summary>
    static SceneObject Filled(this SceneObject o, FillKind fill, float amount)
    {
        var image = o.Get<Image>()!;
        image.Kind = ImageKind.Filled;
        image.Fill = fill;
        image.FillAmount = amount;
        return o;
    }

    [Demo("drawing/masks")]
    static SceneObject Masks() => Page("Masks").With(Column(
        Text("cut by a rectangle, also a turned one"),
        Row(Window(), Window().Turned(15)).AsRow(spacing: 120),
        Text("cut by the shape of a picture, seen and unseen"),
        Row(Shape(), Shape(isSeen: false)).AsRow(spacing: 120),
        Text("a shape within a rectangle"),
        Box().Size(600, 200).Add(out RectMask _).With(Shape(isSeen: false).Pin(Align.Center)))
        .AsColumn(spacing: 48));

    static SceneObject Window() => Box().Size(400, 300).Add(out RectMask _).With(Tiles25());

    static SceneObject Shape(bool isSeen = true)
    {
        var shape = Art(Icons.Heart).Tinted(LeafTint).Size(400, 400).Add(out ShapeMask _).With(Tiles25());
        // Turns off only the picture. The `ShapeMask` stays on the object, which gives the unseen
        // variant of the mask.
        shape.Get<Image>()!.Enabled = isSeen;
        return shape;
    }

    /// <summary>
    /// Five tiles of 110 with four gaps of 10 make a square of 590, larger than the windows and
    /// shapes around it, so there is something to cut. The odd number of columns turns the simple
    /// alternation into a chequered pattern.
    /// </summary>
    static SceneObject Tiles25() =>
        Box().AsGrid(5, 110, 110, spacing: 10).Pin(Align.Center).With(
            [.. Enumerable.Range(0, 25).Select(static i => Tile(110).Tinted(i % 2 == 0 ? Color.White : Gold))]);

    static SceneObject Turned(this SceneObject o, float degrees)
    {
        o.Rectangle.RotationZ = degrees;
        return o;
    }

    [Demo("drawing/effects")]
    static SceneObject Effects()
    {
        var rows = Column();
        // Goes through the enum itself, so a new effect gets its own row without a change here.
        foreach (var effect in Enum.GetValues<Effect>())
        {
            var steps = Enumerable.Range(0, 4).Select(step => Shown(effect, step));
            rows.With(Row([Text($"{effect}").Width(260), .. steps]));
        }
        return Page("Effects").With(rows);
    }

    /// <summary>Builds a picture with the effect in one of four steps, from 0 to 3.</summary>
    static SceneObject Shown(Effect effect, int step)
    {
        // The steps 0 to 3 become 0, 1/3, 2/3 and 1. The scale factor, for one, runs from 0.7 to
        // 1. These values are set for every effect, and the special cases follow below.
        var part = step / 3f;
        var material = new Material(effect);
        material.Set("_Threshold", part);
        material.Set("_Adjustment", new Vector4(0.2f, 0, part * 0.9f, 1));
        material.Set("_ScaleFactor", 0.7f + part * 0.3f);
        material.Set("_Fill", part);
        if (effect is Effect.LineFill)
        {
            material.Set("_Color", Leaf);
            material.Set("_TipColor", Gold);
        }
        if (effect is Effect.Grey) material.Set("_Shade", Color.Lerp(Color.Black, QuietInk, part));

        // The ripple is drawn on the radial gradient instead of a plain tile.
        var shown = effect is Effect.Ripple ? Art(Field()) : Tile(170);
        shown.Size(170, 170);
        shown.Get<Image>()!.Material = material;
        // This effect takes its colour from the tint of the object, not from a material property.
        if (effect is Effect.Tint) shown.Tinted(Color.Lerp(Color.White, Coral, part));
        return shown;
    }

    [Demo("drawing/meshes")]
    static SceneObject Meshes() =>
        Page("Meshes").With(Column(Text("a mesh with a colour at each corner"), Box().Size(500, 500).Add(out Star _)));

    /// <summary>
    /// Builds a star with five points as a fan of ten triangles around vertex 0 in the middle. The
    /// outer vertices alternate between a reach of 250 and 110.
    /// </summary>
    sealed class Star : Graphic
    {
        protected override void OnPopulateMesh(MeshBuilder mesh)
        {
            mesh.Clear();
            mesh.Add(new(default, Color.White, default));
            for (var i = 0; i < 10; i++)
            {
                // Each step turns by 36 degrees. Sine gives x and cosine gives y, so the first tip
                // is at (0, 250) and the notch after it at about (65, 89).
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
                var isTip = i % 2 == 0;
                var reach = isTip ? 250 : 110;
                mesh.Add(new(new(sin * reach, cos * reach, 0), isTip ? Leaf : Gold, default));

                // Wraps around so that the last triangle closes the star: for `i` = 9 it joins the
                // vertices 0, 10 and 1. The added 1 skips the middle vertex.
                var next = (i + 1) % 10;
                mesh.AddTriangle(0, i + 1, next + 1);
            }
        }
    }

    static SceneObject Tile(float side) => Art(Tiles.Plain).Size(side, side);

    /// <summary>Draws a radial gradient from white in the middle to black at the edge.</summary>
    static Sprite Field() => Sprite.Draw(100, 100, static canvas =>
    {
        // The radius reaches the middle of each side, and clamping keeps the corners beyond it
        // black.
        using var shader = SKShader.CreateRadialGradient(
            center: new(50, 50),
            radius: 50,
            colors: [SKColors.White, SKColors.Black],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(0, 0, 100, 100, paint);
    });

    /// <summary>Creates a texture of 16 × 16 pixels with a different colour in each quarter.</summary>
    static Texture Quarters()
    {
        using var bitmap = new SKBitmap(16, 16);
        Color[] quarters = [Leaf, Gold, Ink, Color.White];
        for (var y = 0; y < 16; y++)
        {
            // Integer division picks the quarter: the pixel (10, 3) gives 1, which is gold, and
            // (3, 10) gives 2, which is ink.
            for (var x = 0; x < 16; x++) bitmap.SetPixel(x, y, quarters[x / 8 + y / 8 * 2].ToSkia());
        }

        // `Texture.Decode` reads an encoded picture, so the bitmap goes through PNG, which loses
        // no colour.
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return Texture.Decode(png.AsSpan())!;
    }
}
