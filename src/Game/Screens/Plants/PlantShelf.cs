namespace Zorvane.Scripts.UI.CollectionEvents;

/// <summary>Shows the player's most recent earlier plants, one on each shelf.</summary>
public sealed class PlantShelf : LobbyScreenWidget
{
    /// <summary>The shelves, each with space for one plant. Empty shelves are hidden.</summary>
    public SceneObject[] places = [];

    ICollectionEventsManager events = null!;
    CollectionEventsAssets assets = null!;

    [Inject]
    void Construct(ICollectionEventsManager events, CollectionEventsAssets assets)
    {
        this.events = events;
        this.assets = assets;
    }

    public override void Refresh()
    {
        var shown = events.GetFirstAvailableObjective() ?? events.GetPreviousObjective(objective: null);
        Objective[] grown =
        [
            .. events.GetStartedObjectives()
                .Where(objective => objective != shown && objective.CompletedStepsCount > 0).Reverse().Take(places.Length),
        ];
        for (var i = 0; i < places.Length; i++)
        {
            places[i].SetActive(i < grown.Length);
            if (i < grown.Length)
            {
                PlantProgressView.Place(assets, grown[i], places[i].Children[0])?.Init(grown[i], skipAnimation: true, isLobby: true);
            }
        }
    }
}
