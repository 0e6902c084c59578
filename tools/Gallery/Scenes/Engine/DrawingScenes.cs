using System.Numerics;
using SkiaSharp;

namespace Zorvane.Gallery.Scenes;

/// <summary>What images, masks, effects, meshes and lines look like.</summary>
static class DrawingScenes
{
    static readonly Color ink = new(0.137f, 0.267f, 0.235f), leaf = new(0.271f, 0.749f, 0.647f), sun = new(0.949f, 0.663f, 0.2f);

    [Demo("drawing/images")]
    static SceneObject Images()
    {
        var root = Root();
        Label(root, "simple, tinted, turned, keeping its proportions", 780);
        Show(root, -375, 640, 200, 200).Sprite = Tile();
        Show(root, -125, 640, 200, 200, sun).Sprite = Tile();
        var turned = Show(root, 125, 640, 200, 200);
        (turned.Sprite, turned.Rectangle.RotationZ) = (Tile(), 20);
        var kept = Show(root, 375, 640, 200, 120);
        (kept.Sprite, kept.PreserveAspect) = (Tile(), true);

        Label(root, "sliced", 470);
        foreach (var (x, width, height) in (ReadOnlySpan<(float, float, float)>)[(-345, 260, 140), (0, 360, 200), (345, 260, 90)])
        {
            var card = Show(root, x, 330, width, height);
            (card.Sprite, card.Kind) = (Card(), ImageKind.Sliced);
        }

        Label(root, "filled: to the right, upwards, around", 170);
        for (var i = 0; i < 9; i++)
        {
            var filled = Show(root, -300 + 300 * (i % 3), 40 - 230 * (i / 3), 200, 200);
            (filled.Sprite, filled.Kind, filled.Fill) = (Tile(), ImageKind.Filled, (FillKind)(i % 3));
            filled.FillAmount = 0.25f + 0.3f * (i / 3);
        }

        Label(root, "from pixels: one of four parts of a texture", -600);
        var pixels = Pixels();
        for (var i = 0; i < 4; i++)
            Show(root, -375 + 250 * i, -740, 200, 200).Sprite = new(pixels, new(i % 2 * 8, i / 2 * 8, 8, 8));
        return root;
    }

    [Demo("drawing/masks")]
    static SceneObject Masks()
    {
        var root = Root();
        Label(root, "cut by a rectangle, also a turned one", 780);
        for (var i = 0; i < 2; i++)
        {
            var window = Show(root, -250 + 500 * i, 500, 400, 300, new(1, 1, 1));
            window.Object.Add<RectMask>();
            window.Rectangle.RotationZ = 15 * i;
            Fill(window.Object);
        }
        Label(root, "cut by the shape of a picture, seen and unseen", 230);
        for (var i = 0; i < 2; i++)
        {
            var shape = Show(root, -250 + 500 * i, -50, 400, 400);
            shape.Sprite = Leaf();
            shape.Enabled = i == 0;
            shape.Object.Add<ShapeMask>();
            Fill(shape.Object);
        }
        Label(root, "a shape within a rectangle", -370);
        var outer = Show(root, 0, -600, 600, 260, new(1, 1, 1));
        outer.Object.Add<RectMask>();
        var inner = Show(outer.Object, 0, 0, 500, 500);
        (inner.Sprite, inner.Enabled) = (Leaf(), false);
        inner.Object.Add<ShapeMask>();
        Fill(inner.Object);
        return root;

        static void Fill(SceneObject mask)
        {
            for (var i = 0; i < 25; i++)
                Show(mask, -240 + 120 * (i % 5), -240 + 120 * (i / 5), 110, 110, i % 2 == 0 ? leaf : sun).Sprite = Tile();
        }
    }

    [Demo("drawing/effects")]
    static SceneObject Effects()
    {
        var root = Root();
        var row = 0;
        foreach (var effect in Enum.GetValues<Effect>())
        {
            var y = 780 - 210 * row++;
            Label(root, effect.ToString(), y + 10, -400);
            if (effect == Effect.Additive) Show(root, 135, y, 780, 200, ink);
            for (var i = 0; i < 4; i++)
            {
                var image = Show(root, -150 + 190 * i, y, 170, 170);
                image.Sprite = effect switch
                {
                    Effect.Ripple => Field(),
                    Effect.LineFill => null,
                    Effect.PicturePart => Leaf(),
                    _ => Tile(),
                };
                if (effect == Effect.LineFill) image.Rectangle.SizeDelta = new(170, 40);
                image.Color = effect switch
                {
                    Effect.Tint => new(1, 1 - 0.2f * i, 1 - 0.3f * i, 1 - 0.2f * i),
                    Effect.Additive => new(0.2f * i, 0.2f * i, 0.2f * i),
                    _ => Color.White,
                };
                image.Material = Prepared(effect, i / 3f);
                if (effect == Effect.PicturePart) image.Object.Add<Part>().At = i;
            }
        }
        return root;
    }

    static Material Prepared(Effect effect, float t)
    {
        var material = new Material(effect);
        material.Set("_Threshold", t);
        material.Set("_Adjustment", new Vector4(0.2f, 0, t * 0.9f, 1));
        material.Set("_ScaleFactor", 0.7f + t * 0.3f);
        material.Set("_Fill", t);
        material.Set("_BendAmount", t * 0.6f - 0.3f);
        if (effect == Effect.LineFill) material.Set("_Color", leaf);
        if (effect == Effect.LineFill) material.Set("_TipColor", sun);
        if (effect == Effect.Grey && t > 0.5f) material.Set("_Shade", new Color(0.53f, 0.49f, 0.4f));
        if (effect == Effect.Grey && t > 0.9f) material.Set("_Color", new Color(1, 0.98f, 0.93f));
        if (effect == Effect.PicturePart) material.Set("_Picture", Pixels());
        return material;
    }

