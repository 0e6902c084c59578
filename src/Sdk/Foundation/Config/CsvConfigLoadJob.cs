namespace Zorvane.Scripts.Configs;

/// <summary>A table of the game server, which its owner reads with a <see cref="CsvParser"/>.</summary>
public sealed class CsvConfigLoadJob(string configName) : ConfigFileJob(configName)
{
    public bool HasCachedFile() => GetFilePath() is not null;

    /// <summary>Null when there is no copy.</summary>
    public string? GetFilePath() => FindCopy();

    /// <summary>
    /// Deletes a copy that is no table, such as the login page of a network, so that the next start-up call downloads it again.
    /// </summary>
    public void DropFile()
    {
        if (FindCopy() is { } path) File.Delete(path);
    }

    public override Task FetchData(string? url)
    {
        if (!string.IsNullOrEmpty(url)) return base.FetchData(url);
        ZorvaneLogger.LogError($"Empty url configured for key {Key}", ZorvaneLogger.Context.Config);
        return Task.CompletedTask;
    }
}
