namespace Zorvane.Scripts.Managers.Economy;

/// <summary>The coins that the player has, without those that are still to be collected.</summary>
public interface ICoinsAmountProvider : IValueObserved
{
    long Value { get; }
}

/// <summary>Stands in for the count of the coins, which never changes yet.</summary>
public sealed class CoinsAmountProvider(EconomyManager economy) : ICoinsAmountProvider
{
    public event Action? OnChangeObserved { add { } remove { } }
    public long Value => economy.Coins;
}
