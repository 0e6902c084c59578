namespace Zorvane.LiveOps;

/// <summary>Serves the last configuration that a loader brought, also after a restart and while the service is away.</summary>
public class BaseLiveOpsConfigProvider<T>(BaseLiveOpsConfigLoader<T> configLoader, ISavedValue<T> saveFile) where T : class
{
    /// <summary>Raised with every answer; the configuration may be the one before.</summary>
    public event Action? ConfigLoaded;

    public void Init() => configLoader.ConfigLoaded += Save;

    public T? GetConfig() => saveFile.Value;

    void Save(T? config)
    {
        saveFile.Save(config);
        Log.GuardEach(ConfigLoaded);
    }
}
