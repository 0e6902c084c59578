using System.Numerics;
using SkiaSharp;
using static Zorvane.Scripts.Orlwin.OrlwinPopupUIStates;

namespace Zorvane.Scripts.Orlwin;

/// <summary>Orlwin, a hedgehog with a straw hat and a green apron, who looks to the right.</summary>
static class OrlwinPicture
{
    public const float Width = 300, Height = 360;

    const uint Skin = 0xF7E2C2, SkinShade = 0xE9C79B, Spike = 0x7B5D45, SpikeLight = 0x9A7757, Eye = 0x23443C;

    public static Sprite Of(EndPopup kind) => Brush.Once("Orlwin", () => Sprite.Draw(Width, Height, canvas => Draw(canvas, kind), bleed: 40), (int)kind);

    static void Draw(SKCanvas canvas, EndPopup kind)
    {
        canvas.Shadow(SKRect.Create(62, 334, 180, 14), 7, below: 2, blur: 8, strength: 0.4f);
        DrawFeet(canvas);
        DrawSpikes(canvas, new(140, 246), new(88, 88));
        DrawSpikes(canvas, new(136, 134), new(84, 78));
        DrawBody(canvas);
        DrawHead(canvas);
        DrawHat(canvas);
    }

    static void DrawFeet(SKCanvas canvas)
    {
        canvas.Round(SKRect.Create(92, 322, 62, 26), 13, Look.Opaque(Skin), Look.Opaque(SkinShade));
        canvas.Round(SKRect.Create(160, 322, 62, 26), 13, Look.Opaque(Skin), Look.Opaque(SkinShade));
    }

    /// <summary>A round back full of spikes.</summary>
    static void DrawSpikes(SKCanvas canvas, Vector2 middle, Vector2 radius)
    {
        const int spikes = 22;
        using var outline = new SKPathBuilder();
        for (var i = 0; i < spikes * 2; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / spikes);
            var reach = i % 2 == 0 ? 1.1f : 0.94f;
            var (x, y) = (middle.X + cos * radius.X * reach, middle.Y + sin * radius.Y * reach);
            if (i == 0) outline.MoveTo(x, y);
            else outline.LineTo(x, y);
        }
        outline.Close();
        using var path = outline.Detach();
        canvas.Fill(path.ToSvgPathData(), Look.Opaque(SpikeLight), Look.Opaque(Spike));
        canvas.Line(path.ToSvgPathData(), 7, Look.Opaque(Spike));
    }

    static void DrawBody(SKCanvas canvas)
    {
        canvas.Round(SKRect.Create(88, 176, 138, 158), 68, Look.Opaque(Skin), Look.Opaque(SkinShade));
        canvas.Fill("M104 236 Q157 250 212 236 Q224 290 200 322 Q157 334 112 322 Q90 290 104 236Z", Look.Opaque(0x45BFA5), Look.Opaque(0x249080));
        canvas.Line("M110 238 L122 200 M206 238 L194 200", 9, Look.Opaque(0x249080));
    }

    static void DrawHead(SKCanvas canvas)
    {
        canvas.Fill("M96 150 Q96 92 160 92 Q214 92 226 136 Q256 142 258 158 Q256 178 222 182 Q200 206 160 206 Q96 206 96 150Z",
            Look.Opaque(Skin), Look.Opaque(SkinShade));
        canvas.Round(SKRect.Create(238, 138, 30, 26), 13, Look.Opaque(Eye));
        canvas.Round(SKRect.Create(244, 142, 10, 6), 3, SKColors.White.WithAlpha(150));
        canvas.Round(SKRect.Create(196, 126, 17, 23), 8.5f, Look.Opaque(Eye));
        canvas.Round(SKRect.Create(152, 126, 17, 23), 8.5f, Look.Opaque(Eye));
    }

    static void DrawHat(SKCanvas canvas)
    {
        canvas.Fill("M94 86 Q96 20 152 20 Q208 20 212 86Z", Look.Opaque(0xFFD872), Look.Opaque(0xF2A933));
        canvas.Fill("M94 70 Q152 84 211 70 L212 90 Q152 104 93 90Z", Look.Opaque(0xEA6348));
        canvas.Fill("M46 100 Q60 78 94 84 Q152 98 212 84 Q250 78 262 100 Q240 118 154 118 Q66 118 46 100Z", Look.Opaque(0xFFE08F), Look.Opaque(0xE9A63A));
    }
}
