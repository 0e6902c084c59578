/*
 * Pays out the coins pending for a game mode, one reward after another, while player input is
 * blocked. TryAwardRewards supplies the collecting callback, and FlyCoins decides when it runs.
 * The picture and the coins are parented to this component's object, while the wallet is shown and
 * hidden with this component as the key.
 */
using static Zorvane.Scripts.Look;

/// <summary>Hands over what the last game has earned, when the next one of its mode opens.</summary>
public sealed class GameScreenRewardAssistant : Component
{
    const string InputKey = "TryAwardRewards";
    const int MostCoins = 10;
    const float PictureSeconds = 0.7f, FlightSeconds = 0.55f, BetweenCoins = 0.06f, LastLookSeconds = 0.5f;

    LazyInject<IWalletDisplayer> lazyWallet = null!;
    INavigation navigation = null!;

    IWalletDisplayer Wallet => lazyWallet.Value!;

    /// <summary>A game can be played without a wallet.</summary>
    [Inject]
    void Construct(LazyInject<IWalletDisplayer> wallet, INavigation navigation) => (lazyWallet, this.navigation) = (wallet, navigation);

    public async Task TryAwardRewards(GameRewardsController gameRewardsController, GameLogic.GameMode gameMode)
    {
        // ToArray takes a snapshot, since the callback collects from the same controller while the
        // loop is still running.
        foreach (var reward in gameRewardsController.PreparePendingGameModeReward(gameMode).ToArray())
        {
            if (reward.RewardType != RewardType.Coins) throw new NotImplementedException($"A game does not hand over {reward.RewardType}");
            navigation.DisableInput(InputKey);
            try { await FlyCoins(reward, () => gameRewardsController.CollectGameModeReward(gameMode)); }
            finally
            {
                navigation.EnableInput(InputKey);
                Wallet.HideWallet(this);
            }
        }
    }

    /// <summary>The player sees what it is, then the coins set out, and the first that arrives brings all of them into the books.</summary>
    async Task FlyCoins(IReward reward, Action collect)
    {
        var picture = RewardAnimationItem.Build(RewardType.Coins, Tiles.Coin).Pin(Align.Center);
        picture.SetParent(Object);
        picture.Get<RewardAnimationItem>()!.Init(reward);
        Tweens.Scale(picture.Rectangle, 1, 0.3f).From(0);
        // Waits for both, so the picture stays for at least 0.7 seconds even if the wallet appears
        // sooner.
        await Task.WhenAll(Wallet.ShowWalletAsync(this), Time.Seconds(PictureSeconds));

        // Limits the coins drawn, not the amount paid: 250 gives 10 coins, 3 gives 3.
        var coins = (int)Math.Min(reward.Amount, MostCoins);
        var target = Wallet.FlyTarget.Get<IFlyTarget>();
        for (var i = 0; i < coins; i++)
        {
            var coin = Art(Tiles.Coin, "Coin").Size(96, 96).Pin(Align.Center, 0, 42).Add(out BaseFlyItem flight);
            coin.SetParent(Object);
            (flight.animationDuration, flight.destroyDelay) = (FlightSeconds, 0);
            var isFirst = i == 0;
            flight.StartFlyAnimation(target, () =>
            {
                if (isFirst) collect();
                Wallet.CollectCoinsAnimation();
            }, i * BetweenCoins);
        }
        Tweens.Scale(picture.Rectangle, 0, 0.25f);
        // Outlasts the last landing: with 10 coins it starts at 0.54 and lands at 1.09 seconds,
        // and the wait is 1.65.
        await Time.Seconds(FlightSeconds + coins * BetweenCoins + LastLookSeconds);
        if (picture.Alive()) picture.Destroy();
    }
}
