/// <summary>
/// The document in <see cref="SimpleStorage"/> that backs a saved value. If reading the document fails temporarily, the
/// value exists only in memory. Once the document can be read again, it replaces that value. A damaged document is
/// treated as missing.
/// </summary>
sealed class StoredDocument<T>(string key)
{
    /// <summary>Null before the first access.</summary>
    DocumentState? state;

    /// <summary>
    /// Reads the document if this is still necessary. Returns true if it has to replace the caller's value.
    /// </summary>
    public bool TryLoad(out T? document)
    {
        document = default;
        if (state is not (null or DocumentState.OutOfReach)) return false;

        state = SimpleStorage.Instance.Read(key, out document);
        return state == DocumentState.Intact && document is not null;
    }

    /// <summary>
    /// Saves and returns the value. If the document was unreadable before, reads it again: if this succeeds, returns
    /// its content instead; if it is still unreadable, returns the value without saving it.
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
