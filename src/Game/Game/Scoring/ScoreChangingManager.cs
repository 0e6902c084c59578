namespace Zorvane.Scripts.Managers.ScoreChanges;

public interface IScoreChangingManager
{
    bool IsDefaultBadgeStyle { get; }
}

/// <summary>Decides the style of the badges.</summary>
public sealed class ScoreChangingManager(IRemoteConfig remoteConfig) : IScoreChangingManager
{
    public bool IsDefaultBadgeStyle =>
        !DebugOptions.NewBadgeStyleEnabled
        && (remoteConfig.GetObject<BadgesConfig>("badges_config")?.Stats is not { } stats || stats.Style == "default");
}
