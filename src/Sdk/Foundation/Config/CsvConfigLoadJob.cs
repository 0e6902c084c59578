namespace Zorvane.Scripts.Configs;

/// <summary>A CSV file from the game server, which callers parse with a <see cref="CsvParser"/>.</summary>
public sealed class CsvConfigLoadJob(string configName) : ConfigFileJob(configName)
{
    public bool HasCachedFile() => GetFilePath() is not null;

    /// <summary>Returns the path of the local copy, or null if there is none.</summary>
    public string? GetFilePath() => FindCopy();

    /// <summary>
    /// Parses the local copy. Returns null if there is none. If <paramref name="parse"/> throws, also returns null,
    /// logs the error and deletes the copy, so that <see cref="FetchData"/> downloads the file again. For example, the
    /// copy may be the login page of a Wi-Fi network.
    /// </summary>
    /// <param name="parse">Parses the file at the given path.</param>
    public T? Read<T>(Func<string, T> parse) where T : class
    {
        if (GetFilePath() is not { } path) return null;

        try
        {
            return parse(path);
        }
        catch (Exception e)
        {
            ZorvaneLogger.LogException(e);
            Engine.Log.Guard(() => File.Delete(path));
            return null;
        }
    }

    public override Task FetchData(string? url)
    {
        if (string.IsNullOrEmpty(url))
        {
            ZorvaneLogger.LogError($"Empty url configured for key {Key}", ZorvaneLogger.Context.Config);
            return Task.CompletedTask;
        }
        return base.FetchData(url);
    }
}
