namespace Zorvane.Engine;

/// <summary>
/// Arguments that the caller passes instead of services. Each parameter takes the first unused one of a matching type.
/// </summary>
sealed class ExplicitArguments(params object[] values)
{
    public static readonly ExplicitArguments None = new();

    readonly bool[] taken = new bool[values.Length];

    public bool TryTake(Type type, out object? value)
    {
        for (var i = 0; i < values.Length; i++)
        {
            if (taken[i] || !type.IsInstanceOfType(values[i])) continue;

            taken[i] = true;
            value = values[i];
            return true;
        }
        value = null;
        return false;
    }

    public void RequireAllTaken(Type receiver)
    {
        var leftover = Array.IndexOf(taken, false);
        if (leftover < 0) return;

        var type = values[leftover].GetType();
        throw new ArgumentException($"'{receiver.Name}' has no remaining parameter of type '{type.Name}'");
    }
}
