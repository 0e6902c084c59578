namespace Zorvane.Engine;

/// <summary>What particles look like: a sprite, or while <see cref="On"/> its tiles one after the other, row by row from the top.</summary>
public struct Sheet()
{
    public bool On;
    public Sprite? Sprite;
    public int TilesX = 1, TilesY = 1, Cycles = 1;
}
