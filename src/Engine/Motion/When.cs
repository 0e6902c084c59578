namespace Zorvane.Engine;

/// <summary>A transition condition that checks a single parameter.</summary>
public readonly struct When
{
    readonly float value;

    When(string parameter, float value, bool resetsParameter = false)
    {
        ParameterName = parameter;
        Parameter = Animator.Hash(parameter);
        this.value = value;
        ResetsParameter = resetsParameter;
    }

    internal string ParameterName { get; }
    /// <summary>The hash of the parameter's name.</summary>
    internal int Parameter { get; }
    /// <summary>Whether the transition resets the parameter when it is taken.</summary>
    internal bool ResetsParameter { get; }

    public static When Trigger(string parameter) => new(parameter, 1, resetsParameter: true);
    public static When Is(string parameter, bool value = true) => new(parameter, value ? 1 : 0);
    public static When Is(string parameter, int value) => new(parameter, value);

    internal bool IsMet(float current) => current == value;
}
