/*
 * Connects the lobby tab to the missions manager through a controller. Loading creates the
 * controller, which fills the view at once, and then starts a task that waits for the opening
 * animation before it animates progress and runs the onboarding job. Later refreshes come from
 * MissionsChanged while the tab is active, and from OnResume when the player returns.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>The lobby tab with the daily missions, their rewards and the player's level.</summary>
public sealed partial class MissionsScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>
{
    public MissionsScreenView screenView = null!;

    IMissionsManager missionsManager = null!;
    IMissionsJobsProvider missionsJobsProvider = null!;
    MissionsScreenController.Factory controllers = null!;
    MissionsScreenController? missionsScreenController;
    JobsSequenceOnScreen popupSequenceJob = null!;

    public override LobbyScreen LobbyType => LobbyScreen.Missions;
    public override string ScreenName() => ScreenNames.MissionsScreen;
    protected override bool ShouldLogScreenShown() => true;

    [Inject]
    void Construct(
        IMissionsManager missionsManager,
        IMissionsJobsProvider missionsJobsProvider,
        MissionsScreenController.Factory controllers)
    {
        this.missionsManager = missionsManager;
        this.missionsJobsProvider = missionsJobsProvider;
        this.controllers = controllers;
    }

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        // The manager serves as the list provider here. Creating the controller already sets up
        // the cards, so the subscription below finds it ready.
        missionsScreenController = controllers.Create(screenView, missionsManager);
        missionsManager.MissionsChanged += OnMissionsChanged;
        popupSequenceJob = new(this, [missionsJobsProvider.GetMissionsShowOnboardingCardJob()]);
        TaskExtensions.RunTask(ShowProgress);
    }

    public override void OnResume()
    {
        base.OnResume();
        // The controller is null until OnScreenLoaded has run, so an earlier resume skips the
        // refresh.
        missionsScreenController?.OnResume();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Ends the subscription from OnScreenLoaded, as the manager would otherwise keep calling a
        // destroyed screen.
        missionsManager?.MissionsChanged -= OnMissionsChanged;
    }

    public void OnClickTutorialButton()
    {
        if (!this.IsActive()) return;
        Navigation.Push<MissionsOnboardingTutorialCardScreen, MissionsOnboardingTutorialCardScreenIntent>(
            new(), animated: true);
    }

    async Task ShowProgress()
    {
        await OpenAnimationFinished;
        // The screen can be destroyed during the wait, and its view must not be refreshed then.
        if (!this.Alive()) return;

        missionsScreenController!.Refresh();
        await popupSequenceJob.Execute();
    }

    /// <summary>
    /// Refreshes the missions. If another screen covers the tab, <see cref="OnResume"/> does this instead.
    /// </summary>
    void OnMissionsChanged()
    {
        if (this.IsActive()) missionsScreenController!.Refresh();
    }
}
