namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>A value for use in templates. When it changes, it notifies the listeners that the template has wired to it.</summary>
public sealed class SerializedValueObserver<T>
{
    public readonly WiredEvent<T> onValueChanged = new();
    public T value = default!;

    public T Value
    {
        get => value;
        set
        {
            if (EqualityComparer<T>.Default.Equals(this.value, value)) return;
            this.value = value;
            onValueChanged.Invoke(value);
        }
    }
}
