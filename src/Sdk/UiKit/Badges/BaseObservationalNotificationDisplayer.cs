/// <summary>Displays an observable value and updates whenever it changes.</summary>
public abstract class BaseObservationalNotificationDisplayer : Component
{
    IValueObserved? followed;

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
        followed = GetSubscribingValueObserved();
        followed.OnChangeObserved += UpdateValue;
    }

    protected virtual void Unsubscribe()
    {
        if (followed is not null) followed.OnChangeObserved -= UpdateValue;
    }
}
