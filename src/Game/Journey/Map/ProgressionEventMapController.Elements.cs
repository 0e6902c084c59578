/*
 * Assembles a level's map element from the pools and takes it apart again. PopulateMapElements
 * calls the creation for levels that come into view, and ReleaseOutOfScreenObjects and
 * ReleaseAllElements call the release. Both sides share ActiveMapElements and ActiveMapPipes,
 * which must match what is currently taken from the pools.
 */
namespace Zorvane.Scripts.Screens;

// Creates and releases the map elements.
public sealed partial class ProgressionEventMapController
{
    /// <summary>
    /// The level must not be active yet, because its entry would be overwritten and the old element
    /// could no longer be released.
    /// </summary>
    public void CreateNewMapElement(int levelNumber)
    {
        var element = elementPool.GetItem(levelNumber);
        // Must come before PlacePipe, which copies the element's position.
        config.MapView.SetupMapElementPosition(element);
        PlaceAwards(element);
        PlaceImage(element);
        PlacePipe(element);
        TryInitializeShareButton(element);

        ActiveMapElements[levelNumber] = element;
        PlaceBehindLowerLevels(element);
        NewMapElementActiveOnScreenEvent?.Invoke(element);
    }

    /// <summary>Returns an element and everything placed on it to their pools.</summary>
    public void ReleaseMapElement(MapElementController element)
    {
        if (ActiveMapPipes.Remove(element.LevelNumber, out var pipe)) pipePool.ReleaseItem(pipe);
        if (element.ThemeImageContainer is { } container)
        {
            imagePool.Release(container);
            element.ReleaseImage();
        }
        if (element.NodeElement is { } node)
        {
            foreach (var award in node.PlacedAwards) awardPool.ReleaseItem(award);
            node.PlacedAwards.Clear();
        }

        ActiveMapElements.Remove(element.LevelNumber);
        elementPool.ReleaseItem(element);
    }

    void PlaceAwards(MapElementController element)
    {
        if (element.NodeElement is not { } node) return;

        var level = config.MapNodeConfigProvider.GetConfig(element.LevelNumber);
        foreach (var reward in level.Rewards)
        {
            if (awardPool.GetItem(reward) is not { } award) continue;

            var isPlaced = node.PlaceAward(reward, award, level.AssetBundleRewards, level.State);
            // ReleaseMapElement returns only the awards in PlacedAwards, so one that was not
            // placed has to go back now.
            if (!isPlaced) awardPool.ReleaseItem(award);
        }
    }

    void PlaceImage(MapElementController element)
    {
        // Only odd levels get an image. With 3 images, level 5 shows index (5 - 1) / 2 % 3 = 2,
        // and level 7 starts again at 0.
        if (enableImages && !element.IsBannerNode && imagePool.HasImageForLevel(element.LevelNumber))
        {
            element.PlaceImage(imagePool.GetContainer(element.LevelNumber));
        }
    }

    void PlacePipe(MapElementController element)
    {
        // The end of the path is ruled out first, so that no segment is taken from the pool for
        // it.
        if (element.IsBannerNode || pipePool.GetItem(element.LevelNumber) is not { } pipe) return;

        ActiveMapPipes[element.LevelNumber] = pipe;
        ProgressionEventMapView.SetupMapPipePositionByMapElement(pipe, element);
    }

    /// <summary>Draws lower levels in front of higher ones, because they are closer to the viewer.</summary>
    void PlaceBehindLowerLevels(MapElementController element)
    {
        // Starting at the back makes the index below come out right. Adding 3 to the order 5, 4, 2
        // gives 3, 5, 4, 2, and taking the index of 4 then gives 5, 4, 3, 2. If no higher level is
        // active, the element stays at the back.
        element.Object.MoveFirst();
        for (var level = element.LevelNumber + 1; level <= MaxLevelNumberIncludeBanner; level++)
        {
            if (!ActiveMapElements.TryGetValue(level, out var above)) continue;

            // Take the place of the next higher level, which moves that level back by one.
            element.Object.SiblingIndex = above.Object.SiblingIndex;
            return;
        }
    }
}
