namespace Zorvane.Scripts.Screens;

// Creates and releases the map elements.
public sealed partial class ProgressionEventMapController
{
    public void CreateNewMapElement(int levelNumber)
    {
        var element = elements.GetItem(levelNumber);
        config.MapView.SetupMapElementPosition(element);
        ProcessMapElementAwards(element);
        ProcessMapElementImage(element);
        TrySpawnMapPipe(element);
        TryInitializeShareButton(element);

        ActiveMapElements[levelNumber] = element;
        PlaceBehindLowerLevels(element);
        NewMapElementActiveOnScreenEvent?.Invoke(element);
    }

    public void ReleaseMapElement(MapElementController element)
    {
        if (ActiveMapPipes.Remove(element.LevelNumber, out var pipe)) pipes.ReleaseItem(pipe);
        if (element.ThemeImageContainer is { } container)
        {
            images.Release(container);
            element.ReleaseImage();
        }
        if (element.NodeElement is { } node)
        {
            foreach (var award in node.PlacedAwards) awards.ReleaseItem(award);
            node.PlacedAwards.Clear();
        }

        ActiveMapElements.Remove(element.LevelNumber);
        elements.ReleaseItem(element);
    }

    void ProcessMapElementAwards(MapElementController element)
    {
        if (element.NodeElement is not { } node) return;

        var level = config.MapNodeConfigProvider.GetConfig(element.LevelNumber);
        foreach (var reward in level.Rewards)
        {
            if (awards.GetItem(reward) is not { } award) continue;

            var isPlaced = node.PlaceAward(reward, award, level.AssetBundleRewards, level.State);
            if (!isPlaced) awards.ReleaseItem(award);
        }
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
        element.Object.MoveFirst();
        for (var level = element.LevelNumber + 1; level <= MaxLevelNumberIncludeBanner; level++)
        {
            if (!ActiveMapElements.TryGetValue(level, out var above)) continue;

            element.Object.SiblingIndex = above.Object.SiblingIndex;   // directly in front of it
            return;
        }
    }
}
