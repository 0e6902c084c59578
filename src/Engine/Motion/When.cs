namespace Zorvane.Engine;

/// <summary>A transition condition that checks a single parameter.</summary>
public readonly struct When
{
    enum Test { Triggered, Equal, Above }

    readonly Test test;
    readonly float value;

    When(string parameter, Test test, float value)
    {
        Parameter = parameter;
        this.test = test;
        this.value = value;
    }

    internal string Parameter { get; }
    /// <summary>Whether the transition resets the parameter when it is taken.</summary>
    internal bool ResetsParameter => test == Test.Triggered;

    public static When Trigger(string n) => new(n, Test.Triggered, 1);
    public static When Is(string n, bool v = true) => new(n, Test.Equal, v ? 1 : 0);
    public static When Is(string n, int v) => new(n, Test.Equal, v);

    internal bool IsMet(float current) => test == Test.Above ? current > value : current == value;
}
