using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game.ShapeFill;

/// <summary>The picture that a shape to fill puts together, cut across the cells of the board.</summary>
public static class ShapePicture
{
    const int Tiles = 9;
    const float TileSide = Slab.Side, Side = Tiles * TileSide;

    static readonly Lazy<SKPicture> whole = new(static () =>
    {
        using var recorder = new SKPictureRecorder();
        Draw(recorder.BeginRecording(new(0, 0, Side, Side), useRTree: true));   // each piece shows only few of its shapes
        return recorder.EndRecording();
    });

    /// <summary>Makes the body of a tile a part of the picture.</summary>
    public static void PutOn(BaseTile tile)
    {
        var body = tile.Object.Children.First(static child => child.Name == TileGraphs.Body);
        var (part, glaze) = (Part(around: 0), Art(Look.Tiles.Glaze, "Glaze").Fill());
        glaze.SetParent(body);
        part.SetParent(body);
        glaze.MoveFirst();
        part.MoveFirst();
    }

    /// <summary>What one cell or tile shows of the picture. It belongs to the lower left corner until it is told its place.</summary>
    public static SceneObject Part(float around, float alpha = 1) =>
        Art(Cut(0, 0), "Picture").Tinted(Color.White with { A = alpha }).Fill(around).Add(out PicturePiece _);

    /// <summary>The piece of the picture that lies on a cell of the board.</summary>
    public static Sprite Cut(int column, int row) => Brush.Once("Piece", () => Sprite.Draw(TileSide, TileSide, canvas =>
    {
        using var face = new SKRoundRect(new(0, 0, TileSide, TileSide), Slab.Corner);
        canvas.ClipRoundRect(face, antialias: true);
        canvas.DrawPicture(whole.Value, -column * TileSide, (row + 1 - Tiles) * TileSide);
    }), variant: row * Tiles + column);

    /// <summary>A sunflower in a pot on the sill of a window.</summary>
    static void Draw(SKCanvas canvas)
    {
        canvas.Round(new(0, 0, Side, Side), 0, Opaque(0xBFE6EF), Opaque(0xFDF3D8));
        canvas.Round(new(600, 70, 820, 290), 110, Opaque(0xFFE9B5));
        canvas.Fill("M0 640C160 540 300 560 450 640C600 560 760 520 900 610V900H0Z", Opaque(0xA9D6B4), Opaque(0x7DBB93));
        canvas.Round(new(0, 760, Side, Side), 0, Opaque(0xE9C99A), Opaque(0xC99A62));
        canvas.Line("M450 690C440 560 455 470 450 380", 26, Opaque(0x2F8F6B));
        canvas.Fill("M446 600C360 610 270 570 220 470C330 450 430 500 446 600Z", Opaque(0x4CB58A), Opaque(0x23795A));
        canvas.Fill("M452 540C540 560 640 520 690 410C580 390 470 440 452 540Z", Opaque(0x4CB58A), Opaque(0x23795A));
        for (var i = 0; i < 16; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 22.5f, 450, 280);
            canvas.Fill("M450 200C410 150 415 80 450 40C485 80 490 150 450 200Z", Opaque(0xFFD15C), Opaque(0xF09A2A));
            canvas.Restore();
        }
        canvas.Round(new(350, 180, 550, 380), 100, Opaque(0x9A5B2C), Opaque(0x6B3A1B));
        canvas.Rim(new(350, 180, 550, 380), 100, 12, Opaque(0xC07F3F), inset: 22);
        canvas.Fill("M310 690H590L556 850H344Z", Opaque(0xF39A7E), Opaque(0xCB5A3C));
        canvas.Round(new(292, 660, 608, 724), 18, Opaque(0xF9B39C), Opaque(0xE27B5C));
    }
}
