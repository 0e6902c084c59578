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
    /// Saves a new value, or the current one after it was edited. While the document cannot be read, edits of the
    /// initial value are not saved, because they must not overwrite the document. A new value does replace it.
    /// </summary>
    /// <param name="isEditedCopy">Whether the value is an edited copy of the current one instead of a new value.</param>
    public void Save(T? newValue, bool isEditedCopy = false)
    {
        var isEdit = isEditedCopy || EqualityComparer<T>.Default.Equals(newValue, value);
        value = newValue;

        var isStandIn = isEdit && state == DocumentState.OutOfReach;
        if (isStandIn)
        {
            TryLoad();   // if this succeeds, the document replaces the stand-in
            if (state == DocumentState.OutOfReach) return;
        }

        state = DocumentState.Intact;
        SimpleStorage.Instance.Save(key, value);
    }
}
