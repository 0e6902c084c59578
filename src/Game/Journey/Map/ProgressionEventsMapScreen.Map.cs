using System.Collections;

namespace Zorvane.Scripts.Screens;

// Creates the map once, when the screen first finds an active journey, and plays its animation.
public sealed partial class ProgressionEventsMapScreen
{
    const float CollectDelaySeconds = 1;

    ProgressionEventMapController mapController = new();

    public int MapInitializedId => mapController.InitializedWithEventId;
    public bool MapInitialized => mapController.Initialized;

    public int LastAnimatedLevel => Math.Max(Saves.GetEventState(MapInitializedId).LastAnimatedLevel, 1);
    ProgressionEventMapIntent IMapViewInfoProvider.ProgressionEventScreenIntent => Intent!;

    public void StopMapAnimations()
    {
        if (MapInitialized) mapController.StopMapAnimation();
    }

    public void SetDefaultMapViewPosition() => mapView.SetDefaultMapElementsPosition(LastAnimatedLevel);

    void SetUpMap()
    {
        if (MapInitialized || Intent!.GetEventState() != ProgressionEventManager.EventStates.Active) return;
        if (ActiveEventData is not { } journey) return;

        mapOpenedEventIds.Add(journey.EventData.Id);
        var eventConfig = Intent.ConfigManager.GetMainConfig(Journey.GetActiveEventSaveData()!.AssetBundle);
        // Journeys without assets, such as the built-in one, have no popup to announce them, so they are marked as
        // announced here.
        if (eventConfig is null && !Saves.GetEventState(journey.EventData.Id).WasPopupShown)
        {
            Journey.SeeSurfacingPopupForActiveEvent();
        }

        SetupMapController(journey, eventConfig);
        mapController.CreateMapLine(eventConfig?.mapConfig ?? buildInConfig.mapConfig);
        journeyName.SetTermOrText(journey.EventData.TitleTranslationKey, journey.EventData.TitleTranslationText);
        LayOutMap();
    }

    void LayOutMap()
    {
        Run(CollectSkippedRewards(LastAnimatedLevel));
        SetDefaultMapViewPosition();
    }

    void SetupMapController(ZorvaneProgressionEventData journey, ProgressionEventsConfig? eventConfig)
    {
        var levels = journey.GetLevelsIndexes();
        var first = levels[0];
        var last = levels[^1];
        var rewardsBundleId = Saves.GetEventSaveData(journey.EventData.Id)!.AssetBundleRewards;

        var lineTemplate = eventConfig?.LineController ?? buildInConfig.progressLineElement;
        var line = lineTemplate.Instantiate(mapView.mapProgressLineParent.Object);
        var templates = new JourneyMapNodeTemplateProvider(Journey, Intent!.ConfigManager, buildInConfig, levels.Count);
        var layout = new MapElementsLayoutHelper();
        layout.Initialize(templates, first, last + 1);

        var animation = new MapViewAnimationController();
        mapController = new();
        mapController.Initialize(new()
        {
            EventId = journey.EventData.Id,
            MinLevelNumber = first,
            MaxLevelNumber = last,
            MapView = mapView,
            MapViewAnimationController = animation,
            MapViewInfoProvider = this,
            MapElementsLayoutHelper = layout,
            MapProgressElementsController = line,
            JourneyMapNodeTemplateProvider = templates,
            MapNodeConfigProvider = new MapNodeConfigProvider(new()
            {
                EventManager = Journey,
                MapViewInfoProvider = this,
                LevelsCount = levels.Count,
                MapConfig = eventConfig?.mapConfig ?? buildInConfig.mapConfig,
                AssetBundleRewards = rewardsBundleId,
                LevelCompleteSoundEffect = levelCompleteSoundEffect,
                EventCompleteSoundEffect = bannerCompleteSoundEffect,
                Economy = economyInitializer,
            }),
            AwardTemplateProvider = new AwardTemplateProvider(rewardsBundleId, buildInConfig),
            MapImagesTemplateProvider = new MapImagesTemplateProvider(eventConfig),
            MapPipeTemplateProvider = new MapPipeTemplateProvider(buildInConfig, first, last),
            ShareButtonContainerConfig = new(
                CanShare(journey),
                shareButtonContainerTemplate,
                Intent.JourneyAnalytics.GetLogShareEvent(),
                shareButtonContainerPosition,
                static () => Localization.Translate("Share/CompleteJourney")),
            RemoteConfig = remoteConfig,
        });
        animation.Initialize(mapController, line, layout, Journey, Saves, economy);
    }

    /// <summary>Whether the player can share that they completed the journey.</summary>
    static bool CanShare(ZorvaneProgressionEventData journey) =>
        ZorvaneConfig.ShareButtonEnabledConfig is { JourneyWin: true } && !journey.EventData.IsEventActivation();

    /// <summary>
    /// Collects the rewards that were not presented because the player left the map during its animation.
    /// </summary>
    IEnumerator CollectSkippedRewards(int lastAnimatedLevel)
    {
        yield return Wait.Seconds(CollectDelaySeconds);
        if (Saves.GetEventSaveData(MapInitializedId) is not { } save) yield break;

        foreach (var (level, pendingId) in save.LevelPendingIds)
        {
            if (level < lastAnimatedLevel && economy.HasReward(pendingId)) economy.CollectAllReward(pendingId);
        }
    }

    /// <summary>Plays the map's progress animation if it is due, and completes when it has finished.</summary>
    async Task PlayMapAnimationTask()
    {
        if (!MapInitialized || !mapView.Object.ActiveInHierarchy) return;

        if (!mapController.IsMapAnimationInProgress)
        {
            if (LastAnimatedLevel < Journey.GetNextLevelNumber(clampLevels: false))
            {
                mapView.StartPlayMapAnimationRoutine();
            }
            else if (LastAnimatedLevel > mapController.MaxLevelNumber)
            {
                mapController.ShareButtonContainer?.SetEnabledState(true);
            }
        }

        while (this.Alive() && mapController.IsMapAnimationInProgress) await Time.NextFrame();
        if (!this.Alive()) return;

        var isCurrentMap = Intent!.ProgressionEventNavigationScreen.Map == this;
        if (isCurrentMap && IsJourneyOver) OnTimeUp();
    }

    bool IsMapAnimationInProgress => MapInitialized && mapController.IsMapAnimationInProgress;
    bool IsJourneyOver =>
        ActiveEventData is { EventData: var journey }
        && (journey.Id != MapInitializedId || journey.IsEndedByTime());
}
