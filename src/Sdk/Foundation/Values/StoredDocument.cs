/// <summary>
/// A value that is saved as a document in <see cref="SimpleStorage"/>. It is the initial value until the document has
/// been read, which has to wait while another program locks the file. A damaged document is treated as missing.
/// </summary>
sealed class StoredDocument<T>(string key, T? initialValue)
{
    T? value = initialValue;

    /// <summary>The result of the last attempt to read the document; null before the first one.</summary>
    DocumentState? state;

    public T? Value
    {
        get
        {
            TryLoad();
            return value;
        }
    }

    /// <summary>
    /// Reads the document, unless an earlier attempt has already settled its state. Returns whether the value has been
    /// replaced with the document's.
    /// </summary>
    public bool TryLoad()
    {
        var mustRead = state is null or DocumentState.OutOfReach;
        if (!mustRead) return false;

        state = SimpleStorage.Instance.Read(key, out T? stored);
        var isLoaded = state == DocumentState.Intact && stored is not null;
        if (isLoaded) value = stored;
        return isLoaded;
    }

    /// <summary>Replaces the value and saves it. Callers may also pass the current value, after editing it.</summary>
    public void Save(T? newValue)
    {
        var isCurrentValue = EqualityComparer<T>.Default.Equals(newValue, value);
        if (isCurrentValue && state == DocumentState.OutOfReach)
        {
            // The document may contain progress, but this is only the initial value. Try to read the document again,
            // and do not overwrite it as long as that fails.
            TryLoad();
            if (state == DocumentState.OutOfReach) return;
        }
        else
        {
            state = DocumentState.Intact;
            value = newValue;
        }
        SimpleStorage.Instance.Save(key, value);
    }
}
