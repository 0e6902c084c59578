using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Moves a value on a straight way from where it is to its end, or by a distance.</summary>
sealed class ValueTween : Tween
{
    readonly Func<Vector3> get;
    readonly Action<Vector3> set;
    readonly bool isDistance;
    readonly Vector3 way;
    Vector3 from, to;

    public ValueTween(object target, Func<Vector3> get, Action<Vector3> set, Vector3 to, float seconds, bool isDistance = false)
        : base(target, seconds)
    {
        this.get = get;
        this.set = set;
        this.isDistance = isDistance;
        this.to = way = to;
        WriteWithoutLength();
    }

    private protected override void SetStart(Vector3 v)
    {
        Start(v);
        set(Length > 0 ? from : to);
    }

    private protected override void Begin() => Start(get());

    private protected override void Write(float fraction, int passed) => set(Vector3.Lerp(from, to, Eased(fraction) + passed));

    void Start(Vector3 v)
    {
        from = v;
        if (isDistance) to = from + way;
    }
}
