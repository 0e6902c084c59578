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

    float delay;
    /// <summary>The number of passes, or -1 if the tween repeats endlessly.</summary>
    int loops = 1;
    LoopKind loopKind;
    Ease ease;
    Curve? curve;
    bool unscaled;
    Action? onStart;
    Action<Tween>? onUpdate;
    Action? onComplete;

    /// <summary>
    /// The time from which the delay counts, in game time or, if the tween is unscaled, in real time.
    /// </summary>
    double since = Time.NowExact;
    bool hasStartValue;
    Stage stage;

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
    internal double TotalLength => delay + Length * PassCount;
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

    double PassCount => loops < 0 ? double.PositiveInfinity : loops;
    bool IsTargetDestroyed => targetObject is { IsDestroyed: true };

    /// <summary>
    /// Delays the start and the reading of the start value. If the duration is 0, the final value is still written
    /// immediately.
    /// </summary>
    public Tween Delay(float seconds)
    {
        delay = seconds;
        return this;
    }

    public Tween Ease(Ease ease)
    {
        this.ease = ease;
        curve = null;
        return this;
    }

    public Tween Ease(Curve curve)
    {
        this.curve = curve;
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
    /// Plays the tween <paramref name="count"/> times in total, but at least once. A negative number repeats it
    /// endlessly.
    /// </summary>
    public Tween Loops(int count, LoopKind kind = LoopKind.Restart)
    {
        loops = count < 0 ? -1 : Math.Max(count, 1);
        loopKind = kind;
        return this;
    }

    /// <summary>Sets the start value and, unless the duration is 0, writes it immediately.</summary>
    public Tween From(float value) => From(new Vector3(value));

    /// <summary>Sets the start value and, unless the duration is 0, writes it immediately.</summary>
    public Tween From(Vector3 value)
    {
        hasStartValue = true;
        SetStart(value);
        return this;
    }

    /// <summary>Adds a callback that runs when the tween starts, after any delay.</summary>
    public Tween OnStart(Action callback)
    {
        onStart += callback;
        return this;
    }

    /// <summary>Adds a callback that runs each time the tween has advanced.</summary>
    public Tween OnUpdate(Action<Tween> callback)
    {
        onUpdate += callback;
        return this;
    }

    public Tween OnComplete(Action callback)
    {
        onComplete += callback;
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

    private protected virtual void SetStart(Vector3 value) =>
        throw new InvalidOperationException($"{GetType().Name} does not support setting a start value");

    /// <summary>Called at most once, to read the start value.</summary>
    private protected virtual void Begin() { }

    /// <summary>Writes the value for a fraction of the duration.</summary>
    private protected abstract void Write(float fraction);

    /// <summary>Shows the state at a time since the start of a pass.</summary>
    private protected virtual void Show(int pass, double time)
    {
        var isBackwards = loopKind == LoopKind.Yoyo && pass % 2 == 1;
        if (Length == 0 && !isBackwards) return;   // nothing is left to write, see WriteWithoutLength
        Write(isBackwards ? 1 - Fraction : Fraction);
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

    internal void Step(double realNow)
    {
        var now = unscaled ? realNow : Time.NowExact;
        Advance(now - since);
    }

    /// <summary>Advances the tween to a time, which includes the delay. An infinite time completes it.</summary>
    internal void Advance(double elapsed)
    {
        if (IsTargetDestroyed)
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
        var isOver = Length == 0 || Time.HasElapsed(time, Length * PassCount);
        if (isOver) Finish();
        else ShowAt(time);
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

    /// <summary>Shows the state at a time since the start of the first pass.</summary>
    void ShowAt(double time)
    {
        var pass = (int)(time / Length);
        var timeInPass = time - pass * Length;
        Fraction = (float)(timeInPass / Length);
        ShowAndNotify(pass, timeInPass);
    }

    /// <summary>Shows the end of the last pass. Unless a callback kills the tween, it is then complete.</summary>
    void Finish()
    {
        stage = Stage.Ending;
        Fraction = 1;
        var lastPass = Math.Max(loops, 1) - 1;
        ShowAndNotify(lastPass, Length);
        if (!IsActive) return;

        End(IsTargetDestroyed ? Stage.Killed : Stage.Over);
        if (stage == Stage.Over) Call(onComplete);
    }

    void ShowAndNotify(int pass, double time)
    {
        try
        {
            Show(pass, time);
            if (IsActive) onUpdate?.Invoke(this);
        }
        catch (Exception e) { Log.Exception(e); }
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
