using static Zorvane.Scripts.Look;

/// <summary>Hands over what the last game has earned, when the next one of its mode opens. The player can play meanwhile.</summary>
public sealed class GameScreenRewardAssistant : Component
{
    static readonly Clip shown = new Clip("Shown", 1)
        .Scale("", new(0, 0), new(0.2f, 1.1f), new(0.32f, 1, Ease.InOutQuad), new(0.76f, 1), new(1, 0, Ease.InQuad));

    public ShopCoinReward shopCoinReward = null!;
    /// <summary>The coins come out of it.</summary>
    public RewardAnimationItem initialObjectOnScreenTemplate = null!;
    /// <summary>In seconds.</summary>
    public int delayAfterCoinsAnimation = 1;

    LazyInject<IWalletDisplayer> wallet = null!;
    INavigation navigation = null!;

    /// <summary>A game can be played without a wallet.</summary>
    [Inject]
    void Construct(LazyInject<IWalletDisplayer> wallet, INavigation navigation) => (this.wallet, this.navigation) = (wallet, navigation);

    public static GameScreenRewardAssistant AddTo(SceneObject screen)
    {
        screen.Add(out GameScreenRewardAssistant assistant).Add(out assistant.shopCoinReward);
        RewardAnimationItem.Build(RewardType.Coins).Get(out assistant.initialObjectOnScreenTemplate).Add(out ClipPlayer player).With(
            Card("For").AsRow(around: 24).Pin(Align.Bottom, 0, -110).With(Text("For your last game").Term("Result/Earned")));
        (player.Clips, player.PlayOnEnable) = ([shown], true);
        return assistant;
    }

    public async Task TryAwardRewards(GameRewardsController gameRewardsController, GameLogic.GameMode gameMode)
    {
        foreach (var reward in gameRewardsController.PreparePendingGameModeReward(gameMode).ToArray())
        {
            if (reward.RewardType != RewardType.Coins) throw new NotImplementedException($"A game does not hand over {reward.RewardType}");
            await new CoinsToWalletRewardCollectAnimation(
                reward, navigation, shopCoinReward, wallet.Value!, delayAfterCoinsAnimation, initialObjectOnScreenTemplate,
                () => gameRewardsController.CollectGameModeReward(gameMode)).Play(blockInput: false);
        }
    }
}
