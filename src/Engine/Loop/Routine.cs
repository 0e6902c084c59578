using System.Collections;

namespace Zorvane.Engine;

/// <summary>A coroutine that belongs to a component and ends when the component's object is deactivated.</summary>
public sealed class Routine
{
    readonly Component owner;
    readonly Stack<IEnumerator> steps = new(2);
    object? wait;
    double since;
    long sinceStep;
    bool executing;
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
        if (!IsRunning || executing) return;
        if (endOfFrame ? wait == Wait.EndOfFrame : IsWaitOver()) Advance();
    }

    /// <summary>Runs the routine up to its next wait.</summary>
    internal void Advance()
    {
        executing = true;
        wait = null;
        while (IsRunning)
        {
            var current = steps.Peek();
            bool more;
            try { more = current.MoveNext(); }
            catch (Exception e)
            {
                Log.Exception(e);
                executing = false;
                End();
                return;
            }
            if (!IsRunning) break;
            if (!more)
            {
                PopStep();
                if (steps.Count > 0) continue;
                executing = false;
                End();
                return;
            }
            if (current.Current is IEnumerator inner)
            {
                steps.Push(inner);
                continue;
            }
            if (current.Current is Routine { IsRunning: false }) continue;
            WaitFor(current.Current);
            break;
        }
        executing = false;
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
        if (!executing) CloseSteps();
        if (waitingRoutine is { IsRunning: true } next && Routines.IsStepping) next.Resume();
    }

    void WaitFor(object? what)
    {
        wait = what;
        since = what is Wait.UnscaledSeconds ? Time.RealExact : Time.NowExact;
        sinceStep = Time.Step;
        if (what is Routine other) other.waitingRoutine = this;
    }

    bool IsWaitOver() => wait switch
    {
        Routine other => !other.IsRunning,
        _ when Time.Step <= sinceStep => false,
        null => true,
        Wait.GameSeconds w => Time.HasPassed(since, w.Seconds),
        Wait.UnscaledSeconds w => Time.RealExact - since >= w.Seconds,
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
