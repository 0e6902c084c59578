using System.Numerics;

/// <summary>One icon of a reward view, and where it flies to.</summary>
public sealed class RewardedAnimationFlyItem
{
    public Rectangle flyItemRect = null!, targetRect = null!;
    public CanvasGroup canvasGroup = null!;
    /// <summary>In seconds. The icon fades at the end of its flight.</summary>
    public float flyDuration = 0.6f, fadeDuration = 0.2f;
    /// <summary>The size with which it arrives.</summary>
    public float scaleOut = 0.4f;
    public Curve easeCurve = Curve.EaseInOut;
    /// <summary>How much longer coins fly.</summary>
    public float coinDurationMultiplier = 1.3f;

    public bool IsCoinReward { get; private set; }
    public RewardedItemState? ItemState { get; private set; }

    /// <summary>Coins fly to a place of their own, as a swarm, and keep their size.</summary>
    public void SetAsCoin(RewardedItemState itemState, Vector3 targetPosition)
    {
        if (!IsCoinReward) flyDuration *= coinDurationMultiplier;
        (IsCoinReward, ItemState, scaleOut) = (true, itemState, 1);
        targetRect.WorldPosition = targetPosition;
    }

    public Sequence GetFlyAnimationSequence()
    {
        SetCanvasGroupParentIgnore(true);
        if (IsCoinReward) ItemState!.SetCoinParticleContainer(true);
        return Tweens.Sequence(flyItemRect)
            .Append(Tweens.MoveWorld(flyItemRect, targetRect.WorldPosition, flyDuration).Ease(easeCurve))
            .Join(Tweens.Scale(flyItemRect, scaleOut, flyDuration))
            .Insert(Math.Max(0, flyDuration - fadeDuration), Tweens.Fade(canvasGroup, 0, fadeDuration));
    }

    /// <summary>An icon in flight is seen, however its view fades.</summary>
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

/// <summary>Lets the icons of a reward view fly to where the rewards are kept.</summary>
public sealed class RewardedFlyAnimation : Component
{
    /// <summary>Shows the view while "Open" is on.</summary>
    public Animator animator = null!;
    public List<RewardedAnimationFlyItem> flyItems = [];

    public void Init()
    {
        SetOpenParameter(true);
        SetCloseParameter(true);
    }

    public void SetOpenParameter(bool on) => animator.Set("Open", on);
    public void SetCloseParameter(bool on) => animator.Set("Close", on);

    /// <param name="itemContainerIndex">Beyond the last icon it means the last, below the first the first.</param>
    public void SetFlyItemAsCoin(int itemContainerIndex, RewardedItemState itemState, Vector3 targetPosition) =>
        flyItems[Math.Clamp(itemContainerIndex, 0, flyItems.Count - 1)].SetAsCoin(itemState, targetPosition);

    public void PlayAnimation()
    {
        foreach (var item in flyItems) item.GetFlyAnimationSequence().OnComplete(() => SetOpenParameter(false));
    }

    public void Reset()
    {
        foreach (var item in flyItems) item.Reset();
    }
}
