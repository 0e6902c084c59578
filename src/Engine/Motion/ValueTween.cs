using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Changes a value from its current value, or from the start value that was set, to a target value.</summary>
sealed class ValueTween : Tween
{
    readonly Func<Vector3> get;
    readonly Action<Vector3> set;
    readonly Vector3 to;
    Vector3 from;

    public ValueTween(object target, Func<Vector3> get, Action<Vector3> set, Vector3 to, float seconds)
        : base(target, seconds)
    {
        this.get = get;
        this.set = set;
        this.to = to;
        WriteWithoutLength();
    }

    private protected override void SetStart(Vector3 value)
    {
        from = value;
        set(Length > 0 ? from : to);
    }

    private protected override void Begin() => from = get();

    private protected override void Write(float fraction) => set(Vector3.Lerp(from, to, Eased(fraction)));
}
