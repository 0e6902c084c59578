namespace Zorvane.Scripts.Screens;

/// <summary>Creates map elements as they scroll into view, and releases them when they leave it.</summary>
public sealed partial class ProgressionEventMapController
{
    readonly MapControllerConfigProvider config;
    readonly MapElementObjectsPoolManager elementPool;
    readonly MapAwardsObjectsPoolManager awardPool;
    readonly MapPipeObjectsPoolManager pipePool;
    readonly MapImageObjectsPoolHelper imagePool;
    readonly bool enableImages;

    public ProgressionEventMapController(MapControllerConfigProvider config)
    {
        this.config = config;
        var view = config.MapView;
        imagePool = new(config.MapImagesTemplateProvider, view.mapImagesStorage);
        awardPool = new(view.mapAwardsStorage, config.AwardTemplateProvider);
        elementPool = new(
            view.mapElementsContainer, config.JourneyMapNodeTemplateProvider, config.MapNodeConfigProvider);
        pipePool = new(view.mapPipesContainer, config.MapPipeTemplateProvider);
        enableImages = config.RemoteConfig.GetBool("journey_map_images_enabled");
        view.OnScrolling += _ => UpdateView();
    }

    /// <summary>Raised when a map element has been created because it is in view.</summary>
    public event Action<MapElementController>? NewMapElementActiveOnScreenEvent;

    /// <summary>The ID of the journey shown on the map.</summary>
    public int InitializedWithEventId => config.EventId;
    public ProgressionEventMapView MapView => config.MapView;
    public int MinLevelNumber => config.MinLevelNumber;
    public int MaxLevelNumber => config.MaxLevelNumber;
    /// <summary>The number of the end of the path (the "banner"), which counts as one more level.</summary>
    public int MaxLevelNumberIncludeBanner => MaxLevelNumber + 1;
    public bool IsMapAnimationInProgress => config.MapView.IsMapAnimationInProgress;
    public IMapViewInfoProvider MapViewInfoProvider => config.MapViewInfoProvider;

    /// <summary>The map elements currently in view, by level number.</summary>
    public Dictionary<int, MapElementController> ActiveMapElements { get; } = [];
    /// <summary>The sections of the path beside these elements, by level number.</summary>
    public Dictionary<int, MapPipeElementController> ActiveMapPipes { get; } = [];

    public void CreateMapLine(ProgressionEventMapConfig? mapConfig) => config.MapView.CreateProgressLine(mapConfig);
    /// <summary>Scrolls to a level, and returns how long that takes in seconds.</summary>
    public float ScrollMapToLevel(int levelNumber, bool skipAnimation) =>
        config.MapView.ScrollMapTo(levelNumber, skipAnimation);
    public void SetScrollBlocker(bool enabled) => config.MapView.SetScrollBlocker(enabled);

    public void StopMapAnimation()
    {
        if (IsMapAnimationInProgress) config.MapView.StopMapAnimation();
    }

    /// <summary>Returns whether a level is won, next or still to come.</summary>
    /// <param name="nextLevel">The number of the next level to play.</param>
    public ProgressionEventNodeController.State GetNodeState(int levelNumber, int nextLevel) =>
        config.MapNodeConfigProvider.GetNodeState(levelNumber, nextLevel);

    /// <summary>Updates the elements after the map has scrolled.</summary>
    public void UpdateView()
    {
        ReleaseOutOfScreenObjects();
        PopulateMapElements();
    }

    public void PopulateMapElements()
    {
        for (var level = MinLevelNumber; level <= MaxLevelNumberIncludeBanner; level++)
        {
            if (!ActiveMapElements.ContainsKey(level) && config.MapView.IsMapElementVisibleOnViewPort(level))
            {
                CreateNewMapElement(level);
            }
        }
    }

    public void ReleaseOutOfScreenObjects()
    {
        // Keep the elements that the map's animation has yet to change. Resizing the window can move them out of view
        // for a moment.
        var end = IsMapAnimationInProgress ? MapViewInfoProvider.LastAnimatedLevel : MaxLevelNumberIncludeBanner + 1;
        for (var level = MinLevelNumber; level < end; level++)
        {
            if (ActiveMapElements.TryGetValue(level, out var element)
                && !config.MapView.IsMapElementVisibleOnViewPort(level))
            {
                ReleaseMapElement(element);
            }
        }
    }

    public void ReleaseAllElements()
    {
        foreach (var element in ActiveMapElements.Values.ToArray()) ReleaseMapElement(element);
    }
}
