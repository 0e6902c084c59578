/// <summary>
/// A value and the document in <see cref="SimpleStorage"/> that contains it. If the document cannot be read at first,
/// for example because another program has locked it, the initial value takes its place until it can. A damaged
/// document is treated as missing.
/// </summary>
sealed class StoredDocument<T>(string key, T? initialValue)
{
    T? value = initialValue;

    /// <summary>Null before the first access.</summary>
    DocumentState? state;

    public T? Value
    {
        get
        {
            TryLoad();
            return value;
        }
    }

    /// <summary>Reads the document if this is still necessary. Returns whether it has replaced the value.</summary>
    public bool TryLoad()
    {
        if (state is not (null or DocumentState.OutOfReach)) return false;

        state = SimpleStorage.Instance.Read(key, out T? stored);
        var isLoaded = state == DocumentState.Intact && stored is not null;
        if (isLoaded) value = stored;
        return isLoaded;
    }

    /// <summary>Replaces the value and saves it, or saves the current one after it has been edited.</summary>
    public void Save(T? newValue)
    {
        // An edited initial value must not overwrite a document that could not be read yet. A new value, however, is
        // meant to replace that document.
        var isCurrentValue = EqualityComparer<T>.Default.Equals(newValue, value);
        if (isCurrentValue && state == DocumentState.OutOfReach) TryLoad();
        else
        {
            state = DocumentState.Intact;
            value = newValue;
        }

        if (state != DocumentState.OutOfReach) SimpleStorage.Instance.Save(key, value);
    }
}
