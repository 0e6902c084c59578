/// <summary>
/// The document in the lifetime storage that backs a saved value. While the document is temporarily unreadable, the value exists only in
/// memory. As soon as the document can be read, it replaces that value. A damaged document is treated as missing.
/// </summary>
sealed class StoredDocument<T>(string key)
{
    /// <summary>Null before the first access.</summary>
    DocumentState? state;

    /// <summary>Reads the document unless this has already been done. Returns true if it has to replace the caller's value.</summary>
    public bool TryLoad(out T? document)
    {
        document = default;
        if (state is not (null or DocumentState.OutOfReach)) return false;
        state = SimpleStorage.Instance.Read(key, out document);
        return state == DocumentState.Intact && document is not null;
    }

    /// <summary>
    /// Saves and returns the value. If the document was unreadable before and can now be read, returns its content instead, without saving.
    /// </summary>
    public T? Save(T? value)
    {
        if (state == DocumentState.OutOfReach)
        {
            if (TryLoad(out var document)) return document;
            if (state == DocumentState.OutOfReach) return value;
        }
        state = DocumentState.Intact;
        SimpleStorage.Instance.Save(key, value);
        return value;
    }
}
