namespace Zorvane.Scripts.Configs;

/// <summary>Reads a JSON file that ships with the game.</summary>
public interface IResourcesConfigProvider<T> where T : class
{
    T GetConfig(string resourcePath);
}

/// <summary>Reads one file and keeps it: later calls get the first file, whatever path they name.</summary>
public sealed class JsonResourcesConfigProvider<T> : IResourcesConfigProvider<T> where T : class
{
    T? cachedConfig;

    public T GetConfig(string resourcePath) => cachedConfig ??= JSON.Deserialize<T>(Resources.Text(resourcePath)
        ?? throw new InvalidOperationException(
            $"Config doesn't exists. Please check if {resourcePath}.json exists in Resources folder."))!;
}
