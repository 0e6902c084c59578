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

/// <summary>The wallet comes for some coins, which burst out of the middle of the screen.</summary>
/// <param name="startObject">Shows for a moment where they come from.</param>
/// <param name="arrived">Books the coins, whatever becomes of the animation.</param>
public sealed class CoinsToWalletRewardCollectAnimation(
    IReward reward, INavigation navigation, ShopCoinReward coins, IWalletDisplayer wallet, int delayAfterCoinsAnimation,
    SceneObject startObject, Action? arrived)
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
            var start = Canvas.Of(view)!.Root.Rectangle.WorldMiddle;
            var shown = startObject.Instantiate(view.Object);
            shown.Rectangle.WorldPosition = start;
            shown.Destroy(ShownSeconds);
            await coins.PlayRewardAnimation(start, Reward, PlayOnPriceNotificationDisplayer.ViewType.Add);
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
