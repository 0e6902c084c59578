/*
 * Adapts a Gem component to the goal icon operations by passing display calls on to it, and keeps
 * no state of its own.
 */
namespace Zorvane.Scripts.Game;

/// <summary>The icon that represents a gem in a goal.</summary>
public sealed class GemCollectibleTileView : AbstractCollectibleTileView
{
    /// <summary>
    /// Looked up on each access and assumed present, so this view cannot work without a Gem.
    /// </summary>
    Gem Gem => Get<Gem>()!;

    public override Canvas? Canvas => Get<Canvas>();
    public override Sprite? GetShadowSprite() => Gem.shadow.Sprite;
    public override void SetItemVisibility(bool visible) => Gem.SetItemVisibility(visible);
    public override void PlayAwardAnimation() => Gem.AwardGem();
    public override void SetSocketVisibility(bool visible) => Gem.socket.Object.SetActive(visible);

    public override void ChangeTileTransparency(float collectedGemTransparency) =>
        Gem.ChangeGemTransparency(collectedGemTransparency);
}
