using System.Collections;

namespace Zorvane.Scripts.Screens;

// Creates the map once, when the screen first finds an active journey, and plays its animation.
public sealed partial class ProgressionEventsMapScreen
{
    const float CollectDelaySeconds = 1;

    /// <summary>The map, or null until it has been created.</summary>
    ProgressionEventMapController? mapController;

    public bool MapInitialized => mapController is not null;
    /// <summary>The ID of the journey shown on the map, or 0 if there is no map.</summary>
    public int MapInitializedId => mapController?.InitializedWithEventId ?? 0;

    public int LastAnimatedLevel => IsMapAnimationInProgress
        ? mapView.LastAnimatedLevelWhileAnimationIsInProgress
        : Math.Max(Saves.GetEventState(MapInitializedId).LastAnimatedLevel, 1);
    ProgressionEventMapIntent IMapViewInfoProvider.ProgressionEventScreenIntent => Intent!;

    public void StopMapAnimations() => mapController?.StopMapAnimation();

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

        mapController = CreateMap(journey, eventConfig);
        mapController.CreateMapLine(eventConfig?.mapConfig ?? buildInConfig.mapConfig);
        journeyName.SetTermOrText(journey.EventData.TitleTranslationKey, journey.EventData.TitleTranslationText);
        LayOutMap();
    }

    void LayOutMap()
    {
        Run(CollectSkippedRewards(LastAnimatedLevel));
        SetDefaultMapViewPosition();
    }

    ProgressionEventMapController CreateMap(ZorvaneProgressionEventData journey, ProgressionEventsConfig? eventConfig)
    {
        var levels = journey.GetLevelsIndexes();
        var first = levels[0];
        var last = levels[^1];
        var rewardsBundleId = Saves.GetEventSaveData(journey.EventData.Id)!.AssetBundleRewards;

        var lineTemplate = eventConfig?.LineController ?? buildInConfig.progressLineElement;
        var line = lineTemplate.Instantiate(mapView.mapProgressLineParent.Object);
        var pipes = new MapPipeTemplateProvider(buildInConfig, first, last);
        var templates = new JourneyMapNodeTemplateProvider(Journey, Intent!.ConfigManager, buildInConfig, levels.Count);
        var layout = new MapElementsLayoutHelper();
        layout.Initialize(templates, first, last + 1);

        var nodes = new MapNodeConfigProvider(new()
        {
            EventManager = Journey,
            MapViewInfoProvider = this,
            LevelsCount = levels.Count,
            MapConfig = eventConfig?.mapConfig ?? buildInConfig.mapConfig,
            AssetBundleRewards = rewardsBundleId,
            LevelCompleteSoundEffect = levelCompleteSoundEffect,
            EventCompleteSoundEffect = bannerCompleteSoundEffect,
            Economy = economyInitializer,
        });
        var sharing = new ShareButtonContainer.Config(
            CanShare(journey),
            shareButtonContainerTemplate,
            Intent.JourneyAnalytics.GetLogShareEvent(),
            shareButtonContainerPosition,
            static () => Localization.Translate("Share/CompleteJourney"));

        var map = new ProgressionEventMapController(new()
        {
            EventId = journey.EventData.Id,
            MinLevelNumber = first,
            MaxLevelNumber = last,
            MapView = mapView,
            MapViewInfoProvider = this,
            JourneyMapNodeTemplateProvider = templates,
            MapNodeConfigProvider = nodes,
            AwardTemplateProvider = new AwardTemplateProvider(rewardsBundleId, buildInConfig),
            MapImagesTemplateProvider = new MapImagesTemplateProvider(eventConfig),
            MapPipeTemplateProvider = pipes,
            ShareButtonContainerConfig = sharing,
            RemoteConfig = remoteConfig,
        });
        var animation = new MapViewAnimationController(map, line, layout, Journey, Saves, economy);
        mapView.Initialize(new(map, animation, layout, pipes, line, first, last));
        return map;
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
        if (mapController is null || !mapView.Object.ActiveInHierarchy) return;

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

    bool IsMapAnimationInProgress => mapController is { IsMapAnimationInProgress: true };
    bool IsJourneyOver =>
        ActiveEventData is { EventData: var journey }
        && (journey.Id != MapInitializedId || journey.IsEndedByTime());
}
