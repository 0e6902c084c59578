namespace Zorvane.Engine;

/// <summary>A transition condition that checks a single parameter.</summary>
public readonly struct When
{
    readonly float value;

    When(string parameter, float value, bool isTrigger = false)
    {
        ParameterName = parameter;
        ParameterHash = Animator.Hash(parameter);
        this.value = value;
        IsTrigger = isTrigger;
    }

    internal string ParameterName { get; }
    internal int ParameterHash { get; }
    /// <summary>Whether the parameter is a trigger, which the transition resets when it is taken.</summary>
    internal bool IsTrigger { get; }

    public static When Trigger(string parameter) => new(parameter, 1, isTrigger: true);
    public static When Is(string parameter, bool value = true) => new(parameter, value ? 1 : 0);
    public static When Is(string parameter, int value) => new(parameter, value);

    internal bool IsMet(float current) => current == value;
}
