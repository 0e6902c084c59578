using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Lets coins burst out of something and fly into the wallet. They go on when the screen that sent them has closed.</summary>
public sealed class ShopCoinReward : Component
{
    const float Scattering = 0.3f, Flight = 0.45f, Apart = 0.03f;
    /// <summary>Nobody waits any more after so many seconds of flight.</summary>
    const float LongestFlight = 10;

    /// <summary>From the burst until the first coin is there.</summary>
    public const float ArrivalSeconds = Scattering + Flight;

    /// <summary>How many fly at most, however many the player gets.</summary>
    public int coins = 14;
    public float coinSize = 72;
    /// <summary>How far they scatter, in the world.</summary>
    public float radius = 0.9f;
    /// <summary>In seconds, after the wallet has told how many come. The longer they fly, the less of it is waited.</summary>
    public float rewardCloseDelay = 0.1f;

    LazyInject<IWalletDisplayer> lazyWallet = null!;

    IWalletDisplayer Wallet => lazyWallet.Value!;

    [Inject]
    void Construct(LazyInject<IWalletDisplayer> wallet) => lazyWallet = wallet;

    /// <summary>The wallet tells how many there are.</summary>
    public async Task PlayRewardAnimation(Vector3 spawnPosition, IReward reward, PlayOnPriceNotificationDisplayer.ViewType viewType)
    {
        var flying = (int)Math.Clamp(reward.Amount, 1, coins);
        for (var i = 0; i < flying; i++) Fly(spawnPosition, i, flying);
        PlayCoinSparkleMoveSound();
        await Wallet.SetPriceDisplayed((int)Math.Min(reward.Amount, int.MaxValue), viewType, animate: false, incremental: true);
        var flight = ArrivalSeconds + (flying - 1) * Apart;
        await Time.Delay((int)MathF.Ceiling(rewardCloseDelay * Math.Clamp((LongestFlight - flight) / 10.1f, 0, 1) * 1000));
    }

    public void PlayCoinSparkleMoveSound() => Sounds.Coins.Play();

    void Fly(Vector3 from, int index, int count)
    {
        var coin = Look.Art(Look.Tiles.Coin, "Flying").Size(coinSize, coinSize);
        Wallet.FlyTarget.GetInParents<WalletView>()!.Object.With(coin);
        var r = coin.Rectangle;
        r.WorldPosition = from;
        var (sin, cos) = MathF.SinCos(index * 2.4f);   // the golden angle spreads them evenly
        var reach = radius * MathF.Sqrt((index + 1f) / count);
        Tweens.Scale(r, 1, Scattering).From(0.4f);
        Tweens.MoveWorld(r, from + new Vector3(cos * reach, sin * reach, 0), Scattering).OnComplete(() =>
        {
            Tweens.Scale(r, 0.7f, Flight).Delay(index * Apart).Ease(Ease.InQuad);
            Tweens.MoveWorld(r, Wallet.FlyTarget.Rectangle.WorldMiddle, Flight).Delay(index * Apart).Ease(Ease.InQuad).OnComplete(() =>
            {
                coin.Destroy();
                Wallet.CollectCoinsAnimation();
            });
        });
    }
}
