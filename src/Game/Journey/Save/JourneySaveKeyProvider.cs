namespace Zorvane.Scripts.Managers;

/// <summary>Provides the first part of the storage key for the journey save data.</summary>
public interface IJourneySaveKeyProvider
{
    string GetSaveKey();
}

/// <summary>Uses a separate key while the local test events are enabled.</summary>
public sealed class JourneySaveKeyProvider : IJourneySaveKeyProvider
{
    public string GetSaveKey() => DebugOptions.LocalEventEnabled
        ? ProgressionEventManager.DebugStorageKey
        : ProgressionEventManager.StorageKeyRegular;
}

/// <summary>Always returns the given key.</summary>
public sealed class ConstantJourneySaveKeyProvider(string key) : IJourneySaveKeyProvider
{
    public string GetSaveKey() => key;
}
