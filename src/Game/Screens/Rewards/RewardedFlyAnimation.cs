using System.Numerics;

/// <summary>An icon in a reward view, and the target it flies to.</summary>
public sealed class RewardedAnimationFlyItem
{
    public Rectangle flyItemRect = null!;
    public Rectangle targetRect = null!;
    public CanvasGroup canvasGroup = null!;
    /// <summary>How long the icon flies, in seconds.</summary>
    public float flyDuration = 0.6f;
    /// <summary>How long the icon takes to fade out at the end of its flight, in seconds.</summary>
    public float fadeDuration = 0.2f;
    /// <summary>The scale on arrival.</summary>
    public float scaleOut = 0.4f;
    public Curve easeCurve = Curve.EaseInOut;
    /// <summary>Multiplies the flight duration for coins.</summary>
    public float coinDurationMultiplier = 1.3f;

    public bool IsCoinReward { get; private set; }
    public RewardedItemState? ItemState { get; private set; }

    /// <summary>Makes the icon represent coins, which have their own target and keep their size.</summary>
    public void SetAsCoin(RewardedItemState itemState, Vector3 targetPosition)
    {
        if (!IsCoinReward) flyDuration *= coinDurationMultiplier;
        IsCoinReward = true;
        ItemState = itemState;
        scaleOut = 1;
        targetRect.WorldPosition = targetPosition;
    }

    public Sequence GetFlyAnimationSequence()
    {
        SetCanvasGroupParentIgnore(true);
        if (IsCoinReward) ItemState!.SetCoinParticleContainer(true);

        var fadeStart = Math.Max(0, flyDuration - fadeDuration);
        return Tweens.Sequence(flyItemRect)
            .Append(Tweens.MoveWorld(flyItemRect, targetRect.WorldPosition, flyDuration).Ease(easeCurve))
            .Join(Tweens.Scale(flyItemRect, scaleOut, flyDuration))
            .Insert(fadeStart, Tweens.Fade(canvasGroup, 0, fadeDuration));
    }

    /// <summary>Sets whether the icon stays visible while its view fades out.</summary>
    public void SetCanvasGroupParentIgnore(bool ignore) => canvasGroup.IgnoreParents = ignore;

    public void Reset()
    {
        Tweens.Kill(flyItemRect);
        flyItemRect.LocalPosition = default;
        flyItemRect.LocalScale = Vector3.One;
        canvasGroup.Alpha = 1;
        SetCanvasGroupParentIgnore(false);
    }
}

/// <summary>Makes the icons of a reward view fly to their targets.</summary>
public sealed class RewardedFlyAnimation : Component
{
    /// <summary>The animator of the view, with the parameters "Open" and "Close".</summary>
    public Animator animator = null!;
    public List<RewardedAnimationFlyItem> flyItems = [];

    public void Init()
    {
        SetOpenParameter(true);
        SetCloseParameter(true);
    }

    public void SetOpenParameter(bool on) => animator.Set("Open", on);
    public void SetCloseParameter(bool on) => animator.Set("Close", on);

    /// <param name="itemContainerIndex">The index of the icon, clamped to the valid range.</param>
    public void SetFlyItemAsCoin(int itemContainerIndex, RewardedItemState itemState, Vector3 targetPosition)
    {
        var index = Math.Clamp(itemContainerIndex, 0, flyItems.Count - 1);
        flyItems[index].SetAsCoin(itemState, targetPosition);
    }

    public void PlayAnimation()
    {
        foreach (var item in flyItems) item.GetFlyAnimationSequence().OnComplete(() => SetOpenParameter(false));
    }

    public void Reset()
    {
        foreach (var item in flyItems) item.Reset();
    }
}
