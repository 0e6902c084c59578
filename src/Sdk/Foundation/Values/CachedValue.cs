/// <summary>A value that is kept in <see cref="SimpleStorage"/>.</summary>
public class CachedValue<T>
{
    readonly StoredDocument<T> document;
    T? value;

    public CachedValue(T defaultValue, string suffix)
    {
        KeySuffixProp = suffix;
        value = defaultValue;
        document = new(Key);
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
        get
        {
            if (document.TryLoad(out var stored)) value = stored;
            return value;
        }
        set => this.value = document.Save(value);
    }

    public void SaveValue() => Value = Value;
}
