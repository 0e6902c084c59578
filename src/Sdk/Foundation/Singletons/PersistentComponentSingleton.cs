/// <summary>
/// A singleton component that survives scene changes. The first instance is kept; later ones destroy their own object.
/// </summary>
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
