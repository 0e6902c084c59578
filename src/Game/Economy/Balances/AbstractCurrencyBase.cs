/// <summary>
/// An amount of something that the player owns. What he sees may lag behind what is stored, until an animation has shown him the change.
/// </summary>
public abstract class AbstractCurrencyBase
{
    /// <summary>What the player still sees while another balance is stored.</summary>
    int? presetPrevBallance;

    /// <summary>The balance that is shown to the player has changed.</summary>
    public event Action? onBalanceChanged;
    /// <summary>The balance that is shown has grown, by this amount.</summary>
    public event Action<int>? onBalanceIncreased;

    /// <summary>The balance of a player who has never had any.</summary>
    public virtual int DefaultBalance => 0;

    /// <summary>What is stored. Whoever sets it lets the player see it.</summary>
    public int Balance
    {
        get => Getter();
        set
        {
            var seen = BallanceWithPreset;
            if (value != Getter()) Setter(value);
            presetPrevBallance = null;
            if (value == seen) return;
            onBalanceChanged.SafeInvoke();
            if (value > seen) onBalanceIncreased.SafeInvoke(value - seen);
        }
    }

    /// <summary>What the player sees. Set while he sees an earlier balance, the new one is stored and waits as well.</summary>
    public int BallanceWithPreset
    {
        get => presetPrevBallance ?? Getter();
        set => Change(value, asPreset: presetPrevBallance is not null);
    }

    /// <summary>Stores a balance, of which the player sees nothing until <see cref="ApplyPreset"/>.</summary>
    public int PushPreset(int balance)
    {
        presetPrevBallance = BallanceWithPreset;
        Setter(balance);
        return balance;
    }

    /// <summary>Forgets what the player saw, and tells nobody.</summary>
    public void ClearPreset() => presetPrevBallance = null;

    /// <summary>Shows the player the balance that is stored. False when he sees it already.</summary>
    public bool ApplyPreset()
    {
        if (presetPrevBallance is null) return false;
        Balance = Getter();
        return true;
    }

    public int GetBalance() => Getter();
    public void Save(int balance) => Setter(balance);

    /// <param name="asPreset">The player is to see it later.</param>
    public int SetBalance(int balance, bool asPreset = false) => Change(balance, asPreset);

    /// <inheritdoc cref="SetBalance"/>
    public int CreditBalance(int amount, bool asPreset = false) => Change(Getter() + amount, asPreset);

    /// <summary>False when there is not enough.</summary>
    /// <inheritdoc cref="SetBalance"/>
    public bool DebitBalance(int amount, bool asPreset = false)
    {
        if (Getter() < amount) return false;
        Change(Getter() - amount, asPreset);
        return true;
    }

    protected abstract int Getter();
    protected abstract void Setter(int balance);

    int Change(int balance, bool asPreset) => asPreset ? PushPreset(balance) : Balance = balance;
}
