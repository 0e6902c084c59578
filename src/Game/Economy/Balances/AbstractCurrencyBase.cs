/// <summary>The player's balance in a currency. The displayed balance can lag behind the stored one.</summary>
public abstract class AbstractCurrencyBase
{
    /// <summary>
    /// The displayed balance while a change to the stored one has not been displayed yet, otherwise null.
    /// </summary>
    int? outdatedBalance;

    /// <summary>
    /// Raised when the displayed balance has changed, except by <see cref="ClearPreset"/> or <see cref="Save"/>.
    /// </summary>
    public event Action? onBalanceChanged;

    /// <summary>
    /// Raised after <see cref="onBalanceChanged"/> if the displayed balance has increased. Passes the difference.
    /// </summary>
    public event Action<int>? onBalanceIncreased;

    /// <summary>The balance of a new player.</summary>
    public virtual int DefaultBalance => 0;

    /// <summary>The stored balance. Setting it also updates the displayed one.</summary>
    public int Balance
    {
        get => Getter();
        set
        {
            var previouslyDisplayed = BallanceWithPreset;
            if (value != Getter()) Setter(value);
            outdatedBalance = null;
            if (value == previouslyDisplayed) return;

            onBalanceChanged.SafeInvoke();
            if (value > previouslyDisplayed) onBalanceIncreased.SafeInvoke(value - previouslyDisplayed);
        }
    }

    /// <summary>
    /// The displayed balance. Setting it also changes the stored one. If the display already lags behind, only the
    /// stored balance changes for now.
    /// </summary>
    public int BallanceWithPreset
    {
        get => outdatedBalance ?? Getter();
        set => SetBalance(value, asPreset: outdatedBalance is not null);
    }

    /// <summary>
    /// Stores a balance without changing the displayed one. <see cref="ApplyPreset"/> displays it later.
    /// </summary>
    public int PushPreset(int balance)
    {
        outdatedBalance = BallanceWithPreset;
        Setter(balance);
        return balance;
    }

    /// <summary>Resets the displayed balance to the stored one without raising events.</summary>
    public void ClearPreset() => outdatedBalance = null;

    /// <summary>Displays the stored balance. Returns false if no balance was waiting to be displayed.</summary>
    public bool ApplyPreset()
    {
        if (outdatedBalance is null) return false;

        Balance = Getter();
        return true;
    }

    public int GetBalance() => Getter();
    public void Save(int balance) => Setter(balance);

    /// <param name="asPreset">Whether to store the balance now and display it later.</param>
    public int SetBalance(int balance, bool asPreset = false)
    {
        if (asPreset) return PushPreset(balance);

        Balance = balance;
        return balance;
    }

    /// <inheritdoc cref="SetBalance"/>
    public int CreditBalance(int amount, bool asPreset = false) => SetBalance(Getter() + amount, asPreset);

    /// <summary>Subtracts an amount from the balance. Returns false if the balance is too low.</summary>
    /// <inheritdoc cref="SetBalance"/>
    public bool DebitBalance(int amount, bool asPreset = false)
    {
        var balance = Getter();
        if (balance < amount) return false;

        SetBalance(balance - amount, asPreset);
        return true;
    }

    protected abstract int Getter();
    protected abstract void Setter(int balance);
}
