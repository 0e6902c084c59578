/*
 * Builds the map of a journey by hand from a season's bundle, without a running event. The season
 * scenes call Show with a bundle name and the player's level. Show loads the configuration, wires
 * the map controller to its helpers, and then creates the line and scrolls to the level. Info
 * answers questions about the nodes and Pieces supplies their templates. Tab instead opens the
 * game's own journey screen.
 */
using static Zorvane.Scripts.Look;
using State = Zorvane.Scripts.UI.BundleObject.ProgressionEventNodeController.State;

namespace Zorvane.Gallery.Scenes;

/// <summary>The maps of the journeys, as they look in each season.</summary>
static class JourneyMapScenes
{
    [Demo("journey/map-spring", Script = "wait 2; picture")]
    static void Spring() => Show("spring", 6);
    [Demo("journey/map-summer", Script = "wait 2; picture")]
    static void Summer() => Show("summer", 6);
    [Demo("journey/map-autumn", Script = "wait 2; picture")]
    static void Autumn() => Show("autumn", 6);
    [Demo("journey/map-winter", Script = "wait 2; picture")]
    static void Winter() => Show("winter", 6);
    /// <summary>
    /// At level 1 no node is completed and only the first is available.
    /// </summary>
    [Demo("journey/map-start", Script = "wait 2; picture")]
    static void Start() => Show("spring", 1);
    /// <summary>
    /// Level 31 lies past the last of the 30 levels, so all of those are completed and the banner
    /// at the end is the available node.
    /// </summary>
    [Demo("journey/map-end", Script = "wait 2; picture")]
    static void End() => Show("spring", 31);

    [Demo("journey/tab", Script = "wait 3; picture")]
    static void Tab() => ZorvaneNavigation.Instance!.SwitchToProgressionScreen(new(), animated: true);

    /// <summary>
    /// Takes the place of the player's progress: everything is derived from one level number. Look
    /// must be set before GetConfig is called.
    /// </summary>
    sealed class Info(int level) : IMapViewInfoProvider, IMapNodeConfigProvider
    {
        public ProgressionEventsConfig Look = null!;
        public int LastAnimatedLevel => level;
        public ProgressionEventMapIntent ProgressionEventScreenIntent { get; } = new();
        /// <summary>
        /// The level parameter hides the one of the class and means the node asked about. With the
        /// player at 6, node 5 is completed, 6 is available and 7 is off.
        /// </summary>
        public State GetNodeState(int level, int compareToLevel) =>
            level < compareToLevel ? State.Completed : level == compareToLevel ? State.Available : State.Off;
        public SpecialLevelConfig.StyleVariant GetStyleVariantForNode(int levelNumber) => levelNumber == 8 ? SpecialLevelConfig.StyleVariant.Fire : default;
        /// <summary>
        /// Level 30 is the last level but not a banner, while 31 counts as both.
        /// </summary>
        public MapNodeConfig GetConfig(int levelNumber) => new()
        {
            LevelNumber = levelNumber, State = GetNodeState(levelNumber, level), StyleVariant = GetStyleVariantForNode(levelNumber), Rewards = [],
            MapConfig = Look.mapConfig, IsBannerNode = levelNumber > 30, IsLastLevelNode = levelNumber >= 30,
        };
    }

    sealed class Pieces(ProgressionEventDefaultConfig builtIn, ProgressionEventsConfig look) : IMapNodeTemplateProvider
    {
        /// <summary>
        /// Level numbers start at 1 and indexes at 0. Level 1 gives the first element, level 30 has
        /// index 29 and gives the last, and 31 gives the congratulations.
        /// </summary>
        public MapElementController GetDefaultMapNodeTemplate(int levelNumber) => levelNumber > 30 ? builtIn.mapCongrats : GetElementTemplate(levelNumber - 1, 30);
        public SceneObject? GetMapCongratsTemplate() => look.congratsElement;
        /// <summary>
        /// The pieces between the first and the last repeat in turn. With four of them, index 5
        /// would take piece 1. The array must not be empty.
        /// </summary>
        public MapElementController GetElementTemplate(int index, int totalCount) =>
            index == 0 ? builtIn.firstElement : index == totalCount - 1 ? builtIn.lastElement : builtIn.mapElements[index % builtIn.mapElements.Length];
    }

    /// <summary>
    /// Returns to the caller at the first await, so the map appears only after the bundle has
    /// loaded.
    /// </summary>
    static async void Show(string season, int level)
    {
        // Single throws unless the bundle holds exactly one such configuration.
        var journey = (await SDK.AssetBundles.LoadAssetBundle("journey_" + season))!.LoadAll<ProgressionEventsConfig>().Single();
        var view = ProgressionEventMapView.Build();
        Canvas.Of(ZorvaneNavigation.Instance!)!.Object.With(Page("Map").With(view));
        var map = view.Get<ProgressionEventMapView>()!;
        var builtIn = ProgressionEventDefaultConfig.Create();
        Info info = new(level) { Look = journey };
        Pieces pieces = new(builtIn, journey);
        MapElementsLayoutHelper layout = new();
        // The layout runs to 31, one more than the controller's highest level, to include the
        // banner.
        layout.Initialize(pieces, 1, 31);
        var line = journey.LineController!.Instantiate(map.mapProgressLineParent.Object);
        // The controller and the animation refer to each other, so both are created first. The
        // controller is initialized before the animation receives it.
        MapViewAnimationController animation = new();
        ProgressionEventMapController controller = new();
        controller.Initialize(new()
        {
            EventId = 1, MinLevelNumber = 1, MaxLevelNumber = 30, MapView = map, MapViewAnimationController = animation, MapViewInfoProvider = info,
            MapElementsLayoutHelper = layout, MapProgressElementsController = line, JourneyMapNodeTemplateProvider = pieces, MapNodeConfigProvider = info,
            AwardTemplateProvider = new AwardTemplateProvider(null, builtIn), MapImagesTemplateProvider = new MapImagesTemplateProvider(journey),
            MapPipeTemplateProvider = new MapPipeTemplateProvider(builtIn, 1, 30),
            Sharing = new(ShareButtonUI.Build().Get<ShareButtonUI>()!, null, null), RemoteConfig = Scene.Container.Resolve<IRemoteConfig>(),
        });
        animation.Initialize(controller, line, layout, null!, null!, null!);
        controller.CreateMapLine(journey.mapConfig);
        // Comes last because the elements have to exist before the map can be positioned at the
        // level.
        map.SetDefaultMapElementsPosition(level);
    }
}
