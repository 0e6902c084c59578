namespace Zorvane.Scripts.Managers.Currency;

/// <summary>Shows how much the player has of one kind, without what is still to be collected.</summary>
public abstract class BaseEconomyItemNotificationDisplayer<T> : BaseValueNotificationDisplayer where T : class, IReward
{
    /// <summary>Tells that there is no more to be shown.</summary>
    public UIStateBool maxValueState = [];

    LazyInject<EconomyManager> economy = null!;

    protected EconomyManager Economy => economy.Value!;
    protected virtual int MaxValue => int.MaxValue;

    /// <summary>Screens come without their purse when there is no economy.</summary>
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

/// <summary>Shows how many tokens an animation has given to the player so far; empty for 0.</summary>
public class TokensAwardOnScreenDisplayer : BaseEconomyItemNotificationDisplayer<RotatePowerUpData>
{
    int value;

    /// <param name="isBelowMax">False when there is no room for more.</param>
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

/// <summary>Shows the same number with a plus sign, as an addition to what the player has.</summary>
public sealed class TokensAddedOnScreenDisplayer : TokensAwardOnScreenDisplayer
{
    protected override string GetValueFormatted(int value) => value == 0 ? "" : $"+{base.GetValueFormatted(value)}";
}
