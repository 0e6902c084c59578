namespace Zorvane.Scripts.Configs;

/// <summary>Loads a JSON config that ships with the game.</summary>
public interface IResourcesConfigProvider<T> where T : class
{
    T GetConfig(string resourcePath);
}

/// <summary>Caches the first config it loads: later calls return that one, whatever path they pass.</summary>
public sealed class JsonResourcesConfigProvider<T> : IResourcesConfigProvider<T> where T : class
{
    T? cachedConfig;

    public T GetConfig(string resourcePath) => cachedConfig ??= JSON.Deserialize<T>(Resources.Text(resourcePath)
        ?? throw new InvalidOperationException(
            $"Config doesn't exists. Please check if {resourcePath}.json exists in Resources folder."))!;
}
