namespace Zorvane.Scripts.Configs;

/// <summary>Loads a JSON config that ships with the game.</summary>
public interface IResourcesConfigProvider<T> where T : class
{
    T GetConfig(string resourcePath);
}

/// <summary>
/// Loads the config on first use and caches it. Later calls return the cached config regardless of the path.
/// </summary>
public sealed class JsonResourcesConfigProvider<T> : IResourcesConfigProvider<T> where T : class
{
    T? cachedConfig;

    public T GetConfig(string resourcePath) => cachedConfig ??= Load(resourcePath);

    static T Load(string resourcePath)
    {
        var json = Resources.Text(resourcePath)
            ?? throw new InvalidOperationException(
                $"Config doesn't exists. Please check if {resourcePath}.json exists in Resources folder.");
        return JSON.Deserialize<T>(json)!;
    }
}
