namespace Zorvane.Scripts.Screens;

/// <summary>Shows outside of any popup how a reward is collected.</summary>
public abstract class AbstractRewardCollectAnimation(IReward reward, INavigation navigation)
{
    protected IReward Reward => reward;

    public async Task Play(bool blockInput)
    {
        if (!blockInput)
        {
            await PlayAnimation();
            return;
        }
        using (new InputLocker(navigation, "rewards_animation")) await PlayAnimation();
    }

    protected abstract Task PlayAnimation();
}

/// <summary>Coins appear in the middle of the screen and fly into the wallet, which comes for them.</summary>
/// <param name="startObject">Shows for a second what there is.</param>
/// <param name="arrived">Books the coins, whatever becomes of the animation.</param>
public sealed class CoinsToWalletRewardCollectAnimation(
    IReward reward, INavigation navigation, ShopCoinReward coins, IWalletDisplayer wallet, int delayAfterCoinsAnimation,
    RewardAnimationItem startObject, Action? arrived)
    : AbstractRewardCollectAnimation(reward, navigation)
{
    /// <summary>The player sees what it is before the coins set out.</summary>
    const float LookSeconds = 0.75f, ShownSeconds = 1;

    protected override async Task PlayAnimation()
    {
        wallet.ChangePlusIconVisibility(false);
        try
        {
            await wallet.ShowWalletAsync(this);
            var middle = Camera.Main!.FromViewport(new(0.5f, 0.88f, 0));
            var shown = startObject.Instantiate(wallet.FlyTarget.GetInParents<WalletView>()!.Object);
            shown.Rectangle.WorldPosition = middle;
            shown.Init(Reward);
            shown.Object.Destroy(ShownSeconds);
            await Time.Seconds(LookSeconds);
            await coins.PlayRewardAnimation(middle, Reward, PlayOnPriceNotificationDisplayer.ViewType.Add);
        }
        finally
        {
            try { arrived?.Invoke(); }
            finally
            {
                await Time.Seconds(delayAfterCoinsAnimation);
                await wallet.HideWalletAsync(this);
            }
        }
    }
}
