namespace Zorvane.Scripts.Screens;

/// <summary>Offers today's challenge, or tells when the next one comes, and shows the way to the gems that the player has.</summary>
public sealed partial class DailyChallengeWidget : LobbyScreenWidget
{
    /// <summary>Today's challenge can be played.</summary>
    public UIStateBool challengeAvailableState = [];
    /// <summary>The player has earned a gem in any month.</summary>
    public UIStateBool gemCollectibleState = [];
    public DailyProgressView? progressView;
    /// <summary>Each holds the gem of the month.</summary>
    public SceneObject[] gemParents = [];
    public TimerView nextChallenge = null!;

    IWidgetDateProvider dateProvider = new DefaultWidgetDateProvider();

    public DailyProgressView? ProgressView => progressView;

    public void SetDateProvider(IWidgetDateProvider provider) => dateProvider = provider;

    public void SetInitialView() => progressView?.SetInitialView();

    public override void Refresh()
    {
        var date = dateProvider.WidgetDate;
        challengeAvailableState.SetState(ZorvaneDailyChallengeManager.GameAvailableForSelectedDate(date));
        nextChallenge.Init(ZorvaneDailyChallengeManager.TodayDate.AddDays(1));
        gemCollectibleState.SetState(MonthOldestInfo.IsDailyGemsAvailable());
        foreach (var parent in gemParents) ShowGem(parent, date.Month);
    }

    internal static void ShowGem(SceneObject parent, int month)
    {
        foreach (var old in parent.Children.ToArray()) old.Destroy();
        ZorvaneDailyChallengeGemsHolder.GetGemsConfig().CreateInGameGem(month, parent, addSocket: true);
    }
}
