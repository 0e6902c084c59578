namespace Zorvane.Scripts.Managers;

/// <summary>Tells under which name the journeys are saved.</summary>
public interface IJourneySaveKeyProvider
{
    string GetSaveKey();
}

/// <summary>The events that testers made up have a save of their own.</summary>
public sealed class JourneySaveKeyProvider : IJourneySaveKeyProvider
{
    public string GetSaveKey() =>
        DebugOptions.LocalEventEnabled ? ProgressionEventManager.DebugStorageKey : ProgressionEventManager.StorageKeyRegular;
}

/// <summary>Always the same name.</summary>
public sealed class ConstantJourneySaveKeyProvider(string key) : IJourneySaveKeyProvider
{
    public string GetSaveKey() => key;
}
