namespace Zorvane.Scripts.Screens;

/// <summary>Shows the player's current plant and the most recent earlier ones.</summary>
public sealed partial class PlantRoomScreen : BaseLobbyScreen<PlantRoomScreenIntent>
{
    /// <summary>Opens a game that makes the plant grow. Disabled if no such game is available.</summary>
    public Button playButton = null!;
    /// <summary>The current plant and its progress.</summary>
    public CollectionEventWidgetView plant = null!;
    public PlantShelf shelf = null!;

    IGameModeSelector gameModeSelector = null!;
    ITutorialManager tutorialManager = null!;
    ICollectionEventsManager events = null!;

    public override LobbyScreen LobbyType => LobbyScreen.PlantRoom;
    public override string ScreenName() => ScreenNames.PlantRoomScreen;
    protected override bool ShouldLogScreenShown() => true;

    [Inject]
    void Construct(
        IGameModeSelector gameModeSelector, ITutorialManager tutorialManager, ICollectionEventsManager events)
    {
        this.gameModeSelector = gameModeSelector;
        this.tutorialManager = tutorialManager;
        this.events = events;
    }

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        plant.Changed += UpdateRoom;
        UpdateRoom();

        if (!tutorialManager.IsCollectionEventsFtueTutorialAvailable()) return;
        OpenTutorial();
        tutorialManager.SeeCollectionEventsFtueTutorial();
    }

    void OpenTutorial() => Navigation.Push<CollectEventsTutorialScreen, CollectEventsTutorialScreenIntent>(
        new(ScreenName(), events.GetFirstAvailableObjective()), animated: true);

    /// <summary>
    /// Updates the play button and the shelf, for example when an event ends while the screen is open.
    /// </summary>
    void UpdateRoom()
    {
        playButton.Interactable = gameModeSelector.CanOpenCollectionEventGame();
        shelf.Refresh(plant.DisplayedObjective);
    }

    public void OnClickInfoButton()
    {
        if (this.IsActive()) OpenTutorial();
    }

    public void OnClickPlayGameButton()
    {
        if (this.IsActive()) gameModeSelector.OpenCollectionEventGame(ScreenName());
    }

    public override void OnBackButton()
    {
        if (!this.IsActive()) return;

        if (Intent!.LobbyType is LobbyScreen.ProgressionEvent or LobbyScreen.Classic)
        {
            NavigationZorvane.PushLobby(fade: false, Intent.LobbyType, animated: true, source: "", skipPopups: false);
        }
        else
        {
            base.OnBackButton();
        }
    }
}
