namespace Zorvane.Scripts.DebugTools;

/// <summary>Wins daily challenges, so that testers can see the related screens.</summary>
public static class DebugDailyChallenge
{
    static ZorvaneDailyChallengeManager Manager => ZorvaneDailyChallengeManager.Instance;

    /// <summary>Wins the given number of days from the start of the month.</summary>
    public static void WinDays(DateTime month, int count)
    {
        var firstDay = month.FirstDayOfMonth();
        for (var i = 0; i < count; i++) Manager.CompleteChallenge(firstDay.AddDays(i));
    }

    /// <summary>Creates a sample with all gems of a year.</summary>
    public static PopupCollectionsScreen.PopupCollectionIntent CollectionIntent()
    {
        var months =
            from month in Enumerable.Range(1, 12).Reverse()
            select new CollectionGemItem(new(2020, month, 1), awardsCount: 4);
        return new([.. months]);
    }

    /// <summary>
    /// Wins enough days for a gem, opens the daily challenge's tab and waits for the gem's popup. If the month's earned
    /// gems have all been collected, the last one appears again.
    /// </summary>
    public static async Task<DailyChallengeAwardPopup> Award()
    {
        var month = ZorvaneDailyChallengeManager.GetMonthProgressByDate(CalendarModel.Today);
        WinDays(CalendarModel.Today, Manager.MonthGemsTargets[0]);
        if (!month.HasPendingGems())
        {
            await month.ChangeDataValue(static month => month.GemsRewarded--, submitImmediately: false);
        }

        var navigation = ZorvaneNavigation.Instance!;
        navigation.PushLobby(fade: false, LobbyScreen.Daily, animated: true, source: "", skipPopups: true);
        while (navigation.Stack is not [.., DailyChallengeAwardPopup]) await Time.NextFrame();
        return (DailyChallengeAwardPopup)navigation.Stack[^1];
    }
}
