namespace Zorvane.Scripts.Screens;

/// <summary>The scrollable map of a journey.</summary>
public sealed partial class ProgressionEventMapView : Component
{
    public enum RectScrollDirection { None = 0, Down = 1, Up = -1 }

    /// <summary>The dependencies of the map view, and the range of its levels.</summary>
    public sealed record MapViewConfigProvider(
        ProgressionEventMapController MapController,
        MapViewAnimationController MapViewAnimationController,
        IMapElementsLayoutHelper MapElementsLayoutHelper,
        IMapPipeTemplateProvider MapPipeTemplateProvider,
        MapProgressElementsController MapProgressElementsController,
        int MinLevelNumber,
        int MaxLevelNumber);

    public ScrollView scrollRect = null!;
    /// <summary>Covers the map and blocks touches on it while active.</summary>
    public SceneObject scrollBlocker = null!;
    /// <summary>The duration of scrolling to a level, in seconds.</summary>
    public float scrollDuration = 0.65f;
    /// <summary>The delay before the reward popups of a level, in seconds.</summary>
    public float progressLineAwardPopupDelay = 0.9f;
    /// <summary>How far outside the view a map element still counts as visible.</summary>
    public float extraViewPortPadding = 200;
    public Rectangle mapProgressLineParent = null!;
    public SceneObject mapPipesContainer = null!;
    public SceneObject mapElementsContainer = null!;
    public SceneObject mapAwardsStorage = null!;
    public SceneObject mapImagesStorage = null!;
    /// <summary>The layer in front of everything along the path.</summary>
    public SceneObject frontLayer = null!;
    public MapGround ground = null!;
    /// <summary>The mist at the top of the view, behind the heading.</summary>
    public Image topMist = null!;
    /// <summary>The mist at the bottom of the view, behind the play button.</summary>
    public Image bottomMist = null!;

    MapViewConfigProvider config = null!;
    MapLineLayoutHelper lineLayout = null!;
    Tween? scrollTween;
    RectScrollDirection autoScrollDirection;
    Routine? activeMapAnimation;

    /// <summary>Raised when the map has scrolled.</summary>
    public event Action<RectScrollDirection>? OnScrolling;

    public bool Initialized { get; private set; }
    public bool IsMapAnimationInProgress => activeMapAnimation is { IsRunning: true };
    public int LastAnimatedLevelWhileAnimationIsInProgress =>
        config.MapViewAnimationController.LastAnimatedLevelWhileAnimationIsInProgress;

    public RectScrollDirection ScrollDirection =>
        autoScrollDirection != RectScrollDirection.None
            ? autoScrollDirection
            : (RectScrollDirection)MathF.Sign(scrollRect.Velocity.Y);

    public void Initialize(MapViewConfigProvider configProvider)
    {
        config = configProvider;
        lineLayout = new(
            config.MapElementsLayoutHelper,
            config.MapPipeTemplateProvider,
            config.MinLevelNumber,
            config.MaxLevelNumber);
        SetupScrollContainerSize();
        Initialized = true;
    }

    /// <summary>
    /// Sets the height of the scrollable area. In tall windows, the lawn extends past the path, so that the next level
    /// appears at the same height throughout the journey.
    /// </summary>
    void SetupScrollContainerSize()
    {
        var heightOfElements = config.MapElementsLayoutHelper.MapElementsRectHeightSum;
        var scrollDistance = config.MaxLevelNumber * GardenPath.LevelHeight;
        var height = Math.Max(heightOfElements, scrollRect.Viewport!.Size.Y + scrollDistance);
        scrollRect.Content!.SetSize(Axis.Vertical, height);
    }

    protected override void OnRectangleChanged()
    {
        if (Initialized) SetupScrollContainerSize();
    }

