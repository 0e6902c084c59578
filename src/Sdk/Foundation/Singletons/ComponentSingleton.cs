/// <summary>A component that should exist only once per scene. Creating a second one logs an error and replaces the first.</summary>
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
