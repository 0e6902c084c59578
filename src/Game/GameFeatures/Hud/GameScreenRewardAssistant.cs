using static Zorvane.Scripts.Look;

/// <summary>Grants the rewards for a finished game when the next game of the same mode opens.</summary>
public sealed class GameScreenRewardAssistant : Component
{
    public ShopCoinReward shopCoinReward = null!;
    /// <summary>The effect that the coins burst out of.</summary>
    public SceneObject initialObjectOnScreenTemplate = null!;
    /// <summary>How long the wallet stays visible after the coin animation, in seconds.</summary>
    public int delayAfterCoinsAnimation = 1;

    LazyInject<IWalletDisplayer> wallet = null!;
    INavigation navigation = null!;

    /// <summary>Resolves the wallet lazily, because it is only needed if there is a reward.</summary>
    [Inject]
    void Construct(LazyInject<IWalletDisplayer> wallet, INavigation navigation)
    {
        this.wallet = wallet;
        this.navigation = navigation;
    }

    public static GameScreenRewardAssistant AddTo(SceneObject screen)
    {
        screen.Add(out GameScreenRewardAssistant assistant).Add(out assistant.shopCoinReward);
        assistant.shopCoinReward.maxCoins = 8;
        assistant.shopCoinReward.coinSize = 72;
        assistant.shopCoinReward.radius = 0.5f;

        Sparks(8).Get(out assistant.initialObjectOnScreenTemplate).Get(out ParticleSystem sparks);
        sparks.PlayOnEnable = true;
        return assistant;
    }

    public async Task TryAwardRewards(GameRewardsController gameRewardsController, GameLogic.GameMode gameMode)
    {
        foreach (var reward in gameRewardsController.PreparePendingGameModeReward(gameMode).ToArray())
        {
            await WaitUntilScreenOpened();
            if (reward.RewardType != RewardType.Coins)
            {
                throw new NotImplementedException($"Unsupported reward type {reward.RewardType}");
            }

            var animation = new CoinsToWalletRewardCollectAnimation(
                reward,
                navigation,
                shopCoinReward,
                wallet.Value!,
                delayAfterCoinsAnimation,
                initialObjectOnScreenTemplate,
                () => gameRewardsController.CollectGameModeReward(gameMode));
            await animation.Play(blockInput: true);
        }
    }

    /// <summary>
    /// Waits until the screen has opened, because the previous screen is visible until then and may show its own
    /// wallet.
    /// </summary>
    async Task WaitUntilScreenOpened()
    {
        while (Get<GameScreen>() is { } screen && screen.IsOpening()) await Time.NextFrame();
    }
}
