namespace Zorvane.Scripts.Screens;

/// <summary>Offers today's challenge or shows the time until the next one.</summary>
public sealed partial class DailyChallengeWidget : LobbyScreenWidget
{
    /// <summary>Whether today's challenge can be played.</summary>
    public UIStateBool challengeAvailableState = [];
    /// <summary>Whether the player has ever earned a gem.</summary>
    public UIStateBool gemsState = [];
    /// <summary>The month's progress bar, if the widget has one.</summary>
    public DailyProgressView? progressView;
    /// <summary>Parent objects for images of the month's gem.</summary>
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
        if (FindActiveScreen() is null) return;

        ZorvaneDailyChallengeManager.Instance.OpenGame(
            dateProvider.WidgetDate,
            ScreenNames.GetScreenNameByLobbyType(LobbyType),
            highScoreWasBeatenInPreviousGame: false,
            skipBlockOfflineCheck: false,
            skipPopups: false);
    }

    public void OnClickCalendarButton() =>
        FindActiveScreen()?.Navigation!.Push<DailyCalendarScreen, CalendarIntent>(new(), animated: true);

    public void OnClickCollectionsButton()
    {
        if (FindActiveScreen() is not { } screen) return;

        var gems = ZorvaneDailyChallengeManager.GetCollectedGemsItems();
        screen.Navigation!.Push<PopupCollectionsScreen, PopupCollectionsScreen.PopupCollectionIntent>(
            new(gems), animated: true);
    }

    /// <summary>Returns the screen that contains the widget, or null if it is not active.</summary>
    UIScreenWithoutIntent? FindActiveScreen()
    {
        var screen = GetInParents<UIScreenWithoutIntent>();
        return screen.IsActive() ? screen : null;
    }

    internal static void ShowGem(SceneObject parent, int month)
    {
        foreach (var old in parent.Children.ToArray()) old.Destroy();
        ZorvaneDailyChallengeGemsHolder.GetGemsConfig().CreateInGameGem(month, parent, addSocket: true);
    }
}
