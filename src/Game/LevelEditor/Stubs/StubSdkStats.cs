/*
 * Reports constants: zero counts and lengths, the Unix epoch as install date and, as for a game
 * that was not updated, equal current and previous versions of 0.0.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>Provides fixed usage statistics for test games.</summary>
public sealed class StubSdkStats : ISdkStats
{
    public DateTime InstallDate => DateTime.UnixEpoch;
    public int AppStartCount => 0;
    public int SessionCount => 0;
    public bool FirstStartup => false;
    public Version AppVersion { get; } = new();
    public Version? PrevAppVersion { get; } = new();
    public float GetSessionLength(bool includeBackgroundTime) => 0;
    public float GetLifetimeSessionLength(bool includeBackgroundTime) => 0;
}
