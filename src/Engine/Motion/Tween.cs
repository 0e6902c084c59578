using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// An animation started through <see cref="Tweens"/>. It runs automatically. If its target is destroyed, it ends
/// without any callbacks.
/// </summary>
public abstract class Tween
{
    enum Stage { Waiting, Running, Ending, Over, Killed }

    readonly EngineObject? targetObject;
    readonly double length;
    double since = Time.NowExact;
    float delay;
    int loops = 1;
    LoopKind loopKind;
    Ease ease;
    Curve? curve;
    bool unscaled;
    bool hasStartValue;
    Stage stage;
    Action? onStart;
    Action? onComplete;
    Action<Tween>? onUpdate;

    private protected Tween(object target, float seconds)
    {
        Target = target;
        targetObject = target as EngineObject ?? (target as Rectangle)?.Object;
        length = float.IsFinite(seconds) && seconds > 0 ? seconds : 0;
    }

    internal object Target { get; }
    /// <summary>The duration of a single pass in seconds, without the delay.</summary>
    internal virtual double Length => length;
    /// <summary>The duration of the delay and all passes in seconds.</summary>
    internal double TotalLength => delay + Length * (loops < 0 ? double.PositiveInfinity : loops);
    /// <summary>Whether the tween is part of a sequence.</summary>
    internal bool IsStep { get; private set; }
    internal bool HasBegun => stage != Stage.Waiting;
    /// <summary>The remaining delay in seconds.</summary>
    internal double RemainingDelay => HasBegun ? 0 : since + delay - (unscaled ? Time.RealExact : Time.NowExact);

    /// <summary>Whether the tween is waiting or running. False once it has completed or been killed.</summary>
    public bool IsActive => stage < Stage.Over;
    public float Duration => (float)Length;
    /// <summary>
    /// The elapsed fraction of the current pass, without easing. Remains available after the tween has ended.
    /// </summary>
    public float Fraction { get; private set; }

    /// <summary>
    /// Delays the start and the reading of the start value. If the duration is 0, the final value is still written
    /// immediately.
    /// </summary>
    public Tween Delay(float s)
    {
        delay = s;
        return this;
    }

    public Tween Ease(Ease e)
    {
        ease = e;
        curve = null;
        return this;
    }

    public Tween Ease(Curve c)
    {
        curve = c;
        return this;
    }

    /// <summary>
    /// Uses real time, so that the tween also runs while game time is paused. Has no effect on a step of a sequence.
    /// </summary>
    public Tween Unscaled()
    {
        unscaled = true;
        since = Time.RealExact;
        return this;
    }

    /// <summary>
    /// Plays the tween <paramref name="n"/> times in total, but at least once. A negative number repeats it endlessly.
    /// </summary>
    public Tween Loops(int n, LoopKind kind = LoopKind.Restart)
    {
        loops = n < 0 ? -1 : Math.Max(n, 1);
        loopKind = kind;
        return this;
    }

    /// <summary>Sets the start value and, unless the duration is 0, writes it immediately.</summary>
    public Tween From(float v) => From(new Vector3(v));

    /// <summary>Sets the start value and, unless the duration is 0, writes it immediately.</summary>
    public Tween From(Vector3 v)
    {
        hasStartValue = true;
        SetStart(v);
        return this;
    }

    /// <summary>Adds a callback that runs when the tween starts, after any delay.</summary>
    public Tween OnStart(Action a)
    {
        onStart += a;
        return this;
    }

    /// <summary>Adds a callback that runs each time the tween has advanced.</summary>
    public Tween OnUpdate(Action<Tween> a)
    {
        onUpdate += a;
        return this;
    }

    public Tween OnComplete(Action a)
    {
        onComplete += a;
        return this;
    }

    /// <summary>
    /// Stops the tween at its current value without any callbacks, or completes it if <paramref name="complete"/> is
    /// set.
    /// </summary>
    public void Kill(bool complete = false)
    {
        if (complete) Complete();
        else if (IsActive) End(Stage.Killed);
    }

    /// <summary>Immediately jumps to the end. Callbacks still run.</summary>
    public void Complete()
    {
        if (stage < Stage.Ending) Advance(double.PositiveInfinity);
    }

    private protected virtual void SetStart(Vector3 v) =>
        throw new InvalidOperationException($"{GetType().Name} does not support setting a start value");

    /// <summary>Called at most once, to read the start value.</summary>
    private protected virtual void Begin() { }

    /// <summary>Writes the value for a fraction of the duration.</summary>
    private protected abstract void Write(float fraction);

    private protected virtual void Show(int pass, double time)
    {
        var backwards = loopKind == LoopKind.Yoyo && pass % 2 == 1;
        if (Length == 0 && !backwards) return; // nothing is left to write, see WriteWithoutLength
        Write(backwards ? 1 - Fraction : Fraction);
    }

    private protected virtual void Ended() { }

    private protected float Eased(float fraction) => curve?.At(fraction) ?? ease.At(fraction);

    /// <summary>Called by constructors. If the tween has no duration, its final value is written immediately.</summary>
    private protected void WriteWithoutLength()
    {
        if (Length > 0) return;
        hasStartValue = true;
        Begin();
        Write(1);
    }

    internal void Step(double realNow) => Advance((unscaled ? realNow : Time.NowExact) - since);

    /// <summary>Advances the tween to a time, which includes the delay. An infinite time completes it.</summary>
    internal void Advance(double elapsed)
    {
        if (targetObject is { IsDestroyed: true })
        {
            End(Stage.Killed);
            return;
        }
        var time = elapsed - delay;
        if (!Time.HasElapsed(time, 0)) return;
        if (stage == Stage.Waiting)
        {
            stage = Stage.Running;
            Call(onStart);
            if (!IsActive) return;
        }
        if (!hasStartValue)
        {
            hasStartValue = true;
            Begin();
        }
        time = Math.Max(time, 0);
        var over = Length == 0 || Time.HasElapsed(time, loops < 0 ? double.PositiveInfinity : Length * loops);
        var pass = over ? Math.Max(loops, 1) - 1 : (int)(time / Length);
        time = over ? Length : time - pass * Length;
        Fraction = over ? 1 : (float)(time / Length);
        if (over) stage = Stage.Ending;
        try
        {
            Show(pass, time);
            if (IsActive) onUpdate?.Invoke(this);
        }
        catch (Exception e) { Log.Exception(e); }
        if (!over || !IsActive) return;
        End(targetObject is { IsDestroyed: true } ? Stage.Killed : Stage.Over);
        if (stage == Stage.Over) Call(onComplete);
    }

    internal virtual bool IsFor(object target) => IsActive && Target == target;

    internal virtual void KillFor(object target, bool complete)
    {
        if (Target == target) Kill(complete);
    }

    internal void MarkAsStep() => IsStep = true;

    /// <summary>
    /// Prepares a finished step for the next pass of its sequence. The step keeps its original start value.
    /// </summary>
    internal virtual void Rewind()
    {
        if (stage != Stage.Killed) stage = Stage.Waiting;
    }

    void End(Stage finalStage)
    {
        stage = finalStage;
        Ended();
    }

    static void Call(Action? callback)
    {
        if (callback is not null) Log.Guard(callback);
    }
}
