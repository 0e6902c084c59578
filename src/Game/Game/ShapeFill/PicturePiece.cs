namespace Zorvane.Scripts.Game.ShapeFill;

/// <summary>Displays the piece of the shape-fill picture for the board position set by <see cref="SetPos"/>.</summary>
public sealed class PicturePiece : TileMapper
{
    public override void SetPos(int column, int row)
    {
        base.SetPos(column, row);
        Get<Image>()!.Sprite = ShapePicture.GetPiece(column, row);
    }
}
