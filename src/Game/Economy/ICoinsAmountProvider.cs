namespace Zorvane.Scripts.Managers.Economy;

/// <summary>The coins that the player has, without those that are still to be collected.</summary>
public interface ICoinsAmountProvider : IValueObserved
{
    long Value { get; }
}

public sealed class CoinsAmountProvider(EconomyManager economy) : ICoinsAmountProvider
{
    public event Action? OnChangeObserved
    {
        add => economy.OnChangeObserved += value;
        remove => economy.OnChangeObserved -= value;
    }

    public long Value => economy.GetItemAmount<CoinsData>();
}
