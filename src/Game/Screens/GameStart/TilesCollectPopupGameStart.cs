namespace Zorvane.Scripts.Screens;

/// <summary>Names the tiles that the level asks for.</summary>
public sealed class TilesCollectPopupGameStart : PopupGameStart
{
    const float FlightSeconds = 0.5f;

    public TilesCollectCounterPanel tilesCollectCounter = null!;
    /// <summary>As high as the counters are.</summary>
    public SceneObject place = null!;

    public override Type GetWinProcessorType() => typeof(TilesCollectWinProcessor);

    public override void OnScreenLoaded()
    {
        var goals = Intent!.GetWinProcessor<TilesCollectWinProcessor>()!.WinConditions;
        tilesCollectCounter.Initialize(Intent.TileCreator, goals, new Dictionary<int, int>(), showStartAnimation: false);
        place.Height(tilesCollectCounter.view.Size.Y * tilesCollectCounter.Rectangle.Parent!.LocalScale.Y);
        base.OnScreenLoaded();
    }

    protected override void TriggerPostPopupAnimation()
    {
        if (Intent!.GameGoalsView.TilesCollectCounter is { } goal)
            tilesCollectCounter.FlyItemsTowards(goal, FlightSeconds, overrideSorting: true);
    }
}
