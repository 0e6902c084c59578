/*
 * Selects the artwork for a reward type and scales it to the requested size, so that slots, tokens
 * and large pictures look alike.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Creates the images of rewards: coins without a frame, everything else on a card.</summary>
static class RewardPicture
{
    /// <summary>
    /// The size is that of the whole result, so artwork on a card is smaller: at 120, icons measure
    /// 72 and power-ups 84. Types without their own case show a gift.
    /// </summary>
    public static SceneObject Build(RewardType type, float size) => type switch
    {
        RewardType.Rotate => OnCard(Art(Icons.Rotate).Tinted(Coral).Size(size * 0.6f, size * 0.6f), size),
        RewardType.Tile => OnCard(PowerUpPicture.Build(PowerUpType.SingleTile, size * 0.7f), size),
        RewardType.Arrow => OnCard(PowerUpPicture.Build(PowerUpType.Arrow, size * 0.7f), size),
        RewardType.Cannon => OnCard(PowerUpPicture.Build(PowerUpType.Cannon, size * 0.7f), size),
        RewardType.Coins => Art(Tiles.Coin).Size(size, size),
        _ => OnCard(Art(Icons.Gift).Tinted(Coral).Size(size * 0.6f, size * 0.6f), size),
    };

    static SceneObject OnCard(SceneObject picture, float size) =>
        Card($"{picture.Name}Card").Size(size, size).With(picture.Pin(Align.Center));
}
