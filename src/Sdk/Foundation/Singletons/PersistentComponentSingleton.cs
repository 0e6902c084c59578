/// <summary>A component that outlives the scenes. The first one counts; a later one takes its own object away.</summary>
public abstract class PersistentComponentSingleton<T> : Component where T : PersistentComponentSingleton<T>
{
    static T? instance;

    static PersistentComponentSingleton() => Statics.OnReset(static () => instance = null);

    public static T? Instance => instance.Alive() ? instance : null;

    protected override void OnCreated()
    {
        if (instance.Alive())
        {
            Object.Destroy();
            return;
        }
        instance = (T)this;
        Object.KeepAcrossScenes();
    }
}
