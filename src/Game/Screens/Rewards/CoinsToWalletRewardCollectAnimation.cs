namespace Zorvane.Scripts.Screens;

/// <summary>Base class for animations that show a reward being collected outside of a popup.</summary>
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

/// <summary>Shows the wallet and makes coins fly to it from the centre of the screen.</summary>
/// <param name="startObject">Shown briefly where the coins start.</param>
/// <param name="collectCoins">Called once the first coins have arrived, or if the animation fails.</param>
public sealed class CoinsToWalletRewardCollectAnimation(
    IReward reward,
    INavigation navigation,
    ShopCoinReward coins,
    IWalletDisplayer wallet,
    int delayAfterCoinsAnimation,
    SceneObject startObject,
    Action? collectCoins)
    : AbstractRewardCollectAnimation(reward, navigation)
{
    const float ShownSeconds = 1;

    protected override async Task PlayAnimation()
    {
        wallet.ChangePlusIconVisibility(false);
        try
        {
            await wallet.ShowWalletAsync(this);

            var view = wallet.FlyTarget.GetInParents<WalletView>()!;
            var start = Canvas.Of(view)!.Root.Rectangle.WorldCenter;
            var startEffect = startObject.Instantiate(view.Object);
            startEffect.Rectangle.WorldPosition = start;
            startEffect.Destroy(ShownSeconds);

            await coins.PlayRewardAnimation(start, Reward, PlayOnPriceNotificationDisplayer.ViewType.Add);
        }
        finally
        {
            try { collectCoins?.Invoke(); }
            finally
            {
                await Time.DelaySeconds(delayAfterCoinsAnimation);
                await wallet.HideWalletAsync(this);
            }
        }
    }
}
