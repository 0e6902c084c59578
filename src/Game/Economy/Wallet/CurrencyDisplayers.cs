namespace Zorvane.Scripts.Managers.Currency;

/// <summary>
/// Displays an amount of one type of item. By default, this is what the player owns, excluding pending rewards.
/// </summary>
public abstract class BaseEconomyItemNotificationDisplayer<T> : BaseValueNotificationDisplayer where T : class, IReward
{
    /// <summary>Indicates that the amount has reached <see cref="MaxValue"/>.</summary>
    public UIStateBool maxValueState = [];

    LazyInject<EconomyManager> economy = null!;

    protected EconomyManager Economy => economy.Value!;
    protected virtual int MaxValue => int.MaxValue;

    /// <summary>Resolves the economy lazily, so that screens open even if it cannot be created.</summary>
    [Inject]
    void Construct(LazyInject<EconomyManager> economy) => this.economy = economy;

    protected override IValueObserved GetSubscribingValueObserved() => Economy.InventoryValueObserver;

    protected override int Getter() => (int)Math.Clamp(Economy.GetItemAmount<T>(), int.MinValue, int.MaxValue);

    protected override void UpdateDisplayedValue(bool animate)
    {
        base.UpdateDisplayedValue(animate);
        maxValueState.SetState(Getter() >= MaxValue);
    }
}

/// <summary>Displays how many rotate tokens the player has left, excluding those on figures.</summary>
public sealed class RotateCurrencyDisplayer : BaseEconomyItemNotificationDisplayer<RotatePowerUpData>
{
    int usedRotates;

    public event Action? OnChangeRotatesCount;

    /// <summary>Sets the number of tokens that are placed on figures but not spent yet.</summary>
    public void SetUsedRotates(int count)
    {
        usedRotates = count;
        UpdateDisplayedValue(animate: true);
        OnChangeRotatesCount?.Invoke();
    }

    protected override int Getter() => base.Getter() - usedRotates;
}

/// <summary>Displays a number of awarded tokens, which the caller sets.</summary>
public class TokensAwardOnScreenDisplayer : BaseEconomyItemNotificationDisplayer<RotatePowerUpData>
{
    int value;

    /// <param name="isBelowMax">Returns whether more tokens can be added.</param>
    public void Set(int count, out bool isBelowMax)
    {
        isBelowMax = count < MaxValue;
        Set(count);
    }

    public void Set(int count)
    {
        value = Math.Clamp(count, 0, MaxValue);
        UpdateDisplayedValue(animate: true);
    }

    protected override int Getter() => value;
    protected override string GetValueFormatted(int value) => value == 0 ? "" : base.GetValueFormatted(value);
}

/// <summary>Displays the number of awarded tokens with a plus sign.</summary>
public sealed class TokensAddedOnScreenDisplayer : TokensAwardOnScreenDisplayer
{
    protected override string GetValueFormatted(int value) => value == 0 ? "" : $"+{base.GetValueFormatted(value)}";
}
