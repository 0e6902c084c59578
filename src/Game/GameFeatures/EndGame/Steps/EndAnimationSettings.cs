namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>What the remote settings say about the animation after a game.</summary>
static class EndAnimationSettings
{
    public static bool IsEndAnimationEnabled(this IRemoteConfig config, bool success) =>
        config.GetBool(success ? "game_end_win_animation" : "game_end_lose_animation");

    public static bool IsEndAnimationShort(this IRemoteConfig config, bool success) =>
        config.GetBool(success ? "shorter_win_animations" : "shorter_lose_animations");
}
