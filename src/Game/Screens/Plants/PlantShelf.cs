namespace Zorvane.Scripts.UI.CollectionEvents;

/// <summary>Shows the player's most recent earlier plants, one on each shelf.</summary>
public sealed class PlantShelf : Component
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

    /// <param name="current">The objective whose plant is not on a shelf, because the room shows it separately.</param>
    public void Refresh(Objective? current)
    {
        var grown = events.GetStartedObjectives()
            .Where(objective => objective != current && objective.CompletedStepsCount > 0)
            .Reverse()
            .Take(places.Length)
            .ToArray();

        for (var i = 0; i < places.Length; i++)
        {
            var isUsed = i < grown.Length;
            places[i].SetActive(isUsed);
            if (!isUsed) continue;

            var plant = PlantProgressView.Place(assets, grown[i], places[i].Children[0]);
            plant?.Init(grown[i], skipAnimation: true, isLobby: true);
        }
    }
}
