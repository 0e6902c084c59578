/*
 * Lets injected services read install statistics through an interface; each property or method
 * call goes straight to the SDKStats object passed in, so nothing is cached here and values follow
 * its current state.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Statistics about this install, for injection into services.</summary>
public interface ISdkStats
{
    DateTime InstallDate { get; }
    int AppStartCount { get; }
    bool FirstStartup { get; }
    int SessionCount { get; }
    Version AppVersion { get; }
    Version? PrevAppVersion { get; }
    float GetSessionLength(bool includeBackgroundTime);
    float GetLifetimeSessionLength(bool includeBackgroundTime);
}

/// <summary>Forwards to the SDK's statistics.</summary>
public sealed class SdkStatsWrapper(SDKStats stats) : ISdkStats
{
    public DateTime InstallDate => stats.InstallDate;
    public int AppStartCount => stats.AppStartCount;
    public bool FirstStartup => stats.FirstStartup;
    public int SessionCount => stats.SessionCount;
    /// <summary>
    /// Parsed on each read; Version.Parse needs two to four numeric parts, so "1.2.3" works but
    /// "1.2.3-beta" throws.
    /// </summary>
    public Version AppVersion => Version.Parse(stats.AppVersion);
    /// <summary>
    /// Null until SDKStats.Init has loaded the stored version.
    /// </summary>
    public Version? PrevAppVersion => stats.PrevAppVersion is { } version ? Version.Parse(version) : null;
    public float GetSessionLength(bool includeBackgroundTime) => stats.SessionLength(includeBackgroundTime);

    public float GetLifetimeSessionLength(bool includeBackgroundTime) =>
        stats.LifetimeSessionLength(includeBackgroundTime);
}
