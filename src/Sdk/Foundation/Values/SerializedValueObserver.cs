namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>A value of a template whose changes reach what the template wires to it.</summary>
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
