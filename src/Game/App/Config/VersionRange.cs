namespace Zorvane.Scripts.Configs;

/// <summary>From a version, which belongs to the range, up to another, which does not; without one the range is open there.</summary>
public readonly record struct VersionRange(Version? MinVersion, Version? MaxVersion)
{
    public VersionRange(string? minVersion, string? maxVersion) : this(Parse(minVersion), Parse(maxVersion)) { }

    public override string ToString() => $"({MinVersion}-{MaxVersion})";

    static Version? Parse(string? text) => text is null ? null : Version.Parse(text);
}

/// <summary>Tells whether a version of the game is meant.</summary>
public interface IVersionChecker
{
    bool IsInVersionRange(Version currentVersion, VersionRange range);
}

/// <inheritdoc/>
public sealed class VersionChecker : IVersionChecker
{
    public bool IsInVersionRange(Version currentVersion, VersionRange range) =>
        (range.MinVersion is null || currentVersion >= range.MinVersion) && (range.MaxVersion is null || currentVersion < range.MaxVersion);
}
