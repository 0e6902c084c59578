namespace Zorvane.Scripts.Configs;

/// <summary>A half-open range of versions: includes MinVersion, excludes MaxVersion; null means unbounded.</summary>
public readonly record struct VersionRange(Version? MinVersion, Version? MaxVersion)
{
    public VersionRange(string? minVersion, string? maxVersion) : this(Parse(minVersion), Parse(maxVersion)) { }

    public static VersionRange Min(Version version) => new(version, null);
    public static VersionRange Min(string version) => new(version, null);
    public static VersionRange Max(Version version) => new(null, version);
    public static VersionRange Max(string version) => new(null, version);

    /// <summary>Returns this range without its upper bound.</summary>
    public VersionRange FromMin() => this with { MaxVersion = null };

    /// <summary>
    /// Returns the range of all versions below this range's minimum. If there is no minimum, returns an unbounded
    /// range.
    /// </summary>
    public VersionRange FromMax() => new(null, MinVersion);

    public override string ToString() => $"({MinVersion}-{MaxVersion})";

    static Version? Parse(string? text) => text is null ? null : Version.Parse(text);
}

/// <summary>Checks whether a game version lies within a range.</summary>
public interface IVersionChecker
{
    bool IsInVersionRange(Version currentVersion, VersionRange range);
}

/// <inheritdoc/>
public sealed class VersionChecker : IVersionChecker
{
    public bool IsInVersionRange(Version currentVersion, VersionRange range)
    {
        var isAboveMin = range.MinVersion is null || currentVersion >= range.MinVersion;
        var isBelowMax = range.MaxVersion is null || currentVersion < range.MaxVersion;
        return isAboveMin && isBelowMax;
    }
}
