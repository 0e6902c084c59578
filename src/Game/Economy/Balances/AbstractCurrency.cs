/// <summary>A balance that all parts of the game share.</summary>
/// <typeparam name="T">The currency itself.</typeparam>
public abstract class AbstractCurrency<T> : AbstractCurrencyBase where T : AbstractCurrency<T>, new()
{
    public static T Instance => SingletonLazyCreator<T>.Instance;
}

/// <summary>A shared balance that is kept in the preferences.</summary>
/// <inheritdoc/>
public abstract class AbstractPrefsCurrency<T> : AbstractCurrency<T> where T : AbstractPrefsCurrency<T>, new()
{
    PrefsValue<int> Saved => field ??= new(PrefsKey, DefaultBalance);

    protected abstract string PrefsKey { get; }

    protected sealed override int Getter() => Saved.Value;
    protected sealed override void Setter(int balance) => Saved.Value = balance;
}
