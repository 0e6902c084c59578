using System.Collections;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows after a game how far the missions are, and lets the player collect what they pay. It stays until he goes on.</summary>
public sealed partial class NewMissionsEndGameScreen : UIScreen<MissionsEndGameScreenIntent>
{
    const float LastLookSeconds = 1;

    public MissionsScreenView screenView = null!;
    /// <summary>There while a mission waits to pay.</summary>
    public SceneObject collectAll = null!;

    MissionsScreenController.Factory controllers = null!;
    MissionsScreenController? missionsScreenController;
    Task opening = Task.CompletedTask;

    [Inject]
    void Construct(MissionsScreenController.Factory controllers) => this.controllers = controllers;

    public override Task StartOpenAnimation() => opening = base.StartOpenAnimation();

    public override void OnScreenLoaded()
    {
        missionsScreenController = controllers.Create(screenView, Intent);
        screenView.CollectButtonClicked += _ => ShowCollectAll();
        ShowCollectAll();
        Run(ShowProgress());
    }

    public void OnCollectAllButtonClicked()
    {
        missionsScreenController!.CollectAll();
        ShowCollectAll();
    }

    public void OnSkipButtonClicked()
    {
        if (this.IsActive()) Close();
    }

    /// <summary>With nothing left to collect the screen goes by itself.</summary>
    public void OnCollectAnimationComplete()
    {
        if (!collectAll.ActiveSelf) Run(SkipWithDelay(LastLookSeconds));
    }

    void ShowCollectAll() => collectAll.SetActive(Intent.HasAnyMissionWithState(MissionProgressState.Completed));

    IEnumerator ShowProgress()
    {
        yield return Wait.Until(() => opening.IsCompleted);
        missionsScreenController!.Refresh();
    }

    IEnumerator SkipWithDelay(float delay)
    {
        yield return Wait.Seconds(delay);
        OnSkipButtonClicked();
    }
}
