using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>The small picture of what a goal collects.</summary>
public abstract class AbstractCollectibleTileView : Component
{
    public abstract Canvas? Canvas { get; }
    public abstract void SetItemVisibility(bool visible);
    public abstract void PlayAwardAnimation();
    public abstract void ChangeTileTransparency(float collectedGemTransparency);
    public abstract void SetSocketVisibility(bool visible);
    public virtual Sprite? GetShadowSprite() => null;
    public virtual bool ShouldPlayCollectAnimation() => true;
}

/// <summary>A picture that bounces when something lands on it.</summary>
public sealed class SimpleCollectibleTileView : AbstractCollectibleTileView
{
    const float BounceSeconds = 0.22f;

    public CanvasGroup canvasGroup = null!;
    public SceneObject tile = null!;
    public SceneObject? socket;

    public override Canvas? Canvas => Get<Canvas>();
    public override void SetItemVisibility(bool visible) => tile.SetActive(visible);
    public override void SetSocketVisibility(bool visible) => socket?.SetActive(visible);
    public override void ChangeTileTransparency(float collectedGemTransparency) => canvasGroup.Alpha = collectedGemTransparency;

    public override void PlayAwardAnimation()
    {
        Tweens.Kill(tile.Rectangle, complete: true);
        Tweens.PunchScale(tile.Rectangle, new(0.25f, 0.25f, 0), BounceSeconds, 8, 0.4f);
    }
}
