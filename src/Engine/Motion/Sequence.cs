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
    public Sequence Append(Tween step)
    {
        lastAppended = length;
        return Add(length, step);
    }

    /// <summary>Adds a step that starts together with the most recently appended one, which may be a pause.</summary>
    public Sequence Join(Tween step) => Add(lastAppended, step);

    public Sequence Insert(float at, Tween step) => Add(at, step);

    public Sequence Pause(float seconds) => Append(new WaitTween(Target, seconds));

    public Sequence Call(Action callback) => Append(new WaitTween(Target, seconds: 0).OnComplete(callback));

    Sequence Add(double at, Tween step)
    {
        if (HasBegun) throw new InvalidOperationException("Cannot add a step to a sequence that has already started");
        if (step.HasBegun || step.IsStep)
        {
            throw new ArgumentException("Only a new tween can be added, and only to one sequence", nameof(step));
        }
        if (double.IsInfinity(step.TotalLength))
        {
            throw new ArgumentException("A sequence cannot contain an infinite tween", nameof(step));
        }

        step.MarkAsStep();
        var index = entries.Count;
        while (index > 0 && entries[index - 1].At > at) index--;
        entries.Insert(index, new(at, step));
        length = Math.Max(length, at + step.TotalLength);
        return this;
    }

    private protected override void Show(int pass, double time)
    {
        var isNewPass = pass != this.pass;
        if (isNewPass)
        {
            this.pass = pass;
            CompleteSteps();
            RewindSteps();
        }

        if (time < length) PlaySteps(time);
        else CompleteSteps();
    }

    private protected override void Write(float fraction) { }

    /// <summary>Advances the steps to a time, unless one of them ends the sequence.</summary>
    void PlaySteps(double time)
    {
        foreach (var (at, step) in entries)
        {
            if (!IsActive || !Time.HasElapsed(time, at)) return;
            if (step.IsActive) step.Advance(time - at);
        }
    }

    void CompleteSteps() => PlaySteps(double.PositiveInfinity);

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

    internal override bool IsFor(object target)
    {
        if (!IsActive) return false;
        return Target == target || entries.Exists(entry => entry.Step.IsFor(target));
    }

    internal override void KillFor(object target, bool complete)
    {
        base.KillFor(target, complete);
        foreach (var entry in entries) entry.Step.KillFor(target, complete);
    }
}
