/// <summary>
/// A component that should exist only once. If a second one is created, an error is logged and the second one becomes
/// the <see cref="Instance"/>.
/// </summary>
public abstract class ComponentSingleton<T> : Component where T : ComponentSingleton<T>
{
    static T? instance;

    static ComponentSingleton() => Statics.OnReset(static () => instance = null);

    /// <summary>Null before the component is created and after it is destroyed.</summary>
    public static T? Instance => instance.Alive() ? instance : null;

    protected override void OnCreated()
    {
        if (instance.Alive()) Log.Error($"Singleton '{typeof(T).Name}' trying initialise twice!");
        instance = (T)this;
    }
}
