namespace Zorvane.Gallery.Scenes;

/// <summary>The daily challenges of a player who has won most days.</summary>
static class DailyScenes
{
    /// <summary>Months of four, five and six weeks. They begin on a Monday, in the middle of a week, and on a Sunday.</summary>
    static readonly DateTime[] days = [new(2026, 6, 23), new(2026, 10, 1), new(2026, 11, 28), new(2027, 2, 12), new(2027, 8, 8)];

    public static IEnumerable<Demo> Months =>
        from day in days
        from tab in (LobbyScreen[])[LobbyScreen.Daily, LobbyScreen.Home]
        select new Demo($"daily/{day:yyyy-MM}/{tab}".ToLowerInvariant(), "wait 2; picture", game =>
        {
            game.Host.Clock.Advance((day.AddHours(9) - Time.Local).TotalSeconds);
            Sound.Output = new SoundRecorder();   // the one before would go on with months of silence
            game.Start();
            var challenges = ZorvaneDailyChallengeManager.Instance;
            for (var won = day.AddDays(-60); won < day; won = won.AddDays(1))
                if (won.Day % 5 != 3) challenges.CompleteChallenge(won);
            while (challenges.HasPendingGem()) challenges.CollectPendingGem();
            ZorvaneNavigation.Instance!.PushLobby(fade: false, LobbyScreen.Classic, animated: false, source: "", skipPopups: true);
            ZorvaneNavigation.Instance.PushLobby(fade: false, tab, animated: false, source: "", skipPopups: true);
        });
}
