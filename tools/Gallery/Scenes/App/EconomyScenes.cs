/*
 * Shows coin rewards, gifts, the shop and the wallet in the running game. `Earned`, `Give` and
 * `Show` activate the economy before they touch any coins, then wait or open a game so that the
 * script can photograph the result. `Attract` instead puts its own particles on the screen
 * manager's object. `Attract` and `Show` identify themselves to the wallet with the shared
 * `caller` object.
 */
using static Zorvane.Scripts.Managers.Currency.PlayOnPriceNotificationDisplayer;

namespace Zorvane.Gallery.Scenes;

/// <summary>Coins, the wallet and the shop in the running game.</summary>
static class EconomyScenes
{
    static readonly object caller = new();

    static IWalletDisplayer Wallet => Scene.Container.Resolve<IWalletDisplayer>();
    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;

    /// <summary>Starts a new game, which pays out the reward from the previous one.</summary>
    [Demo("economy/earned", Script = """
        wait 0.7; picture a; wait 0.2; picture b; wait 0.2; picture c
        wait 0.2; picture d; wait 0.2; picture e; wait 0.2; picture f
        wait 0.2; picture g; wait 0.2; picture h; wait 0.3; picture i; wait 0.8; picture j
        """)]
    static void Earned()
    {
        Scene.Container.Resolve<IEconomyInitializeHelper>().ActivateEconomy();

        var earned = new GameRewardControllerData();
        // The pending reward is saved before the classic game opens, because opening the game is
        // what pays it out.
        earned.PendingGameModeRewards[GameLogic.GameMode.Classic] = EconomyManager.RewardPlace.ClassicAllTimeHighScore;
        SimpleStorage.Instance.Save("GameRewardControllerData", earned);

        RunningGame.OpenClassic();
    }

    /// <summary>
    /// The support team gives coins while the player is in the lobby, and again while they read the first message.
    /// </summary>
    [Demo("economy/gift", Script = """
        wait 1.9; picture before; wait 0.2; picture a; wait 0.1; picture b
        wait 0.1; picture c; wait 0.7; picture; wait 1.5; click Action
        wait 1; picture second; click Action; wait 1; picture after
        """)]
    static async Task Give()
    {
        Scene.Container.Resolve<IEconomyInitializeHelper>().ActivateEconomy();
        // Each gift comes after its own wait of two seconds. The amount is divided by the number
        // of the gift, so the first brings 1500 coins and the second 750.
        for (var gift = 1; gift <= 2; gift++)
        {
            await Time.Delay(2000);
            SDK.Rewards.AddReward(new()
            {
                Id = gift,
                Source = "manual_reward",
                Reward = new() { RewardType = Reward.TypeCoins, Quantity = 1500 / gift },
            });
        }
    }

    /// <summary>The shop at the weekend, when some packs are better than usual.</summary>
    [Demo("economy/sale", Script = "wait 2; picture")]
    static void Sale()
    {
        while (Time.Utc.DayOfWeek != DayOfWeek.Saturday) Time.WallOffset += TimeSpan.FromDays(1);
        // By now the loop has moved the clock forward by whole days, at most six, so the time of
        // day is kept. On a Saturday it moves nothing.
        Scene.Container.Resolve<ZorvaneShopManager>().OpenShopPopup("Gallery");
    }

    /// <summary>Coins fly to a target that follows the wallet.</summary>
    [Demo("economy/attractor", Script = """
        wait 0.15; picture; wait 0.15; picture a; wait 0.15; picture b; wait 0.5; picture end
        """)]
    static void Attract()
    {
        // The anchor has no size, so its rectangle is a single point in the middle until the
        // attractor component moves it.
        var anchor = Look.Box("Anchor").Size(0, 0).Pin(Align.Center).Add(out NoWalletAttractor _);
        var coins = Look.Sparks(20).Pin(Align.Center)
            .Get(out ParticleSystem system)
            .Add(out ParticleAttractor attractor);

        system.Sheet.Sprite = Look.Tiles.Coin;
        system.StartSize = 72;
        system.StartLifetime = 1.5f;
        system.SizeOverLife = null;
        system.AlphaOverLife = null;

        // The attractor needs both the particle system and the target, so they are set before the
        // system plays at the end of the method.
        attractor.Emitter = system;
        attractor.Target = anchor.Rectangle;
        attractor.MaxSpeed = 9;

        ScreenManager.Instance!.Object.With(anchor, coins);
        Wallet.ShowWallet(caller);
        system.Play();
    }

    /// <summary>The wallet while coins are spent and earned.</summary>
    [Demo("economy/wallet", Script = """
        wait 2; picture before; wait 0.15; picture comes
        wait 0.5; picture; wait 0.5; picture pays; wait 0.35; picture paid
        wait 0.75; picture earns; wait 0.4; picture earned
        wait 0.5; picture coin; wait 0.6; picture leaves; wait 0.5; picture gone
        """)]
    static async Task Show()
    {
        Scene.Container.Resolve<IEconomyInitializeHelper>().ActivateEconomy();
        await Time.Delay(2000);
        Wallet.ChangePlusIconVisibility(true);
        await Wallet.ShowWalletAsync(caller);
        await Time.Delay(500);

        // The economy and the wallet's display are told separately. The amount here and the one in
        // the next call must therefore agree: 100 coins go out and 100 are subtracted on screen.
        Economy.UseReward(new CoinsData(100), new(ScreenNames.GameEndScreen, "purchase"));
        await Wallet.SetPriceDisplayed(100, ViewType.Subtract, animate: true, incremental: false);

        // The same pairing holds for the income: 1500 coins are stored, then 1500 are added to the
        // display, this time counted up in steps and not animated.
        Economy.StoreReward(new CoinsData(1500), "purchase");
        await Wallet.SetPriceDisplayed(1500, ViewType.Add, animate: false, incremental: true);
        await Time.Delay(200);

        Wallet.CollectCoinsAnimation();
        await Time.Delay(600);
        // Hiding takes the same `caller` that showed the wallet.
        await Wallet.HideWalletAsync(caller);
    }
}