    [Demo("drawing/meshes")]
    static SceneObject Meshes()
    {
        var root = Root();
        Label(root, "a mesh with a colour at each corner", 780);
        Place<Star>(root, 0, 480, 500, 500);
        Label(root, "lines: blended, fixed, closed", 150);
        var wave = Place<GradientLine>(root, 0, 0, 900, 200);
        wave.Width = 24;
        wave.Gradient = new(GradientMode.Blend, [(0, leaf), (0.5f, sun), (1, new(0.918f, 0.388f, 0.282f))], [(0, 0), (0.2f, 1), (1, 1)]);
        wave.SetPoints([.. Enumerable.Range(0, 61).Select(i => new Vector3(-420 + 14 * i, 60 * MathF.Sin(i * 0.3f), 0))]);
        var cut = Place<GradientLine>(root, 0, -180, 900, 200);
        cut.Width = 24;
        cut.Gradient = new(GradientMode.Fixed, [(0.25f, leaf), (0.5f, sun), (1, ink)], [(0.8f, 1), (1, 0.3f)]);
        cut.SetPoints([new(-420, 0, 0), new(420, 0, 0)]);
        var frame = Place<GradientLine>(root, 0, -520, 500, 400);
        frame.Width = 30;
        frame.Gradient = new(GradientMode.Fixed, [(0, leaf), (1, leaf)], [(0.7f, 1), (1, 0.2f)]);
        frame.SetPoints([new(-250, -200, 0), new(-250, 200, 0), new(0, 100, 0), new(250, 200, 0), new(250, -200, 0), new(-250, -200, 0)]);
        return root;
    }

    sealed class Star : Graphic
    {
        protected override void OnPopulateMesh(MeshBuilder mesh)
        {
            mesh.Clear();
            mesh.Add(new(default, Color.White, default));
            for (var i = 0; i < 10; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
                var reach = i % 2 == 0 ? 250 : 110;
                mesh.Add(new(new(sin * reach, cos * reach, 0), i % 2 == 0 ? leaf : sun, default));
                mesh.AddTriangle(0, i + 1, i == 9 ? 1 : i + 2);
            }
        }
    }

    /// <summary>Shows one of four parts of a picture two parts wide and high.</summary>
    sealed class Part : Component, IMeshModifier
    {
        public int At;

        public void ModifyMesh(MeshBuilder mesh)
        {
            for (var i = 0; i < mesh.VertexCount; i++)
                mesh[i] = mesh[i] with { Uv2 = (mesh[i].Uv + new Vector4(At % 2, At / 2, 0, 0)) / 2 };
        }
    }

    static SceneObject Root()
    {
        var root = new SceneObject("Drawing");
        root.Rectangle.SizeDelta = new(1080, 1920);
        return root;
    }

    static T Place<T>(SceneObject parent, float x, float y, float width, float height) where T : Component, new()
    {
        var o = new SceneObject(typeof(T).Name, parent);
        (o.Rectangle.AnchoredPosition, o.Rectangle.SizeDelta) = (new(x, y), new(width, height));
        return o.Add<T>();
    }

    static Image Show(SceneObject parent, float x, float y, float width, float height, Color? color = null)
    {
        var image = Place<Image>(parent, x, y, width, height);
        image.Color = color ?? Color.White;
        return image;
    }

    static void Label(SceneObject parent, string text, float y, float x = 0)
    {
        var label = Place<TextLabel>(parent, x, y, 1000, 50);
        (label.Text, label.Size, label.FaceColor) = (text, 34, ink);
    }

    static Sprite Tile() => tile ??= Sprite.Draw(100, 100, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new(0xFF17695D) };
        canvas.DrawRoundRect(0, 0, 100, 100, 18, 18, paint);
        using var face = SKShader.CreateLinearGradient(new(0, 0), new(0, 92), [new(0xFF45BFA5), new(0xFF249080)], SKShaderTileMode.Clamp);
        paint.Shader = face;
        canvas.DrawRoundRect(0, 0, 100, 92, 18, 18, paint);
        (paint.Shader, paint.Color) = (null, SKColors.White.WithAlpha(110));
        canvas.DrawRoundRect(16, 10, 40, 10, 5, 5, paint);
    });

    static Sprite Card() => card ??= Sprite.Draw(120, 120, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new(0x385B4A2A) };
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10);
        paint.MaskFilter = blur;
        canvas.DrawRoundRect(0, 12, 120, 120, 44, 44, paint);
        (paint.MaskFilter, paint.Color) = (null, new(0xFFFFFEFA));
        canvas.DrawRoundRect(0, 0, 120, 120, 44, 44, paint);
    }, new(50, 50, 50, 50), bleed: 40);

    static Sprite Leaf() => Sprite.Path(100, 100, "M50 0 C95 20 100 70 50 100 C0 70 5 20 50 0 Z", new(0.561f, 0.718f, 0.608f));

    /// <summary>White in the middle, black at the edge.</summary>
    static Sprite Field() => Sprite.Draw(100, 100, canvas =>
    {
        using var shader = SKShader.CreateRadialGradient(new(50, 50), 50, [SKColors.White, SKColors.Black], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(0, 0, 100, 100, paint);
    });

    static Texture Pixels()
    {
        using var bitmap = new SKBitmap(16, 16);
        Color[] quarters = [leaf, sun, ink, Color.White];
        for (var i = 0; i < 256; i++) bitmap.SetPixel(i % 16, i / 16, quarters[i % 16 / 8 + i / 128 * 2].ToBytes());
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return Texture.Decode(png.AsSpan())!;
    }

    static Sprite? tile, card;

    static DrawingScenes() => Statics.OnReset(static () => tile = card = null);
}
