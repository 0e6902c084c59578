namespace Zorvane.Gallery.Scenes;

/// <summary>The daily challenges of a player who has won most days.</summary>
static class DailyScenes
{
    /// <summary>Days from months whose calendars have four, five or six rows.</summary>
    static readonly DateTime[] days =
        [new(2026, 6, 23), new(2026, 10, 1), new(2026, 11, 28), new(2027, 2, 12), new(2027, 8, 8)];

    public static IEnumerable<Demo> All =>
    [
        .. from day in days
           from tab in (LobbyScreen[])[LobbyScreen.Daily, LobbyScreen.Home]
           select Create($"{day:yyyy-MM}/{tab}", "wait 5; picture", day, tab),
        Create(
            "missed",
            "wait 4.4; picture; wait 0.6; picture day; wait 2; picture today",
            new(2026, 6, 24),
            LobbyScreen.Daily),
        Create(
            "won",
            "wait 5; picture; click HomeTab; wait 2; picture home",
            new(2026, 6, 24),
            LobbyScreen.Daily,
            isWon: true),
        Create(
            "gem",
            "wait 4; click Play; wait 5; play well 60; wait 12; click 540,1467; film 9",
            new(2026, 8, 6),
            LobbyScreen.Daily),
    ];

    /// <param name="isWon">Whether that day's challenge has been won as well.</param>
    static Demo Create(string name, string script, DateTime day, LobbyScreen tab, bool isWon = false) =>
        Demo.FromLobby(
            $"daily/{name.ToLowerInvariant()}",
            script,
            () => TaskExtensions.RunTask(() => Open(day, tab, isWon)),
            day);

    /// <summary>Opens the tab after three seconds, when the levels have been loaded in the background.</summary>
    static async Task Open(DateTime day, LobbyScreen tab, bool isWon)
    {
        await Time.Delay(3000);

        var challenges = ZorvaneDailyChallengeManager.Instance;
        for (var won = day.AddDays(-60); won < day; won = won.AddDays(1))
        {
            if (won.Day % 5 != 3) challenges.CompleteChallenge(won);
        }
        if (isWon) challenges.CompleteChallenge(day);
        while (challenges.HasPendingGem()) challenges.CollectPendingGem();

        var rules = challenges.GetTodayChallenge().Info.GameLogicComponentsProvider;
        foreach (var key in rules.GetAvailableForTutorialMechanics()) ZorvaneTutorialManager.SeeTutorial(key);

        var navigation = ZorvaneNavigation.Instance!;
        navigation.PushLobby(fade: false, LobbyScreen.Classic, animated: false, source: "", skipPopups: true);
        navigation.PushLobby(fade: false, tab, animated: false, source: "", skipPopups: true);
    }
}
