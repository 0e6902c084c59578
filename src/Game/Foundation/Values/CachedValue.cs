/// <summary>A value in the lifetime store that is written as it is set.</summary>
public class CachedValue<T>
{
    T? value;

    public CachedValue(T defaultValue, string suffix)
    {
        KeySuffixProp = suffix;
        value = SimpleStorage.Instance.Load(Key, defaultValue);
    }

    public string KeySuffixProp { get; }

    /// <summary>The suffix and the full name of the value's type.</summary>
    public virtual string Key => $"{KeySuffixProp}_{typeof(T).FullName!.ToLowerInvariant().Replace('.', '_').Replace('+', '_')}";

    public T? Value
    {
        get => value;
        set
        {
            this.value = value;
            SaveValue();
        }
    }

    public void SaveValue() => SimpleStorage.Instance.SaveSoon(Key, value);
}
