using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game.ShapeFill;

/// <summary>
/// The picture that the player completes in shape-fill games, cut into one piece per cell of the board.
/// </summary>
public static class ShapePicture
{
    const int Tiles = 9;
    const float TileSide = Slab.Side;
    const float Side = Tiles * TileSide;

    static readonly Lazy<SKPicture> whole = new(static () =>
    {
        using var recorder = new SKPictureRecorder();
        // The R-tree lets Skia skip shapes outside a piece.
        var canvas = recorder.BeginRecording(new(0, 0, Side, Side), useRTree: true);
        Draw(canvas);
        return recorder.EndRecording();
    });

    /// <summary>Adds a piece of the picture to the body of a tile.</summary>
    public static void PutOn(BaseTile tile)
    {
        var body = tile.Object.Children.First(static child => child.Name == TileGraphs.Body);
        var piece = BuildPiece(margin: 0);
        var glaze = Art(Look.Tiles.Glaze, "Glaze").Fill();

        glaze.SetParent(body);
        piece.SetParent(body);
        glaze.MoveFirst();
        piece.MoveFirst();
    }

    /// <summary>Builds the view of a single piece. It shows the lower left piece until its position is set.</summary>
    public static SceneObject BuildPiece(float margin, float alpha = 1) =>
        Art(GetPiece(0, 0), "Picture").Tinted(Color.White with { A = alpha }).Fill(margin).Add(out PicturePiece _);

    /// <summary>Returns the piece of the picture for a cell of the board.</summary>
    public static Sprite GetPiece(int column, int row) =>
        Brush.Shared("Piece", (column, row), static piece => Sprite.Draw(TileSide, TileSide, canvas =>
        {
            using var face = new SKRoundRect(new(0, 0, TileSide, TileSide), Slab.Corner);
            canvas.ClipRoundRect(face, antialias: true);
            canvas.DrawPicture(whole.Value, -piece.column * TileSide, (piece.row + 1 - Tiles) * TileSide);
        }));

    /// <summary>
    /// Draws a potted sunflower on a windowsill. The flower and its pot lie within the diamond that the player fills;
    /// the corners are filled from the start.
    /// </summary>
    static void Draw(SKCanvas canvas)
    {
        // The sky, the sun, the hills and the windowsill.
        canvas.RoundRect(new(0, 0, Side, Side), 0, Opaque(0xBFE6EF), Opaque(0xFDF3D8));
        canvas.RoundRect(new(655, 25, 835, 205), 90, Opaque(0xFFE9B5));
        canvas.Fill(
            "M0 620C160 520 300 540 450 620C600 540 760 500 900 590V900H0Z", Opaque(0xA9D6B4), Opaque(0x7DBB93));
        canvas.RoundRect(new(0, 740, Side, Side), 0, Opaque(0xE9C99A), Opaque(0xC99A62));

        // The stem and its leaves.
        canvas.Line("M450 670C440 570 455 490 450 410", 24, Opaque(0x2F8F6B));
        canvas.Fill("M446 610C360 620 270 585 220 490C330 470 430 515 446 610Z", Opaque(0x4CB58A), Opaque(0x23795A));
        canvas.Fill("M452 565C540 585 640 545 690 440C580 420 470 470 452 565Z", Opaque(0x4CB58A), Opaque(0x23795A));

        // The flower.
        for (var petal = 0; petal < 16; petal++)
        {
            canvas.Save();
            canvas.RotateDegrees(petal * 22.5f, 450, 315);
            canvas.Fill(
                "M450 250C416 207 420 145 450 110C480 145 484 207 450 250Z", Opaque(0xFFD15C), Opaque(0xF09A2A));
            canvas.Restore();
        }
        canvas.RoundRect(new(366, 231, 534, 399), 84, Opaque(0x9A5B2C), Opaque(0x6B3A1B));
        canvas.Rim(new(366, 231, 534, 399), 84, 10, Opaque(0xC07F3F), inset: 19);

        // The pot.
        canvas.Fill("M322 680H578L550 798H350Z", Opaque(0xF39A7E), Opaque(0xCB5A3C));
        canvas.RoundRect(new(304, 640, 596, 700), 18, Opaque(0xF9B39C), Opaque(0xE27B5C));
    }
}
