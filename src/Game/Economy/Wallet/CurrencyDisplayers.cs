using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Managers.Currency;

/// <summary>Shows how much the player has of one kind, without what is still to be collected.</summary>
public abstract class BaseEconomyItemNotificationDisplayer<T> : BaseValueNotificationDisplayer where T : class, IReward
{
    protected EconomyManager Economy { get; private set; } = null!;

    [Inject]
    void Construct(EconomyManager economy) => Economy = economy;

    protected override IValueObserved GetSubscribingValueObserved() => Economy.InventoryValueObserver;

    protected override int Getter() => (int)Math.Clamp(Economy.GetItemAmount<T>(), int.MinValue, int.MaxValue);
}

/// <summary>The player's coins.</summary>
public sealed class CoinsCurrencyDisplayer : BaseEconomyItemNotificationDisplayer<CoinsData>
{
    /// <summary>A coin and a number that counts.</summary>
    public static SceneObject BuildPurse()
    {
        var purse = Pill(Tiles.Coin, "0", "Purse").Counting().Get(out CorvantisValueLabel number).Add(out CoinsCurrencyDisplayer coins);
        (coins.valueLabel, number.duration) = (number, 0.5f);
        return purse;
    }
}

/// <summary>The tokens for turning figures that are left to the player in this game.</summary>
public sealed class RotateCurrencyDisplayer : BaseEconomyItemNotificationDisplayer<RotatePowerUpData>
{
    int usedRotates;

    public event Action? OnChangeRotatesCount;

    /// <summary>Tokens that lie on figures and are not spent yet.</summary>
    public void SetUsedRotates(int count)
    {
        usedRotates = count;
        UpdateDisplayedValue(animate: true);
        OnChangeRotatesCount?.Invoke();
    }

    protected override int Getter() => base.Getter() - usedRotates;
}
