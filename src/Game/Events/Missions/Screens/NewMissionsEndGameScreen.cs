using System.Collections;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Shows mission progress after a game and lets the player collect rewards. Stays open until the player continues or
/// has collected everything.
/// </summary>
public sealed partial class NewMissionsEndGameScreen : UIScreen<MissionsEndGameScreenIntent>
{
    const float CloseDelaySeconds = 1;

    public MissionsScreenView screenView = null!;

    MissionsScreenController.Factory controllers = null!;
    MissionsScreenController? missionsScreenController;
    /// <summary>The animation that opens the screen.</summary>
    Task opening = Task.CompletedTask;

    [Inject]
    void Construct(MissionsScreenController.Factory controllers) => this.controllers = controllers;

    public override Task StartOpenAnimation() => opening = base.StartOpenAnimation();

    public override void OnScreenLoaded()
    {
        missionsScreenController = controllers.Create(screenView, Intent);
        Run(ShowProgress());
    }

    public void OnCollectAllButtonClicked() => missionsScreenController!.CollectAll();

    public void OnSkipButtonClicked()
    {
        if (this.IsActive()) Close();
    }

    /// <summary>Closes the screen automatically if there is nothing left to collect.</summary>
    public void OnCollectAnimationComplete()
    {
        var isAnythingLeft = Intent.HasAnyMissionWithState(MissionProgressState.Completed);
        if (!isAnythingLeft) Run(CloseAfterDelay());
    }

    /// <summary>Animates the missions' progress once the screen is open.</summary>
    IEnumerator ShowProgress()
    {
        yield return Wait.Until(() => opening.IsCompleted);
        missionsScreenController!.Refresh();
    }

    IEnumerator CloseAfterDelay()
    {
        yield return Wait.Seconds(CloseDelaySeconds);
        OnSkipButtonClicked();
    }
}
