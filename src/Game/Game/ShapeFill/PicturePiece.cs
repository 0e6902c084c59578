namespace Zorvane.Scripts.Game.ShapeFill;

/// <summary>Displays the piece of the shape-fill picture that belongs to this object's position on the board.</summary>
public sealed class PicturePiece : TileMapper
{
    public override void SetPos(int column, int row)
    {
        base.SetPos(column, row);
        Get<Image>()!.Sprite = ShapePicture.GetPiece(column, row);
    }
}
