/// <summary>
/// Gives code outside the injection container access to a service. The instance is null until it is set.
/// </summary>
public static class SingleInstance<T> where T : class
{
    static T? instance;

    static SingleInstance() => Statics.OnReset(static () => instance = null);

    public static T? Instance
    {
        get => instance;
        set
        {
            if (value is not null && instance is not null && value != instance)
            {
                ZorvaneLogger.LogError($"SingleInstance of '{typeof(T).Name}' trying initialize twice!");
            }
            instance = value;
        }
    }
}
