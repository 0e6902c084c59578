namespace Zorvane.Scripts.Configs;

/// <summary>From a version, which belongs to the range, up to another, which does not; without one the range is open there.</summary>
public readonly record struct VersionRange(Version? MinVersion, Version? MaxVersion)
{
    public VersionRange(string? minVersion, string? maxVersion) : this(Parse(minVersion), Parse(maxVersion)) { }

    public static VersionRange Min(Version version) => new(version, null);
    public static VersionRange Min(string version) => new(version, null);
    public static VersionRange Max(Version version) => new(null, version);
    public static VersionRange Max(string version) => new(null, version);

    /// <summary>All from this range's begin on.</summary>
    public VersionRange FromMin() => this with { MaxVersion = null };

    /// <summary>All below this range.</summary>
    public VersionRange FromMax() => new(null, MinVersion);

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
