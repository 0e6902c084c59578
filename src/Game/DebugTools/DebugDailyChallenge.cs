namespace Zorvane.Scripts.DebugTools;

/// <summary>Wins daily challenges for a tester, to see the screens that follow from it.</summary>
public static class DebugDailyChallenge
{
    static ZorvaneDailyChallengeManager Manager => ZorvaneDailyChallengeManager.Instance;

    /// <summary>Wins the first days of a date's month.</summary>
    public static void WinDays(DateTime month, int count)
    {
        for (var i = 0; i < count; i++) Manager.CompleteChallenge(month.FirstDayOfMonth().AddDays(i));
    }

    /// <summary>Wins a year of gems and collects them.</summary>
    public static PopupCollectionsScreen.PopupCollectionIntent CollectionIntent()
    {
        for (var back = 0; back < 12; back++) WinDays(CalendarModel.Today.AddMonths(-back), Manager.MonthGemsTargets[(back + 3) % 4]);
        while (Manager.HasPendingGem()) Manager.CollectPendingGem();
        return new(ZorvaneDailyChallengeManager.GetCollectedGemsItems());
    }

    /// <summary>Lets the daily tab hand over this month's first gem, or once more the last one.</summary>
    public static async Task<DailyChallengeAwardPopup> Award()
    {
        var month = ZorvaneDailyChallengeManager.GetMonthProgressByDate(CalendarModel.Today);
        WinDays(CalendarModel.Today, Manager.MonthGemsTargets[0]);
        if (!month.HasPendingGems()) await month.ChangeDataValue(static month => month.GemsRewarded--, submitImmediately: false);
        var navigation = ZorvaneNavigation.Instance!;
        navigation.PushLobby(fade: false, LobbyScreen.Daily, animated: true, source: "", skipPopups: true);
        while (navigation.Stack is not [.., DailyChallengeAwardPopup]) await Time.NextFrame();
        return (DailyChallengeAwardPopup)navigation.Stack[^1];
    }
}
