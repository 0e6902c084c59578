/// <summary>
/// What a saved value has of its document in the lifetime store. While that is out of reach the value goes on with its default, and
/// nothing is written; the document takes the value's place as soon as it can be read.
/// </summary>
sealed class StoredDocument<T>(string key)
{
    /// <summary>Null until somebody asks.</summary>
    DocumentState? state;

    /// <summary>Reads the document until it is known; true when the value has to become what was read.</summary>
    public bool TryTake(out T? document)
    {
        document = default;
        if (state is not (null or DocumentState.OutOfReach)) return false;
        state = SimpleStorage.Instance.Read(key, out document);
        return state == DocumentState.Whole && document is not null;
    }

    /// <summary>Saves the value and returns it, or else the document that could not be read before, which counts for more.</summary>
    public T? Save(T? value)
    {
        if (state == DocumentState.OutOfReach)
        {
            if (TryTake(out var document)) return document;
            if (state == DocumentState.OutOfReach) return value;
        }
        state = DocumentState.Whole;
        SimpleStorage.Instance.Save(key, value);
        return value;
    }
}
