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

    /// <summary>
    /// Saves a new value, or the current one after it was edited in place. While the document cannot be read, edits of
    /// the initial value are dropped, because they must not overwrite the document. A new value does replace it.
    /// </summary>
    public void Save(T? newValue)
    {
        var isCurrentValue = EqualityComparer<T>.Default.Equals(newValue, value);
        var isStandIn = isCurrentValue && state == DocumentState.OutOfReach;
        if (isStandIn)
        {
            TryLoad();   // if this succeeds, the document replaces the stand-in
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
