using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>A static image of a board.</summary>
public sealed class BoardPicture : Component
{
    const int Box = 3;
    const float Cell = 100;
    const float Gap = 7;
    const float Corner = 14;

    public Image picture = null!;

    public static SceneObject Build(float side, string name = "Board") =>
        new SceneObject(name).Size(side, side).Add(out BoardPicture board).Add(out board.picture);

    public void Show(FieldData board) => Show(board.Size, at => board.GetSocketData(at) switch
    {
        { IsEmpty: true } => null,
        { OverlayTileData: null, TileData.Type: TileType.Simple } => Slab.Green,
        _ => Slab.Gold,
    });

    /// <summary>
    /// Shows a board described as text, one string per row from top to bottom: G is a green tile, Y a golden one.
    /// </summary>
    public void Show(IReadOnlyList<string> rows) => Show(new(rows[0].Length, rows.Count), at => rows[^(at.Y + 1)][at.X] switch
    {
        'G' => Slab.Green,
        'Y' => Slab.Gold,
        _ => null,
    });

    protected override void OnDestroyed() => picture.Sprite?.Destroy();

    void Show(Coord size, Func<Coord, Slab?> tileAt)
    {
        picture.Sprite?.Destroy();
        picture.Sprite = Sprite.Draw(size.X * Cell - Gap, size.Y * Cell - Gap, canvas =>
        {
            for (var x = 0; x < size.X; x++)
            {
                for (var y = 0; y < size.Y; y++)
                {
                    canvas.Save();
                    canvas.Translate(x * Cell, (size.Y - 1 - y) * Cell);
                    if (tileAt(new(x, y)) is { } tile) tile.Draw(canvas, Cell - Gap);
                    else
                    {
                        canvas.RoundRect(
                            new(0, 0, Cell - Gap, Cell - Gap), Corner, Opaque((x / Box + y / Box) % 2 == 0 ? 0xF4EEDFu : 0xE6DCC5));
                    }
                    canvas.Restore();
                }
            }
        });
    }
}
