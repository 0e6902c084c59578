using System.Collections;

namespace Zorvane.Engine;

/// <summary>A coroutine that belongs to a component and ends when the component's object is deactivated.</summary>
public sealed class Routine
{
    readonly Component owner;
    /// <summary>The iterator that is running, on top of those that wait for it to end.</summary>
    readonly Stack<IEnumerator> steps = new(2);

    object? wait;
    double waitStart;
    /// <summary>The value of <see cref="Time.Step"/> when the current wait started.</summary>
    long waitStartStep;
    bool isExecuting;
    /// <summary>The routine that is waiting for this one to end.</summary>
    Routine? waitingRoutine;

    internal Routine(Component owner, IEnumerator steps, bool ended = false)
    {
        this.owner = owner;
        this.steps.Push(steps);
        IsRunning = !ended;
    }

    public bool IsRunning { get; private set; }

    /// <summary>Continues the routine if its current wait is over.</summary>
    internal void Resume(bool endOfFrame = false)
    {
        if (!IsRunning || isExecuting) return;

        var canContinue = endOfFrame ? wait == Wait.EndOfFrame : IsWaitOver();
        if (canContinue) Advance();
    }

    /// <summary>Runs the routine up to its next wait.</summary>
    internal void Advance()
    {
        isExecuting = true;
        wait = null;
        var hasFinished = RunSteps();
        isExecuting = false;

        if (hasFinished) End();
        // The routine may have been ended from outside, even if a step has failed since.
        if (!IsRunning) CloseSteps();
    }

    /// <summary>
    /// Ends the routine and runs its pending <c>finally</c> blocks. If the routine itself calls this, it first
    /// continues to its next wait.
    /// </summary>
    internal void End()
    {
        if (!IsRunning) return;

        IsRunning = false;
        owner.RemoveRoutine(this);
        if (!isExecuting) CloseSteps();
        if (Routines.IsStepping) waitingRoutine?.Resume();
    }

    /// <summary>
    /// Runs the steps up to the next wait, or until the routine is ended from outside. Returns true if the last step
    /// has finished or a step has failed.
    /// </summary>
    bool RunSteps()
    {
        while (IsRunning)
        {
            var step = steps.Peek();
            bool hasYielded;
            try { hasYielded = step.MoveNext(); }
            catch (Exception e)
            {
                Log.Exception(e);
                return true;
            }
            if (!IsRunning) return false;

            if (!hasYielded)
            {
                PopStep();
                if (steps.Count == 0) return true;
                continue;
            }

            switch (step.Current)
            {
                case IEnumerator inner:
                    steps.Push(inner);
                    break;
                case Routine { IsRunning: false }:
                    break;
                case var awaited:
                    WaitFor(awaited);
                    return false;
            }
        }
        return false;
    }

    void WaitFor(object? awaited)
    {
        wait = awaited;
        waitStart = awaited is Wait.UnscaledSeconds ? Time.RealExact : Time.NowExact;
        waitStartStep = Time.Step;
        if (awaited is Routine other) other.waitingRoutine = this;
    }

    bool IsWaitOver() => wait switch
    {
        Routine other => !other.IsRunning,
        _ when Time.Step <= waitStartStep => false,   // all other waits last at least until the next frame
        null => true,
        Wait.GameSeconds w => Time.HasPassed(waitStart, w.Seconds),
        Wait.UnscaledSeconds w => Time.RealExact - waitStart >= w.Seconds,
        Wait.Condition w => IsMet(w),
        _ => wait != Wait.EndOfFrame,
    };

    bool IsMet(Wait.Condition condition)
    {
        try { return condition.IsMet(); }
        catch (Exception e)
        {
            Log.Exception(e);
            End();
            return false;
        }
    }

    void PopStep() => (steps.Pop() as IDisposable)?.Dispose();

    void CloseSteps()
    {
        while (steps.Count > 0)
        {
            try { PopStep(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }
}
