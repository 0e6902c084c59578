namespace Zorvane.Scripts.Configs;

/// <summary>A CSV file from the game server. Callers parse it with a <see cref="CsvParser"/>.</summary>
public sealed class CsvConfigLoadJob(string configName) : ConfigFileJob(configName)
{
    public bool HasCachedFile() => GetFilePath() is not null;

    /// <summary>Returns the path of the local copy, or null if there is none.</summary>
    public string? GetFilePath() => FindCopy();

    /// <summary>
    /// Deletes the local copy, so that <see cref="FetchData"/> downloads the file again. Call this if the copy is not a
    /// valid table but, for example, the login page of a Wi-Fi network.
    /// </summary>
    public void DeleteLocalCopy()
    {
        if (FindCopy() is { } path) File.Delete(path);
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
