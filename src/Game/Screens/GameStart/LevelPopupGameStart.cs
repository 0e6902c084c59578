using System.Collections.ObjectModel;

namespace Zorvane.Scripts.Screens;

/// <summary>Names the goals of a level; the tiles to collect are among them or all there is.</summary>
public abstract class LevelPopupGameStart : PopupGameStart
{
    const float FlightSeconds = 0.5f;

    /// <summary>Stays away where no tiles are to be collected.</summary>
    public SceneObject tiles = null!;
    public TilesCollectCounterPanel tilesCollectCounter = null!;
    /// <summary>As high as the counters are.</summary>
    public SceneObject place = null!;

    public override void OnScreenLoaded()
    {
        var none = ReadOnlyDictionary<int, int>.Empty;
        var goals = Intent!.GetWinProcessor<TilesCollectWinProcessor>()?.WinConditions ?? none;
        tiles.SetActive(goals.Count > 0);
        tilesCollectCounter.Initialize(Intent.TileCreator, goals, none, showStartAnimation: false);
        place.Height(tilesCollectCounter.view.Size.Y * tilesCollectCounter.Rectangle.Parent!.LocalScale.Y);
        base.OnScreenLoaded();
    }

    protected override void TriggerPostPopupAnimation()
    {
        if (Intent!.GameGoalsView.TilesCollectCounter is { } goal)
            tilesCollectCounter.FlyItemsTowards(goal, FlightSeconds, overrideSorting: true);
    }
}
