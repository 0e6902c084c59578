/// <summary>
/// An observable object in <see cref="SimpleStorage"/>. Saving it also notifies listeners of changes made in place.
/// </summary>
public class CachedValueObserved<T> : ValueObserved<T>, ISavedValue<T> where T : class
{
    readonly StoredDocument<T> document;
    int savedValueHash;

    public CachedValueObserved(T defaultValue, string suffix) : base(defaultValue)
    {
        Suffix = suffix;
        document = new(Key, defaultValue);
        LoadStored();
    }

    protected string Suffix { get; }

    /// <summary>
    /// Whether new objects are edited copies of the current one. These never replace a document that cannot be read.
    /// </summary>
    protected virtual bool SavesEditedCopies => false;

    /// <summary>The suffix followed by the short name of the object's type.</summary>
    public virtual string Key => $"{Suffix}_{typeof(T).Name}";

    public override T Value
    {
        get
        {
            LoadStored();
            return base.Value;
        }
        set => base.Value = value;
    }

    /// <summary>Does the same as <see cref="Save"/>: if the new value is null, the current one is kept.</summary>
    public virtual bool SetValue(T? newValue)
    {
        Save(newValue);
        return true;
    }

    public virtual void Save(T? newValue = null)
    {
        document.Save(newValue ?? Value, SavesEditedCopies);
        var savedValue = document.Value!;
        var hash = HashOf(savedValue);
        InternalSetValue(savedValue, force: hash != savedValueHash);
        savedValueHash = hash;
    }

    void LoadStored()
    {
        if (!document.TryLoad()) return;

        var stored = document.Value!;
        savedValueHash = HashOf(stored);
        base.Value = stored;
    }

    static int HashOf(T value) => JSON.Serialize(value).GetHashCode();
}
