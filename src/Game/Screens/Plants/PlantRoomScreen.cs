namespace Zorvane.Scripts.Screens;

/// <summary>Where the player's plants stand: the one that grows, and those of earlier events.</summary>
public sealed partial class PlantRoomScreen : BaseLobbyScreen<PlantRoomScreenIntent>
{
    /// <summary>Leads to a game that makes the plant grow, if there is one.</summary>
    public Button playButton = null!;

    IGameModeSelector gameModeSelector = null!;
    ITutorialManager tutorialManager = null!;
    CollectionEventsManager events = null!;

    public override LobbyScreen LobbyType => LobbyScreen.PlantRoom;
    public override string ScreenName() => ScreenNames.PlantRoomScreen;
    protected override bool ShouldLogScreenShown() => true;

    [Inject]
    void Construct(IGameModeSelector gameModeSelector, ITutorialManager tutorialManager, CollectionEventsManager events) =>
        (this.gameModeSelector, this.tutorialManager, this.events) = (gameModeSelector, tutorialManager, events);

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        playButton.Interactable = gameModeSelector.CanOpenCollectionEventGame();
        if (!tutorialManager.IsCollectionEventsFtueTutorialAvailable()) return;
        Navigation.Push<CollectEventsTutorialScreen, CollectEventsTutorialScreenIntent>(
            new(ScreenName(), events.GetFirstAvailableObjective()), animated: true);
        tutorialManager.SeeCollectionEventsFtueTutorial();
    }

    public void OnClickPlayGameButton()
    {
        if (this.IsActive()) gameModeSelector.OpenCollectionEventGame(ScreenName());
    }

    public override void OnBackButton()
    {
        if (!this.IsActive()) return;
        if (Intent!.LobbyType is LobbyScreen.ProgressionEvent or LobbyScreen.Classic)
            NavigationZorvane.PushLobby(fade: false, Intent.LobbyType, animated: true, source: "", skipPopups: false);
        else base.OnBackButton();
    }
}
