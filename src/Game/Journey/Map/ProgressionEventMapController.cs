namespace Zorvane.Scripts.Screens;

/// <summary>Creates map elements as they scroll into view, and releases them when they leave it.</summary>
public sealed partial class ProgressionEventMapController
{
    readonly MapControllerConfigProvider config;
    readonly MapElementObjectsPoolManager elements;
    readonly MapAwardsObjectsPoolManager awards;
    readonly MapPipeObjectsPoolManager pipes;
    readonly MapImageObjectsPoolHelper images;
    readonly bool enableImages;

    public ProgressionEventMapController(MapControllerConfigProvider config)
    {
        this.config = config;
        var view = config.MapView;
        images = new(config.MapImagesTemplateProvider, view.mapImagesStorage);
        awards = new(view.mapAwardsStorage, config.AwardTemplateProvider);
        elements = new(view.mapElementsContainer, config.JourneyMapNodeTemplateProvider, config.MapNodeConfigProvider);
        pipes = new(view.mapPipesContainer, config.MapPipeTemplateProvider);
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
    /// <summary>The number of the end of the path, which counts as one more level.</summary>
    public int MaxLevelNumberIncludeBanner => MaxLevelNumber + 1;
    public bool IsMapAnimationInProgress => config.MapView.IsMapAnimationInProgress;
    public IMapViewInfoProvider MapViewInfoProvider => config.MapViewInfoProvider;

    /// <summary>The map elements currently in view, by level number.</summary>
    public Dictionary<int, MapElementController> ActiveMapElements { get; } = [];
    public Dictionary<int, MapPipeElementController> ActiveMapPipes { get; } = [];

    public void CreateMapLine(ProgressionEventMapConfig? mapConfig) => config.MapView.CreateProgressLine(mapConfig);
    public float ScrollMapToLevel(int levelNumber, bool skipAnimation) =>
        config.MapView.ScrollMapTo(levelNumber, skipAnimation);
    public void SetScrollBlocker(bool enabled) => config.MapView.SetScrollBlocker(enabled);

    public void StopMapAnimation()
    {
        if (IsMapAnimationInProgress) config.MapView.StopMapAnimation();
    }

    public ProgressionEventNodeController.State GetNodeState(int levelNumber, int compareToLevel) =>
        config.MapNodeConfigProvider.GetNodeState(levelNumber, compareToLevel);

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
        while (FindOutOfScreen() is { } element) ReleaseMapElement(element);

        MapElementController? FindOutOfScreen()
        {
            foreach (var (level, element) in ActiveMapElements)
            {
                if (!config.MapView.IsMapElementVisibleOnViewPort(level)) return element;
            }
            return null;
        }
    }

    public void ReleaseAllElements()
    {
        while (ActiveMapElements.Count > 0) ReleaseMapElement(ActiveMapElements.Values.First());
    }
}
