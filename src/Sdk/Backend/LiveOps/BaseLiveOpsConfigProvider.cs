namespace Zorvane.LiveOps;

/// <summary>Stores the most recently loaded configuration, so that it is available right after a restart.</summary>
public class BaseLiveOpsConfigProvider<T>(BaseLiveOpsConfigLoader<T> configLoader, ISavedValue<T> saveFile)
    where T : class
{
    /// <summary>
    /// Raised after each request that did not throw, even if the configuration has not changed or there is none.
    /// </summary>
    public event Action? ConfigLoaded;

    public void Init() => configLoader.ConfigLoaded += Save;

    public T? GetConfig() => saveFile.Value;

    void Save(T? config)
    {
        saveFile.Save(config);
        Log.GuardEach(ConfigLoaded);
    }
}
