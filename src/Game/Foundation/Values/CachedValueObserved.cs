using Newtonsoft.Json;

/// <summary>
/// An observable record in the lifetime store. Saving it tells its listeners when its text changed, also when it was edited in place.
/// </summary>
public class CachedValueObserved<T> : ValueObserved<T>, ISavedValue<T> where T : class
{
    int savedValueHash;

    public CachedValueObserved(T defaultValue, string suffix) : base(defaultValue)
    {
        Suffix = suffix;
        if (SimpleStorage.Instance.Load<T>(Key, null) is not { } loaded) return;
        savedValueHash = HashOf(loaded);
        base.Value = loaded;
    }

    protected string Suffix { get; }

    /// <summary>The suffix and the short name of the record's type.</summary>
    public virtual string Key => $"{Suffix}_{typeof(T).Name}";

    public virtual bool SetValue(T? newValue)
    {
        Save(newValue);
        return true;
    }

    public virtual void Save(T? newValue = null)
    {
        newValue ??= _value;
        var hash = HashOf(newValue);
        SimpleStorage.Instance.SaveSoon(Key, newValue);
        InternalSetValue(newValue, force: hash != savedValueHash);
        savedValueHash = hash;
    }

    static int HashOf(T value) => JsonConvert.SerializeObject(value).GetHashCode();
}
