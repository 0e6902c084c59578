/// <summary>A typed value that outlives the program, wherever it is kept.</summary>
public interface ISavedValue<T> : IValueObserved
{
    T? Value { get; }

    /// <summary>Stores the value and keeps it.</summary>
    bool SetValue(T? newValue);

    /// <summary>Keeps the value; with nothing given the current one, which callers change in place.</summary>
    void Save(T? newValue = default);
}

/// <summary>Changes a saved record in place and keeps it.</summary>
public static class CachedValueObservedStatic
{
    public static void ChangeValue<T>(this ISavedValue<T> saved, Action<T> change) where T : class
    {
        change(saved.Value!);
        saved.Save();
    }
}
