using static Zorvane.Scripts.Look;

/// <summary>Gives the player the rewards of the previous game when the next game of its mode opens.</summary>
public sealed class GameScreenRewardAssistant : Component
{
    public ShopCoinReward shopCoinReward = null!;
    /// <summary>The effect from which the coins emerge.</summary>
    public SceneObject initialObjectOnScreenTemplate = null!;
    /// <summary>In seconds.</summary>
    public int delayAfterCoinsAnimation = 1;

    LazyInject<IWalletDisplayer> wallet = null!;
    INavigation navigation = null!;

    /// <summary>The wallet is resolved lazily, because a game can run without one.</summary>
    [Inject]
    void Construct(LazyInject<IWalletDisplayer> wallet, INavigation navigation) => (this.wallet, this.navigation) = (wallet, navigation);

    public static GameScreenRewardAssistant AddTo(SceneObject screen)
    {
        screen.Add(out GameScreenRewardAssistant assistant).Add(out assistant.shopCoinReward);
        (assistant.shopCoinReward.coins, assistant.shopCoinReward.coinSize, assistant.shopCoinReward.radius) = (8, 72, 0.5f);
        Sparks(8).Get(out assistant.initialObjectOnScreenTemplate).Get(out ParticleSystem sparks);
        sparks.PlayOnEnable = true;
        return assistant;
    }

    public async Task TryAwardRewards(GameRewardsController gameRewardsController, GameLogic.GameMode gameMode)
    {
        foreach (var reward in gameRewardsController.PreparePendingGameModeReward(gameMode).ToArray())
        {
            await WaitUntilScreenOpened();
            if (reward.RewardType != RewardType.Coins) throw new NotImplementedException($"Unsupported reward type {reward.RewardType}");
            await new CoinsToWalletRewardCollectAnimation(
                reward, navigation, shopCoinReward, wallet.Value!, delayAfterCoinsAnimation, initialObjectOnScreenTemplate,
                () => gameRewardsController.CollectGameModeReward(gameMode)).Play(blockInput: true);
        }
    }

    /// <summary>Waits until the screen has opened. Until then the previous screen is visible, which may show a wallet of its own.</summary>
    async Task WaitUntilScreenOpened()
    {
        while (Get<GameScreen>() is { } screen && screen.IsOpening()) await Time.NextFrame();
    }
}