    /// <summary>Lays the progress line along the path and applies the journey's colours.</summary>
    public void CreateProgressLine(ProgressionEventMapConfig? mapConfig)
    {
        config.MapProgressElementsController.SetControlPoints(lineLayout.MapLineCoords);
        config.MapProgressElementsController.head.SetParent(frontLayer);
        if (mapConfig is null) return;

        config.MapProgressElementsController.Customize(mapConfig);
        ground.Customize(mapConfig);
        var mist = Look.EdgeFadeSprite(mapConfig.GroundColor);
        bottomMist.Sprite = mist;
        topMist.Sprite = mist;
    }

    public void SetupMapElementPosition(MapElementController mapElement)
    {
        var bottom = config.MapElementsLayoutHelper.GetMapElementPosition(mapElement.LevelNumber).Y;
        mapElement.Rectangle.AnchoredPosition = new(0, bottom);
    }

    public static void SetupMapPipePositionByMapElement(
        MapPipeElementController mapPipe, MapElementController mapElement) =>
        mapPipe.Rectangle.AnchoredPosition = mapElement.Rectangle.AnchoredPosition;

    public bool IsMapElementVisibleOnViewPort(int levelNumber)
    {
        var viewBottom = MathF.Abs(scrollRect.Content!.AnchoredPosition.Y);
        var viewTop = viewBottom + scrollRect.Viewport!.Size.Y;
        var bottom = config.MapElementsLayoutHelper.GetMapElementPosition(levelNumber).Y;
        var top = bottom + config.MapElementsLayoutHelper.GetMapElementSize(levelNumber).Y;
        return viewBottom - extraViewPortPadding < top && bottom < viewTop + extraViewPortPadding;
    }

    /// <returns>
    /// The scroll duration in seconds, or 0 if the animation is skipped. If the map is already scrolling to a level,
    /// does nothing and returns 0.
    /// </returns>
    public float ScrollMapTo(int levelNumber, bool skipAnimation)
    {
        if (scrollTween is not null)
        {
            ZorvaneLogger.Log(
                "Can't call ScrollMapTo, cause ScrollMapTo already in progress!",
                ZorvaneLogger.Context.ProgressionEventsMap);
            return 0;
        }

        // The end of the path counts as one more level.
        var target = Math.Min((levelNumber - 1f) / config.MaxLevelNumber, 1);
        scrollTween = UIHelpers.VerticalScrollTo(scrollRect, target, scrollDuration, out var direction)
            .Ease(Ease.Linear)
            .OnComplete(OnScrolledToLevel);
        autoScrollDirection = (RectScrollDirection)direction;
        if (skipAnimation) scrollTween.Complete();
        return scrollTween?.Duration ?? 0;
    }

    void OnScrolledToLevel()
    {
        scrollTween = null;
        autoScrollDirection = RectScrollDirection.None;
    }

    public void SetScrollBlocker(bool enabled) => scrollBlocker.SetActive(enabled);

    /// <summary>Scrolls to a level and moves the head of the progress line there, both without animation.</summary>
    public void SetDefaultMapElementsPosition(int levelNumber)
    {
        scrollTween?.Complete();
        config.MapViewAnimationController.DoMapLineProgress(levelNumber, 0);
        config.MapController.ReleaseAllElements();
        ScrollMapTo(levelNumber, skipAnimation: true);
        config.MapController.UpdateView();
        CoverGround();
    }

    public void StartPlayMapAnimationRoutine()
    {
        if (IsMapAnimationInProgress)
        {
            ZorvaneLogger.LogError(
                "Can't start map animation cause it's already running!", ZorvaneLogger.Context.ProgressionEventsMap);
        }
        else
        {
            activeMapAnimation = Run(
                config.MapViewAnimationController.PlayMapAnimation(progressLineAwardPopupDelay));
        }
    }

    public void StopMapAnimation() => Stop(activeMapAnimation);

    protected override void OnLateFrame()
    {
        if (Initialized) CoverGround();
    }

    void CoverGround() =>
        ground.CoverView(MathF.Abs(scrollRect.Content!.AnchoredPosition.Y), scrollRect.Viewport!.Size.Y);

    void OnScrollRectChanged()
    {
        if (Initialized) OnScrolling?.Invoke(ScrollDirection);
    }
}
