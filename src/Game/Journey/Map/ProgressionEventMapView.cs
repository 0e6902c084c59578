using System.Collections;

namespace Zorvane.Scripts.Screens;

/// <summary>The tall picture of a journey's way, of which the player sees a part.</summary>
public sealed partial class ProgressionEventMapView : Component
{
    public enum RectScrollDirection { None = 0, Down = 1, Up = -1 }

    /// <summary>What the map knows once its journey is there.</summary>
    public sealed record MapViewConfigProvider(
        ProgressionEventMapController MapController, MapViewAnimationController MapViewAnimationController,
        IMapElementsLayoutHelper MapElementsLayoutHelper, IMapPipeTemplateProvider MapPipeTemplateProvider,
        MapProgressElementsController MapProgressElementsController, int MinLevelNumber, int MaxLevelNumber);

    public ScrollView scrollRect = null!;
    /// <summary>Lies over the map and takes all touches while it is on.</summary>
    public SceneObject scrollBlocker = null!;
    /// <summary>In seconds.</summary>
    public float scrollDuration = 0.65f, progressLineAwardPopupDelay = 0.9f;
    /// <summary>How far beyond its edges the view counts.</summary>
    public float extraViewPortPadding = 200;
    public Rectangle mapProgressLineParent = null!;
    public SceneObject mapPipesContainer = null!, mapElementsContainer = null!, mapAwardsStorage = null!, mapImagesStorage = null!;
    /// <summary>Above all that stands along the way.</summary>
    public SceneObject front = null!;
    public MapGround ground = null!;
    /// <summary>Mist at both ends of the view, where the page says something and offers the way on.</summary>
    public Image above = null!, below = null!;

    MapViewConfigProvider config = null!;
    MapLineLayoutHelper lineLayout = null!;
    Tween? scrollTween;
    RectScrollDirection autoScrollDirection;
    Routine? activeMapAnimation;

    /// <summary>Another part of the map is seen.</summary>
    public event Action<RectScrollDirection>? OnScrolling;

    public bool Initialized { get; private set; }
    public bool IsMapAnimationInProgress => activeMapAnimation is not null;
    public int LastAnimatedLevelWhileAnimationIsInProgress => config.MapViewAnimationController.LastAnimatedLevelWhileAnimationIsInProgress;

    public RectScrollDirection ScrollDirection =>
        autoScrollDirection != RectScrollDirection.None ? autoScrollDirection
        : (RectScrollDirection)MathF.Sign(scrollRect.Velocity.Y);

    public void Initialize(MapViewConfigProvider configProvider)
    {
        config = configProvider;
        lineLayout = new(config.MapElementsLayoutHelper, config.MapPipeTemplateProvider, config.MinLevelNumber, config.MaxLevelNumber);
        SetupScrollContainerSize();
        Initialized = true;
    }

    /// <summary>In tall windows the lawn goes on behind the way's end, so that the next level always stands at the same height.</summary>
    void SetupScrollContainerSize() => scrollRect.Content!.SetSize(Axis.Vertical, Math.Max(
        config.MapElementsLayoutHelper.MapElementsRectHeightSum,
        scrollRect.Viewport!.Size.Y + config.MaxLevelNumber * GardenPath.LevelHeight));

    protected override void OnRectangleChanged()
    {
        if (Initialized) SetupScrollContainerSize();
    }

    /// <summary>Leads the line along the way, in the colours of the journey.</summary>
    public void CreateProgressLine(ProgressionEventMapConfig? mapConfig)
    {
        config.MapProgressElementsController.SetControlPoints(lineLayout.MapLineCoords);
        config.MapProgressElementsController.head.SetParent(front);
        if (mapConfig is null) return;
        config.MapProgressElementsController.Customize(mapConfig);
        ground.Customize(mapConfig);
        above.Sprite = below.Sprite = Look.MistOf(mapConfig.GroundColor);
    }

    public void SetupMapElementPosition(MapElementController mapElement) =>
        mapElement.Rectangle.AnchoredPosition = new(0, config.MapElementsLayoutHelper.GetMapElementPosition(mapElement.LevelNumber).Y);

    public static void SetupMapPipePositionByMapElement(MapPipeElementController mapPipe, MapElementController mapElement) =>
        mapPipe.Rectangle.AnchoredPosition = mapElement.Rectangle.AnchoredPosition;

    public bool IsMapElementVisibleOnViewPort(int levelNumber)
    {
        var scrolled = MathF.Abs(scrollRect.Content!.AnchoredPosition.Y);
        var from = config.MapElementsLayoutHelper.GetMapElementPosition(levelNumber).Y;
        return scrolled - extraViewPortPadding < from + config.MapElementsLayoutHelper.GetMapElementSize(levelNumber).Y
            && from < scrolled + scrollRect.Viewport!.Size.Y + extraViewPortPadding;
    }

    /// <returns>How many seconds it takes to get there. None when the map is on its way to another level, which goes on.</returns>
    public float ScrollMapTo(int levelNumber, bool skipAnimation)
    {
        if (scrollTween is not null)
        {
            ZorvaneLogger.Log("Can't call ScrollMapTo, cause ScrollMapTo already in progress!", ZorvaneLogger.Context.ProgressionEventsMap);
            return 0;
        }
        var target = Math.Min((levelNumber - 1f) / config.MaxLevelNumber, 1);   // once the end is celebrated, the level counts on
        scrollTween = UIHelpers.VerticalScrollTo(scrollRect, target, scrollDuration, out var direction).Ease(Ease.Linear).OnComplete(() =>
        {
            scrollTween = null;
            autoScrollDirection = RectScrollDirection.None;
        });
        autoScrollDirection = (RectScrollDirection)direction;
        if (skipAnimation) scrollTween.Complete();
        return scrollTween?.Duration ?? 0;
    }

    public void SetScrollBlocker(bool enabled) => scrollBlocker.SetActive(enabled);

    /// <summary>Shows the map as it is when this level is the next one.</summary>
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
            ZorvaneLogger.LogError("Can't start map animation cause it's already running!", ZorvaneLogger.Context.ProgressionEventsMap);
        else activeMapAnimation = Run(PlayMapAnimation());
    }

    public void StopMapAnimation()
    {
        Stop(activeMapAnimation);
        activeMapAnimation = null;
        config.MapViewAnimationController.Cancel();
    }

    protected override void OnLateFrame()
    {
        if (Initialized) CoverGround();
    }

    void CoverGround() => ground.Cover(MathF.Abs(scrollRect.Content!.AnchoredPosition.Y), scrollRect.Viewport!.Size.Y);

    IEnumerator PlayMapAnimation()
    {
        yield return config.MapViewAnimationController.PlayMapAnimation(progressLineAwardPopupDelay);
        activeMapAnimation = null;
    }

    void OnScrollRectChanged()
    {
        if (Initialized) OnScrolling?.Invoke(ScrollDirection);
    }
}
