namespace Zorvane.Scripts.Screens;

/// <summary>Base class for popups that present an award, which can fly to a target when the popup closes.</summary>
public abstract class PopupWithFlyItemAndCollectibles<TIntent> : PopupWithCollectibles<TIntent>
{
    const float DestroyDelaySeconds = 0.8f;

    /// <summary>How long the award takes to fly to its target, in seconds.</summary>
    public float flyDuration = 0.6f;
    public SceneObject flyItemParent = null!;
    public Image? awardImageMask;
    public Image? awardShadow;

    protected FlyItem flyItem = null!;

    protected abstract FlyItem CreateFlyItem(SceneObject parent);
    protected abstract IFlyTarget GetFlyTarget();
    /// <summary>Returns the sprite to show, or null to keep the template's.</summary>
    protected abstract Sprite? GetShadowSprite();
    /// <inheritdoc cref="GetShadowSprite"/>
    protected abstract Sprite? GetAwardSprite();
    protected abstract bool CanFlyToTarget();

    public override void OnScreenLoaded()
    {
        flyItem = CreateFlyItem(flyItemParent);
        flyItem.animationDuration = flyDuration;

        if (awardShadow.Alive() && GetShadowSprite() is { } shadow) awardShadow.Sprite = shadow;
        if (awardImageMask.Alive() && GetAwardSprite() is { } award) awardImageMask.Sprite = award;

        base.OnScreenLoaded();
    }

    protected override void OnCollected() => Close();

    /// <summary>
    /// Called by the closing animation. Makes the award fly to its target, or removes it if it cannot.
    /// </summary>
    public void StartFlyAnimation()
    {
        if (!CanFlyToTarget())
        {
            flyItem.Object.Destroy(DestroyDelaySeconds);
            return;
        }

        if (Get<Animator>() is { } animator) animator.Enabled = false;

        var target = GetFlyTarget();
        if (awardShadow.Alive())
        {
            var shadow = awardShadow.Object.Add<FlyItem>();
            shadow.animationDuration = flyDuration;
            shadow.StartFlyAnimation(target, null, 0);
        }

        flyItem.StartFlyAnimation(target, null, 0);
        flyItem.OnFlyStart(target);
    }
}
