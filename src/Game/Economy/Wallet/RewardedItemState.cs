/// <summary>Shows the picture of a flying reward. Coins can also fly as particles.</summary>
public sealed class RewardedItemState : Component
{
    public RewardAnimationItem rewardAnimationItem = null!;
    public UIState<RewardType> rewardType = [];
    public SceneObject? coinParticlesContainer;
    public SceneObject? coinImageContainer;

    /// <summary>
    /// Reads the type from rewardAnimationItem, which must be assigned before this call.
    /// </summary>
    public void Init() => Init(rewardAnimationItem.RewardType);
    /// <summary>
    /// Switches only the picture; rewardAnimationItem stays as it was, even if its type differs.
    /// </summary>
    public void Init(RewardType type) => rewardType.SetState(type);

    /// <summary>
    /// The two containers alternate: true shows the particles and hides the image, false does the
    /// reverse. Either may be absent and is then skipped.
    /// </summary>
    public void SetCoinParticleContainer(bool active)
    {
        if (coinParticlesContainer.Alive()) coinParticlesContainer.SetActive(active);
        if (coinImageContainer.Alive()) coinImageContainer.SetActive(!active);
    }

    public RewardAnimationItem GetRewardedAnimationItem() => rewardAnimationItem;
}
