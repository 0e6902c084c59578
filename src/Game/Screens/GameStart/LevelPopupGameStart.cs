using System.Collections.ObjectModel;

namespace Zorvane.Scripts.Screens;

/// <summary>Base class for popups that announce a level's goals, including the tiles to collect.</summary>
public abstract class LevelPopupGameStart : PopupGameStart
{
    const float FlightSeconds = 0.5f;

    /// <summary>Hidden when there are no tiles to collect.</summary>
    public SceneObject tiles = null!;
    public TilesCollectCounterPanel tilesCollectCounter = null!;
    /// <summary>Reserves space for the counters in the layout. Its height is set to theirs.</summary>
    public SceneObject place = null!;

    public override void OnScreenLoaded()
    {
        var noTiles = ReadOnlyDictionary<int, int>.Empty;
        var goals = Intent!.GetWinProcessor<TilesCollectWinProcessor>()?.WinConditions ?? noTiles;
        tiles.SetActive(goals.Count > 0);
        tilesCollectCounter.Initialize(
            Intent.TileCreator, goals, tilesCollected: noTiles, showStartAnimation: false);

        var scale = tilesCollectCounter.Rectangle.Parent!.LocalScale.Y;
        place.Height(tilesCollectCounter.view.Size.Y * scale);
        base.OnScreenLoaded();
    }

    protected override void TriggerPostPopupAnimation()
    {
        if (Intent!.GameGoalsView.TilesCollectCounter is { } goal)
        {
            tilesCollectCounter.FlyItemsTowards(goal, FlightSeconds, overrideSorting: true);
        }
    }
}
