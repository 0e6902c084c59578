/// <summary>
/// A flag that is up while something is under way: <c>using (indicator.Activate()) ...</c>. Whoever lowers it lowers it for all.
/// </summary>
public class ProcessIndicator(bool active = false) : IProcessIndicator, IDisposable
{
    /// <summary>Whoever listens cannot hold up the process.</summary>
    sealed class Flag(bool active) : BoolObserved(active)
    {
        protected override bool GuardsListeners => true;
    }

    const int FinishMilliseconds = 100;

    public BoolObserved ActiveObserved { get; } = new Flag(active);

    public virtual bool Active => ActiveObserved.Value;

    public virtual event Action? OnChangeObserved
    {
        add => ActiveObserved.OnChangeObserved += value;
        remove => ActiveObserved.OnChangeObserved -= value;
    }

    public virtual ProcessIndicator Activate()
    {
        ActiveObserved.Value = true;
        return this;
    }

    public virtual void Dispose()
    {
        ActiveObserved.Value = false;
        GC.SuppressFinalize(this);
    }

    /// <summary>Runs the action once, a moment after the present process has ended. Without one it never runs.</summary>
    public void WhenFinish(Action? action)
    {
        if (Active) ActiveObserved.OnChange += Finish;

        async void Finish(bool active)
        {
            if (active) return;
            ActiveObserved.OnChange -= Finish;
            await Time.Delay(FinishMilliseconds);
            action?.Invoke();
        }
    }

    public Task WaitFinish()
    {
        if (!Active) return Task.CompletedTask;
        var finished = new TaskCompletionSource();
        WhenFinish(finished.SetResult);
        return finished.Task;
    }
}
