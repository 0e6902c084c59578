namespace Zorvane.Engine;

/// <summary>
/// A timeline of tweens, pauses and callbacks. It starts automatically, and no steps can be added after that. When
/// looping, it always restarts from the beginning.
/// </summary>
public sealed class Sequence : Tween
{
    readonly record struct Entry(double At, Tween Step);

    readonly List<Entry> entries = [];
    double length;
    double lastAppended;
    int pass;

    internal Sequence(object owner) : base(owner, 0) { }

    internal override double Length => length;

    /// <summary>Adds a step after all existing ones.</summary>
    public Sequence Append(Tween t)
    {
        lastAppended = length;
        return Add(length, t);
    }

    /// <summary>Adds a step that starts together with the most recently appended one, which may be a pause.</summary>
    public Sequence Join(Tween t) => Add(lastAppended, t);

    public Sequence Insert(float at, Tween t) => Add(at, t);

    public Sequence Pause(float s) => Append(new WaitTween(Target, s));

    public Sequence Call(Action a) => Append(new WaitTween(Target, 0).OnComplete(a));

    Sequence Add(double at, Tween step)
    {
        if (HasBegun) throw new InvalidOperationException("Cannot add a step to a sequence that has already started");
        if (step.HasBegun || step.IsStep)
        {
            throw new ArgumentException("Only a new tween can be added, and only to one sequence", nameof(step));
        }
        if (double.IsInfinity(step.TotalLength)) throw new ArgumentException("A sequence cannot contain an infinite tween", nameof(step));
        step.MarkAsStep();
        var place = entries.Count;
        while (place > 0 && entries[place - 1].At > at) place--;
        entries.Insert(place, new(at, step));
        length = Math.Max(length, at + step.TotalLength);
        return this;
    }

    private protected override void Show(int pass, double time)
    {
        if (pass != this.pass)
        {
            this.pass = pass;
            Play(double.PositiveInfinity);
            RewindSteps();
        }
        Play(time < length ? time : double.PositiveInfinity);
    }

    private protected override void Write(float fraction) { }

    void Play(double time)
    {
        foreach (var (at, step) in entries)
        {
            if (!IsActive || !Time.HasElapsed(time, at)) return;
            if (step.IsActive) step.Advance(time - at);
        }
    }

    internal override void Rewind()
    {
        base.Rewind();
        pass = 0;
        RewindSteps();
    }

    void RewindSteps()
    {
        foreach (var entry in entries) entry.Step.Rewind();
    }

    private protected override void Ended()
    {
        foreach (var entry in entries) entry.Step.Kill();
    }

    internal override bool IsFor(object target) => IsActive && (Target == target || entries.Exists(e => e.Step.IsFor(target)));

    internal override void KillFor(object target, bool complete)
    {
        base.KillFor(target, complete);
        foreach (var entry in entries) entry.Step.KillFor(target, complete);
    }
}
