using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Lets coins burst out of a pack and fly to the balance, which counts them when they are booked.</summary>
public sealed class ShopCoinReward : Component
{
    const int Coins = 14;
    const float Scattering = 0.3f, Flight = 0.45f, Apart = 0.03f, Radius = 0.9f, CountSeconds = 0.5f;

    /// <summary>Above everything on the screen.</summary>
    public SceneObject air = null!;
    public Rectangle target = null!;
    public TextLabel? balanceText;

    EconomyManager? economy;
    float shown;

    public void ShowBalance(EconomyManager economy)
    {
        this.economy = economy;
        Write(economy.GetItemAmount<CoinsData>());
        economy.OnChangeObserved += Count;
    }

    protected override void OnDestroyed()
    {
        if (economy is not null) economy.OnChangeObserved -= Count;
    }

    /// <summary>Ends when the first coins arrive.</summary>
    public async Task PlayRewardAnimation(Vector3 spawnPosition)
    {
        for (var i = 0; i < Coins; i++) Fly(spawnPosition, i);
        await Time.Delay((int)(1000 * (Scattering + Flight)));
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
            Tweens.MoveWorld(r, target.WorldMiddle, Flight).Delay(index * Apart).Ease(Ease.InQuad).OnComplete(() => Land(coin));
        });
    }

    void Land(SceneObject coin)
    {
        coin.Destroy();
        Assets.Sounds.Landing.Play();
        Tweens.Scale(target, 1, 0.15f).From(1.25f);
    }

    void Count()
    {
        var balance = economy!.GetItemAmount<CoinsData>();
        if (balance != (long)shown) Tweens.Value(this, () => shown, Write, balance, CountSeconds);
    }

    void Write(float coins)
    {
        shown = coins;
        balanceText!.Text = MathF.Round(coins).ToString("N0", Localization.Current.Culture);
    }
}
