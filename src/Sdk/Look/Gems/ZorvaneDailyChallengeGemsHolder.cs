namespace Zorvane.Scripts.Managers;

/// <summary>
/// Provides the gems that are shipped with the game. Creates the daily challenge's trophies and their empty sockets.
/// </summary>
public static class ZorvaneDailyChallengeGemsHolder
{
    public enum GemType { Small, Medium, Large, Monthly }

    static GemsConfig? gemsConfig;

    static ZorvaneDailyChallengeGemsHolder() => Statics.OnReset(static () => gemsConfig = null);

    public static GemsConfig GetGemsConfig() => gemsConfig ??= Gems.MakeConfig();

    public static Gem CreateGemTemplate(DateTime date, GemType gemType, SceneObject? parent) => gemType switch
    {
        GemType.Small => GetGemsConfig().CreateSmallCommonGem(date.Month, parent),
        GemType.Medium => GetGemsConfig().CreateMediumCommonGem(date.Month, parent),
        GemType.Large => GetGemsConfig().CreateLargeCommonGem(date.Month, parent),
        _ => GetGemsConfig().CreateGemForMonth(date.Month, parent),
    };

    /// <summary>
    /// Creates the empty socket of a trophy that is won by completing <paramref name="targetDay"/> days.
    /// </summary>
    public static Rectangle CreateGemSocket(DateTime date, GemType gemType, int targetDay, SceneObject? parent)
    {
        var socket = gemType switch
        {
            GemType.Small => GetGemsConfig().CreateSmallGemSocket(targetDay, parent),
            GemType.Medium => GetGemsConfig().CreateMediumGemSocket(targetDay, parent),
            GemType.Large => GetGemsConfig().CreateLargeGemSocket(targetDay, parent),
            _ => GetGemsConfig().CreateGemSocketForMonth(date.Month, targetDay, parent),
        };
        return socket.Rectangle;
    }
}
