/// <summary>
/// A singleton component that is created on first access if it does not exist yet. From then on, its object survives
/// scene changes.
/// </summary>
public abstract class LazyComponentSingleton<T> : Component where T : LazyComponentSingleton<T>, new()
{
    static T? instance;
    static bool isInitialized;

    static LazyComponentSingleton() => Statics.OnReset(static () =>
    {
        instance = null;
        isInitialized = false;
    });

    public static T Instance
    {
        get
        {
            if (isInitialized) return instance!;
            if (!instance.Alive()) SceneObject.Create(typeof(T).FullName!).Add<T>();
            instance!.Initialize();
            instance.Object.KeepAcrossScenes();
            isInitialized = true;
            return instance;
        }
    }

    protected virtual void Initialize() { }

    protected override void OnCreated()
    {
        if (!instance.Alive()) instance = (T)this;
    }
}
