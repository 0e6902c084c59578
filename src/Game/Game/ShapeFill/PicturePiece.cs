namespace Zorvane.Scripts.Game.ShapeFill;

/// <summary>Shows the piece of the picture that belongs to its position on the board.</summary>
public sealed class PicturePiece : TileMapper
{
    public override void SetPos(int column, int row)
    {
        base.SetPos(column, row);
        Get<Image>()!.Sprite = ShapePicture.GetPiece(column, row);
    }
}
