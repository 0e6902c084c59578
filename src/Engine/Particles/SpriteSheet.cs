namespace Zorvane.Engine;

/// <summary>
/// The image of a particle: a sprite or, if <see cref="IsAnimated"/> is set, an animation of the sprite's tiles, row by
/// row from the top.
/// </summary>
public struct SpriteSheet()
{
    public bool IsAnimated;
    public Sprite? Sprite;
    public int TilesX = 1;
    public int TilesY = 1;
    public int Cycles = 1;
}
