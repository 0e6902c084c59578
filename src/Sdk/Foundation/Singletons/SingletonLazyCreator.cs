/// <summary>Provides the shared instance of a class, which is created on first access.</summary>
public class SingletonLazyCreator<T> where T : class, new()
{
    static T? instance;

    static SingletonLazyCreator() => Statics.OnReset(static () => instance = null);

    public static T Instance => instance ??= new();
}
