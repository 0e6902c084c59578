using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Lets coins burst out of a pack and fly into the wallet.</summary>
public sealed class ShopCoinReward : Component
{
    const int Coins = 14;
    const float Scattering = 0.3f, Flight = 0.45f, Apart = 0.03f, Radius = 0.9f;

    /// <summary>Above everything on the screen.</summary>
    public SceneObject air = null!;

    IWalletDisplayer wallet = null!;

    [Inject]
    void Construct(IWalletDisplayer wallet) => this.wallet = wallet;

    /// <summary>Ends when the wallet has told how many there are.</summary>
    public async Task PlayRewardAnimation(Vector3 spawnPosition, IReward reward, PlayOnPriceNotificationDisplayer.ViewType viewType)
    {
        for (var i = 0; i < Coins; i++) Fly(spawnPosition, i);
        await Time.Seconds(Scattering + Flight);
        await wallet.SetPriceDisplayed((int)Math.Min(reward.Amount, int.MaxValue), viewType, animate: false, incremental: true);
    }

    void Fly(Vector3 from, int index)
    {
        var coin = Look.Art(Look.Tiles.Coin, "Flying").Size(72, 72);
        air.With(coin);
        var r = coin.Rectangle;
        r.WorldPosition = from;
        var (sin, cos) = MathF.SinCos(index * 2.4f);   // the golden angle spreads them evenly
        var reach = Radius * MathF.Sqrt((index + 1f) / Coins);
        Tweens.Scale(r, 1, Scattering).From(0.4f);
        Tweens.MoveWorld(r, from + new Vector3(cos * reach, sin * reach, 0), Scattering).OnComplete(() =>
        {
            Tweens.Scale(r, 0.7f, Flight).Delay(index * Apart).Ease(Ease.InQuad);
            Tweens.MoveWorld(r, wallet.FlyTarget.Rectangle.WorldMiddle, Flight).Delay(index * Apart).Ease(Ease.InQuad).OnComplete(() =>
            {
                coin.Destroy();
                wallet.CollectCoinsAnimation();
            });
        });
    }
}
