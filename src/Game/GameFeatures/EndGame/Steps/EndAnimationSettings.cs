/*
 * Picks a separate config key for wins and losses, so that each animation can be disabled or
 * shortened on its own. For example, a loss reads "game_end_lose_animation" and leaves the win
 * setting out of account.
 */
namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Reads the remote config settings for the end-of-game animation.</summary>
static class EndAnimationSettings
{
    public static bool IsEndAnimationEnabled(this IRemoteConfig config, bool success) =>
        config.GetBool(success ? "game_end_win_animation" : "game_end_lose_animation");

    public static bool IsEndAnimationShort(this IRemoteConfig config, bool success) =>
        config.GetBool(success ? "shorter_win_animations" : "shorter_lose_animations");
}
