/// <summary>A value that is kept in <see cref="SimpleStorage"/>.</summary>
public class CachedValue<T>
{
    readonly StoredDocument<T> document;

    public CachedValue(T defaultValue, string suffix)
    {
        KeySuffixProp = suffix;
        document = new(Key, defaultValue);
    }

    public string KeySuffixProp { get; }

    /// <summary>The suffix followed by the full name of the value's type.</summary>
    public virtual string Key
    {
        get
        {
            var typeName = typeof(T).FullName!.ToLowerInvariant().Replace('.', '_').Replace('+', '_');
            return $"{KeySuffixProp}_{typeName}";
        }
    }

    public T? Value
    {
        get => document.Value;
        set => document.Save(value);
    }

    public void SaveValue() => Value = Value;
}
