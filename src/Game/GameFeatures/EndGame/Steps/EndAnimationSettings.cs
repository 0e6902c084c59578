namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>The remote config values for the animation at the end of a game.</summary>
static class EndAnimationSettings
{
    public static bool IsEndAnimationEnabled(this IRemoteConfig config, bool success) =>
        config.GetBool(success ? "game_end_win_animation" : "game_end_lose_animation");

    public static bool IsEndAnimationShort(this IRemoteConfig config, bool success) =>
        config.GetBool(success ? "shorter_win_animations" : "shorter_lose_animations");
}
