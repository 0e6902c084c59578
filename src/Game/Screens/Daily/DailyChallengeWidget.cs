namespace Zorvane.Scripts.Screens;

/// <summary>Offers today's challenge, or tells when the next one comes, and shows the way to the gems that the player has.</summary>
public sealed partial class DailyChallengeWidget : LobbyScreenWidget
{
    /// <summary>Today's challenge can be played.</summary>
    public UIStateBool challengeAvailableState = [];
    /// <summary>The player has earned a gem in any month.</summary>
    public UIStateBool gemsState = [];
    /// <summary>Where the widget has the month's progress, too.</summary>
    public DailyProgressView? progressView;
    /// <summary>Each holds the gem of the month.</summary>
    public SceneObject[] gemParents = [];
    public TimerView nextChallenge = null!;

    IWidgetDateProvider dateProvider = new DefaultWidgetDateProvider();

    public void SetDateProvider(IWidgetDateProvider provider) => dateProvider = provider;

    public override void Refresh()
    {
        var date = dateProvider.WidgetDate;
        challengeAvailableState.SetState(ZorvaneDailyChallengeManager.GameAvailableForSelectedDate(date));
        nextChallenge.Init(ZorvaneDailyChallengeManager.TodayDate.AddDays(1));
        gemsState.SetState(MonthOldestInfo.IsDailyGemsAvailable());
        foreach (var parent in gemParents) ShowGem(parent, date.Month);
        progressView?.SetInitialView();
    }

    public void OnClickPlayButton()
    {
        if (FindActiveScreen() is not null)
            ZorvaneDailyChallengeManager.Instance.OpenGame(
                dateProvider.WidgetDate, ScreenNames.GetScreenNameByLobbyType(LobbyType), highScoreWasBeatenInPreviousGame: false,
                skipBlockOfflineCheck: false, skipPopups: false);
    }

    public void OnClickCalendarButton() => FindActiveScreen()?.Navigation!.Push<DailyCalendarScreen, CalendarIntent>(new(), animated: true);

    public void OnClickCollectionsButton() =>
        FindActiveScreen()?.Navigation!.Push<PopupCollectionsScreen, PopupCollectionsScreen.PopupCollectionIntent>(
            new(ZorvaneDailyChallengeManager.GetCollectedGemsItems()), animated: true);

    UIScreenWithoutIntent? FindActiveScreen() => GetInParents<UIScreenWithoutIntent>() is var screen && screen.IsActive() ? screen : null;

    internal static void ShowGem(SceneObject parent, int month)
    {
        foreach (var old in parent.Children.ToArray()) old.Destroy();
        ZorvaneDailyChallengeGemsHolder.GetGemsConfig().CreateInGameGem(month, parent, addSocket: true);
    }
}
