/// <summary>
/// A flag that is set while something is in progress: <c>using (indicator.Activate()) ...</c>. It is not
/// reference-counted: a single <see cref="Dispose"/> clears it for all users.
/// </summary>
public class ProcessIndicator(bool active = false) : IProcessIndicator, IDisposable
{
    /// <summary>
    /// Logs exceptions of listeners instead of throwing them, so that they cannot interrupt the process.
    /// </summary>
    sealed class Flag(bool active) : BoolObserved(active)
    {
        protected override bool GuardsListeners => true;
    }

    public BoolObserved ActiveObserved { get; } = new Flag(active);

    public virtual bool Active => ActiveObserved.Value;
    public int FinishMilliseconds => 100;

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
}
