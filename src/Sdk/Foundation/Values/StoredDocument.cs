/// <summary>
/// The document in the lifetime storage that backs a saved value. While it is out of reach, the value uses its default and nothing is
/// saved; as soon as the document can be read, it replaces the value.
/// </summary>
sealed class StoredDocument<T>(string key)
{
    /// <summary>Null before the first access.</summary>
    DocumentState? state;

    /// <summary>Reads the document unless this has already succeeded. Returns true if the value has to be replaced by it.</summary>
    public bool TryLoad(out T? document)
    {
        document = default;
        if (state is not (null or DocumentState.OutOfReach)) return false;
        state = SimpleStorage.Instance.Read(key, out document);
        return state == DocumentState.Intact && document is not null;
    }

    /// <summary>Saves and returns the value. If a document that was out of reach can now be read, returns that instead of saving.</summary>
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
