/*
 * Lets goals drive a collectible's icon through one set of operations, whatever draws it. The base
 * class supplies defaults of no shadow and a collect animation, and SimpleCollectibleTileView
 * overrides them with its own fields. That view swaps its tile and socket, and its award clip
 * calls back into it to start the particles.
 */
namespace Zorvane.Scripts.Game;

/// <summary>The icon that represents a collectible item in a goal.</summary>
public abstract class AbstractCollectibleTileView : Component, ICollectItemViewState
{
    public abstract Canvas? Canvas { get; }
    public abstract void SetItemVisibility(bool visible);
    public abstract void PlayAwardAnimation();
    public abstract void ChangeTileTransparency(float collectedGemTransparency);
    public abstract void SetSocketVisibility(bool visible);
    public virtual Sprite? GetShadowSprite() => null;
    public virtual bool ShouldPlayCollectAnimation() => true;
}

/// <summary>An icon that plays an animation when a collected item reaches it.</summary>
public sealed class SimpleCollectibleTileView : AbstractCollectibleTileView
{
    public CanvasGroup canvasGroup = null!;
    public SceneObject tile = null!;
    /// <summary>The placeholder shown while the icon is hidden.</summary>
    public SceneObject? socket;
    public Sprite? shadow;
    public bool shouldPlayCollectAnimation = true;
    public ClipPlayer animationComponent = null!;
    public Clip awardAnimation = null!;
    public ParticleSystem? particleEffect;

    public override Canvas? Canvas => Get<Canvas>();

    public override void SetItemVisibility(bool visible)
    {
        tile.SetActive(visible);
        // The socket takes the opposite state, so a later SetSocketVisibility call is needed to
        // show or hide both.
        SetSocketVisibility(!visible);
    }

    public override void SetSocketVisibility(bool visible) => socket?.SetActive(visible);
    public override Sprite? GetShadowSprite() => shadow;
    public override bool ShouldPlayCollectAnimation() => shouldPlayCollectAnimation;

    /// <summary>
    /// The value is used as opacity: 1 shows the icon fully, 0 makes it invisible.
    /// </summary>
    public override void ChangeTileTransparency(float collectedGemTransparency) =>
        canvasGroup.Alpha = collectedGemTransparency;

    public override void PlayAwardAnimation()
    {
        // Stopping first lets the clip start over if another item arrives while it is playing.
        animationComponent.Stop();
        animationComponent.Play(awardAnimation);
    }

    /// <summary>Called by the award animation.</summary>
    public void TriggerParticles()
    {
        if (particleEffect.Alive()) particleEffect.Play();
    }
}
