namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>A value whose change event can be wired in a template.</summary>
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
