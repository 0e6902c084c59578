/*
 * Forwards reads and change subscriptions straight to the economy manager, so no balance is cached
 * here and a handler must be removed to stop its calls.
 */
namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Provides the player's coin balance, excluding pending rewards.</summary>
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
