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
