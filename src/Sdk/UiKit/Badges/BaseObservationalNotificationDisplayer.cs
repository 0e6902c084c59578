/// <summary>Updates what it displays whenever an observed value changes.</summary>
public abstract class BaseObservationalNotificationDisplayer : Component
{
    IValueObserved? observedValue;

    protected override void OnFirstFrame()
    {
        Subscribe();
        UpdateValue();
    }

    protected override void OnDestroyed() => Unsubscribe();

    protected abstract void UpdateValue();

    protected abstract IValueObserved GetSubscribingValueObserved();

    protected virtual void Subscribe()
    {
        observedValue = GetSubscribingValueObserved();
        observedValue.OnChangeObserved += UpdateValue;
    }

    protected virtual void Unsubscribe()
    {
        if (observedValue is not null) observedValue.OnChangeObserved -= UpdateValue;
    }
}
