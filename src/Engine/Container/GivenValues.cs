namespace Zorvane.Engine;

/// <summary>An argument with the type under which it was given, so that null can be matched too.</summary>
readonly record struct GivenValue(Type Type, object? Value)
{
    public static GivenValue Of<T>(T value) => new(value?.GetType() ?? typeof(T), value);

    public static GivenValue[] Each(object[] arguments) => Array.ConvertAll(arguments, Of);
}

/// <summary>The caller's arguments for one object: each goes to the first parameter that it fits.</summary>
sealed class GivenValues(params GivenValue[] values)
{
    public static readonly GivenValues None = new();

    public bool IsEmpty => values.Length == 0;

    readonly bool[] taken = new bool[values.Length];

    public static GivenValues Of(object[] arguments) =>
        arguments.Length == 0 ? None : new(GivenValue.Each(arguments));

    public bool TryTake(Type type, out object? value)
    {
        for (var i = 0; i < values.Length; i++)
        {
            if (taken[i] || !type.IsAssignableFrom(values[i].Type)) continue;
            taken[i] = true;
            value = values[i].Value;
            return true;
        }
        value = null;
        return false;
    }

    public void RequireAllTaken(Type receiver)
    {
        var left = Array.IndexOf(taken, false);
        if (left >= 0) throw new ArgumentException($"'{receiver.Name}' has no parameter for the given '{values[left].Type.Name}'");
    }
}
