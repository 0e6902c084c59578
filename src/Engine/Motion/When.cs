namespace Zorvane.Engine;

/// <summary>A transition condition that checks a single parameter.</summary>
public readonly struct When
{
    readonly float value;

    When(string parameter, float value, bool resetsParameter = false)
    {
        Parameter = parameter;
        this.value = value;
        ResetsParameter = resetsParameter;
    }

    internal string Parameter { get; }
    /// <summary>Whether the transition resets the parameter when it is taken.</summary>
    internal bool ResetsParameter { get; }

    public static When Trigger(string n) => new(n, 1, resetsParameter: true);
    public static When Is(string n, bool v = true) => new(n, v ? 1 : 0);
    public static When Is(string n, int v) => new(n, v);

    internal bool IsMet(float current) => current == value;
}
