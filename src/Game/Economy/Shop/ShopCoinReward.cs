using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Makes coins burst out and fly into the wallet, even if the screen closes in the meantime.</summary>
public sealed class ShopCoinReward : Component
{
    const float Scattering = 0.3f;
    const float Flight = 0.45f;
    const float Interval = 0.03f;

    /// <summary>If the coins fly for at least this many seconds, <see cref="rewardCloseDelay"/> is skipped.</summary>
    const float LongestFlight = 10;

    /// <summary>The time from the burst until the first coin arrives, in seconds.</summary>
    public const float ArrivalSeconds = Scattering + Flight;

    /// <summary>The maximum number of flying coins, regardless of how many the player receives.</summary>
    public int maxCoins = 14;
    public float coinSize = 72;
    /// <summary>How far the coins scatter, in world units.</summary>
    public float radius = 0.9f;
    /// <summary>
    /// How long to wait after the wallet has shown the amount, in seconds. The longer the coins fly, the more it is
    /// shortened.
    /// </summary>
    public float rewardCloseDelay = 0.1f;

    LazyInject<IWalletDisplayer> lazyWallet = null!;

    IWalletDisplayer Wallet => lazyWallet.Value!;

    [Inject]
    void Construct(LazyInject<IWalletDisplayer> wallet) => lazyWallet = wallet;

    /// <summary>Plays the animation while the wallet shows the amount.</summary>
    public async Task PlayRewardAnimation(
        Vector3 spawnPosition, IReward reward, PlayOnPriceNotificationDisplayer.ViewType viewType)
    {
        var count = (int)Math.Clamp(reward.Amount, 1, maxCoins);
        for (var i = 0; i < count; i++) Fly(spawnPosition, i, count);
        PlayCoinSparkleMoveSound();

        var amount = (int)Math.Min(reward.Amount, int.MaxValue);
        await Wallet.SetPriceDisplayed(amount, viewType, animate: false, incremental: true);

        var flight = ArrivalSeconds + (count - 1) * Interval;
        var delayFactor = Math.Clamp((LongestFlight - flight) / 10.1f, 0, 1);
        await Time.Delay((int)MathF.Ceiling(rewardCloseDelay * delayFactor * 1000));
    }

    public void PlayCoinSparkleMoveSound() => Sounds.Coins.Play();

    /// <summary>Makes a coin scatter, then fly into the wallet.</summary>
    void Fly(Vector3 from, int index, int count)
    {
        var coin = Look.Art(Look.Tiles.Coin, "Flying").Size(coinSize, coinSize);
        Wallet.FlyTarget.GetInParents<WalletView>()!.Object.With(coin);
        coin.Rectangle.WorldPosition = from;

        var (sin, cos) = MathF.SinCos(index * 2.4f);   // the golden angle spreads them evenly
        var reach = radius * MathF.Sqrt((index + 1f) / count);
        var scattered = from + new Vector3(cos * reach, sin * reach, 0);
        Tweens.Scale(coin.Rectangle, 1, Scattering).From(0.4f);
        Tweens.MoveWorld(coin.Rectangle, scattered, Scattering)
            .OnComplete(() => FlyToWallet(coin, delay: index * Interval));
    }

    void FlyToWallet(SceneObject coin, float delay)
    {
        var target = Wallet.FlyTarget.Rectangle.WorldCenter;
        Tweens.Scale(coin.Rectangle, 0.7f, Flight).Delay(delay).Ease(Ease.InQuad);
        Tweens.MoveWorld(coin.Rectangle, target, Flight).Delay(delay).Ease(Ease.InQuad).OnComplete(() =>
        {
            coin.Destroy();
            Wallet.CollectCoinsAnimation();
        });
    }
}
