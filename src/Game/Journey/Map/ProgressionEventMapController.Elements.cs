using static Zorvane.Scripts.UI.BundleObject.ProgressionEventNodeController;

namespace Zorvane.Scripts.Screens;

// How a piece of the map is put together and taken apart.
public sealed partial class ProgressionEventMapController
{
    public void CreateNewMapElement(int levelNumber)
    {
        var element = elements.GetItem(levelNumber);
        config.MapView.SetupMapElementPosition(element);
        ProcessMapElementAwards(element);
        ProcessMapElementImage(element);
        TrySpawnMapPipe(element);
        RefreshMapElement(element);
        TryInitializeShareButton(element);
        ActiveMapElements[levelNumber] = element;
        PutBelowLowerLevels(element);
        NewMapElementActiveOnScreenEvent?.Invoke(element);
    }

    public void ReleaseMapElement(MapElementController element)
    {
        if (ActiveMapPipes.Remove(element.LevelNumber, out var pipe)) pipes.ReleaseItem(pipe);
        if (element.ThemeImageContainer is { } container) images.Release(container);
        if (element.NodeElement is { } node)
            foreach (var award in node.PlacedAwards) awards.ReleaseItem(award);
        ActiveMapElements.Remove(element.LevelNumber);
        elements.ReleaseItem(element);
    }

    void ProcessMapElementAwards(MapElementController element)
    {
        if (element.NodeElement is not { } node) return;
        var level = config.MapNodeConfigProvider.GetConfig(element.LevelNumber);
        foreach (var reward in level.Rewards)
            if (awards.GetItem(reward) is { } award && !node.PlaceAward(reward, award, level.AssetBundleRewards, level.State))
                awards.ReleaseItem(award);
        // Levels with a medallion have a colour of their own.
        if (level.MapConfig is { } look) node.Customize(look);
    }

    void ProcessMapElementImage(MapElementController element)
    {
        if (enableImages && !element.IsBannerNode && images.HasImageForLevel(element.LevelNumber))
            element.PlaceImage(images.GetContainer(element.LevelNumber));
    }

    void TrySpawnMapPipe(MapElementController element)
    {
        if (element.IsBannerNode || pipes.GetItem(element.LevelNumber) is not { } pipe) return;
        ActiveMapPipes[element.LevelNumber] = pipe;
        ProgressionEventMapView.SetupMapPipePositionByMapElement(pipe, element);
    }

    /// <summary>Levels that the player is to see won shortly stay dark until then.</summary>
    void RefreshMapElement(MapElementController element)
    {
        var isYetToCome = IsMapAnimationInProgress
            && element.LevelNumber >= config.MapView.LastAnimatedLevelWhileAnimationIsInProgress;
        element.SetInitialState(isYetToCome ? State.Off : config.MapNodeConfigProvider.GetConfig(element.LevelNumber).State);
        element.RefreshNodeState();
    }

    /// <summary>What is nearer to the player covers what lies behind it.</summary>
    void PutBelowLowerLevels(MapElementController element)
    {
        MapElementController? above = null;
        foreach (var (level, other) in ActiveMapElements)
            if (level > element.LevelNumber && (above is null || level < above.LevelNumber)) above = other;
        if (above is null) element.Object.MoveFirst();
        else element.Object.SiblingIndex = above.Object.SiblingIndex;
    }
}
