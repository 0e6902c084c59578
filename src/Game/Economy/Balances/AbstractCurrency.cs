/// <summary>A currency with a single balance that is shared by the whole game.</summary>
/// <typeparam name="T">The type of the currency itself.</typeparam>
public abstract class AbstractCurrency<T> : AbstractCurrencyBase where T : AbstractCurrency<T>, new()
{
    public static T Instance => SingletonLazyCreator<T>.Instance;
}

/// <summary>A currency whose balance is stored in the preferences.</summary>
/// <inheritdoc/>
public abstract class AbstractPrefsCurrency<T> : AbstractCurrency<T> where T : AbstractPrefsCurrency<T>, new()
{
    PrefsValue<int> Saved => field ??= new(PrefsKey, DefaultBalance);

    protected abstract string PrefsKey { get; }

    protected sealed override int Getter() => Saved.Value;
    protected sealed override void Setter(int balance) => Saved.Value = balance;
}
