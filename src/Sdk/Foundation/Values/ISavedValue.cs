/// <summary>A typed value that can be saved.</summary>
public interface ISavedValue<T> : IValueObserved
{
    T? Value { get; }

    /// <summary>Replaces the value and saves it. Returns false if it is not saved yet, but a moment later.</summary>
    bool SetValue(T? newValue);

    /// <summary>
    /// Saves the new value or, if it is null, the current one, which callers may have edited in place.
    /// </summary>
    void Save(T? newValue = default);
}

/// <summary>Edits a saved record in place and saves it.</summary>
public static class CachedValueObservedStatic
{
    public static void ChangeValue<T>(this ISavedValue<T> saved, Action<T> change) where T : class
    {
        change(saved.Value!);
        saved.Save();
    }
}
