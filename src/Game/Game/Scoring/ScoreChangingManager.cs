namespace Zorvane.Scripts.Managers.ScoreChanges;

public interface IScoreChangingManager
{
    /// <summary>The badge settings from remote config; null if there are none.</summary>
    BadgesConfig? Badges { get; }
    bool IsDefaultBadgeStyle { get; }
}

/// <summary>
/// Provides the remote config settings that control which badges are shown after a move, and in which style.
/// </summary>
public sealed class ScoreChangingManager : IScoreChangingManager
{
    readonly IRemoteConfig remoteConfig;

    public ScoreChangingManager(IRemoteConfig remoteConfig)
    {
        this.remoteConfig = remoteConfig;
        ReadConfig();
        remoteConfig.Updated += ReadConfig;
    }

    public BadgesConfig? Badges { get; private set; }
    public bool IsDefaultBadgeStyle =>
        !DebugOptions.NewBadgeStyleEnabled && Badges?.Stats is null or { Style: "default" };

    void ReadConfig() => Badges = remoteConfig.GetObject<BadgesConfig>("badges_config");
}
