namespace Zorvane.Scripts.Screens;

/// <summary>Counts how often screens have been shown today.</summary>
public static class ScreenShownHelper
{
    const string Key = "screen_shown_data";

    /// <summary>
    /// Lobby screens that are counted as a group: after a launch or a game, only the first one shown is counted.
    /// </summary>
    static readonly IReadOnlyList<string> lobbyGroup =
        [ScreenNames.LobbyScreen, ScreenNames.StatsScreen, ScreenNames.ClassicScreen];

    static bool gameWasShown = true;

    static ScreenShownHelper() => Statics.OnReset(static () => gameWasShown = true);

    public static int LobbyStatsViewsToday => lobbyGroup.Sum(GetScreenShownDailyCount);

    public static int GetScreenShownDailyCount(string name) => Load().GetValueOrDefault(name);

    public static void ScreenShown(UIScreenWithoutIntent screen)
    {
        if (screen is not IScreenData data) return;

        var name = data.ScreenName();
        if (name == ScreenNames.GameScreen) gameWasShown = true;
        else if (lobbyGroup.Contains(name))
        {
            if (!gameWasShown) return;
            gameWasShown = false;
        }

        var counts = Load();
        counts[name] = counts.GetValueOrDefault(name) + 1;
        Storage.Daily.Save(Key, counts);
    }

    static Dictionary<string, int> Load() => Storage.Daily.Load<Dictionary<string, int>>(Key, null) ?? [];
}
