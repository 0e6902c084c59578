/// <summary>A component of the scene that there is one of. The one made last counts.</summary>
public abstract class ComponentSingleton<T> : Component where T : ComponentSingleton<T>
{
    static T? instance;

    static ComponentSingleton() => Statics.OnReset(static () => instance = null);

    /// <summary>Null before it is made and after it is destroyed.</summary>
    public static T? Instance => instance.Alive() ? instance : null;

    protected override void OnCreated()
    {
        if (instance.Alive()) Log.Error($"Singleton '{typeof(T).Name}' trying initialise twice!");
        instance = (T)this;
    }
}
