namespace Zorvane.Scripts.Screens;

// Creates and releases the map elements.
public sealed partial class ProgressionEventMapController
{
    public void CreateNewMapElement(int levelNumber)
    {
        var element = elements.GetItem(levelNumber);
        var level = config.MapNodeConfigProvider.GetConfig(levelNumber);
        config.MapView.SetupMapElementPosition(element);
        ProcessMapElementAwards(element, level);
        ProcessMapElementImage(element);
        TrySpawnMapPipe(element);
        element.SetInitialState(level.State);
        element.RefreshNodeState();
        TryInitializeShareButton(element);

        ActiveMapElements[levelNumber] = element;
        PlaceBehindLowerLevels(element);
        NewMapElementActiveOnScreenEvent?.Invoke(element);
    }

    public void ReleaseMapElement(MapElementController element)
    {
        if (ActiveMapPipes.Remove(element.LevelNumber, out var pipe)) pipes.ReleaseItem(pipe);
        if (element.ThemeImageContainer is { } container) images.Release(container);
        if (element.NodeElement is { } node)
        {
            foreach (var award in node.PlacedAwards) awards.ReleaseItem(award);
        }

        ActiveMapElements.Remove(element.LevelNumber);
        elements.ReleaseItem(element);
    }

    void ProcessMapElementAwards(MapElementController element, in MapNodeConfig level)
    {
        if (element.NodeElement is not { } node) return;

        foreach (var reward in level.Rewards)
        {
            if (awards.GetItem(reward) is not { } award) continue;

            var isPlaced = node.PlaceAward(reward, award, level.AssetBundleRewards, level.State);
            if (!isPlaced) awards.ReleaseItem(award);
        }

        // Apply the colours after placing the awards, because levels with a medallion have a different colour.
        if (level.MapConfig is { } look) node.Customize(look);
    }

    void ProcessMapElementImage(MapElementController element)
    {
        if (enableImages && !element.IsBannerNode && images.HasImageForLevel(element.LevelNumber))
        {
            element.PlaceImage(images.GetContainer(element.LevelNumber));
        }
    }

    void TrySpawnMapPipe(MapElementController element)
    {
        if (element.IsBannerNode || pipes.GetItem(element.LevelNumber) is not { } pipe) return;

        ActiveMapPipes[element.LevelNumber] = pipe;
        ProgressionEventMapView.SetupMapPipePositionByMapElement(pipe, element);
    }

    /// <summary>Draws lower levels in front of higher ones, because they are closer to the viewer.</summary>
    void PlaceBehindLowerLevels(MapElementController element)
    {
        MapElementController? nextAbove = null;
        foreach (var (level, other) in ActiveMapElements)
        {
            if (level <= element.LevelNumber) continue;
            if (nextAbove is null || level < nextAbove.LevelNumber) nextAbove = other;
        }

        if (nextAbove is null) element.Object.MoveFirst();
        else element.Object.SiblingIndex = nextAbove.Object.SiblingIndex;
    }
}
