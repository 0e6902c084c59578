using System.Numerics;
using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>One counter for each kind of tile that the level asks for.</summary>
public sealed partial class TilesCollectCounterPanel : GameProgressView
{
    public TileCounter tilesCounterTemplate = null!;
    public TileCreator.ViewType viewType = TileCreator.ViewType.Light;

    readonly OrderedDictionary<int, TileCounter> tileCounters = [];

    public void Initialize(TileCreator tileCreator, IReadOnlyDictionary<int, int> tilesWinCondition, IReadOnlyDictionary<int, int> tilesCollected, bool showStartAnimation)
    {
        foreach (var id in tilesWinCondition.Keys)
        {
            var counter = tilesCounterTemplate.Instantiate(Object);
            counter.CreateTile(tileCreator, id, viewType);
            tileCounters.Add(id, counter);
        }
        ResetViewValues(tilesWinCondition, tilesCollected);
        if (!showStartAnimation) return;
        foreach (var counter in tileCounters.Values) counter.SetItemVisibility(false);
    }

    public void ResetViewValues(IReadOnlyDictionary<int, int> tileCounterData, IReadOnlyDictionary<int, int> tilesCollected)
    {
        foreach (var (id, required) in tileCounterData)
            if (tileCounters.TryGetValue(id, out var counter)) counter.SetValue(tilesCollected.GetValueOrDefault(id), required);
    }

    public TileCounter? GetTileCounter(int tileId) => tileCounters.GetValueOrDefault(tileId);

    public override void OnFlyFinished() { }
    public override Vector2? TargetSize() => null;
}
