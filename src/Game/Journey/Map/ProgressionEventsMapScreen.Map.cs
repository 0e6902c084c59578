using System.Collections;

namespace Zorvane.Scripts.Screens;

// Creates the map once, when the screen first finds an active journey, and plays its animation.
public sealed partial class ProgressionEventsMapScreen
{
    /// <summary>How long the map is open before rewards from an earlier visit are collected.</summary>
    const float CollectDelaySeconds = 1;

    /// <summary>The map, or null until it has been created.</summary>
    ProgressionEventMapController? mapController;

    public bool MapInitialized => mapController is not null;
    /// <summary>The ID of the journey shown on the map, or 0 if there is no map.</summary>
    public int MapInitializedId => mapController?.InitializedWithEventId ?? 0;

    /// <summary>
    /// The level up to which the map has shown the player's progress so far. Levels before it appear as won.
    /// </summary>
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
        journeyName.SetTermOrText(journey.EventData.TitleTranslationKey, journey.EventData.TitleTranslationText);
        PrepareMap();
    }

    /// <summary>
    /// Scrolls to the player's progress and collects rewards from an earlier visit. Called whenever the map is opened.
    /// </summary>
    void PrepareMap()
    {
        Run(CollectSkippedRewards(LastAnimatedLevel));
        SetDefaultMapViewPosition();
    }

    ProgressionEventMapController CreateMap(ZorvaneProgressionEventData journey, ProgressionEventsConfig? eventConfig)
    {
        var levels = journey.GetLevelsIndexes();
        var firstLevel = levels[0];
        var lastLevel = levels[^1];
        var endOfPath = lastLevel + 1;
        var mapConfig = eventConfig?.mapConfig ?? buildInConfig.mapConfig;
        var rewardsBundleId = Saves.GetEventSaveData(journey.EventData.Id)!.AssetBundleRewards;

        var lineTemplate = eventConfig?.LineController ?? buildInConfig.progressLineElement;
        var line = lineTemplate.Instantiate(mapView.mapProgressLineParent.Object);
        var pipes = new MapPipeTemplateProvider(buildInConfig, firstLevel, lastLevel);
        var templates = new JourneyMapNodeTemplateProvider(Journey, Intent!.ConfigManager, buildInConfig, levels.Count);
        var layout = new MapElementsLayoutHelper();
        layout.Initialize(templates, firstLevel, endOfPath);

        var nodes = new MapNodeConfigProvider(new()
        {
            EventManager = Journey,
            MapViewInfoProvider = this,
            LevelsCount = levels.Count,
            MapConfig = mapConfig,
            AssetBundleRewards = rewardsBundleId,
            LevelCompleteSoundEffect = levelCompleteSoundEffect,
            EventCompleteSoundEffect = bannerCompleteSoundEffect,
            Economy = economyInitializer,
        });

        var map = new ProgressionEventMapController(new()
        {
            EventId = journey.EventData.Id,
            MinLevelNumber = firstLevel,
            MaxLevelNumber = lastLevel,
            MapView = mapView,
            MapViewInfoProvider = this,
            JourneyMapNodeTemplateProvider = templates,
            MapNodeConfigProvider = nodes,
            AwardTemplateProvider = new AwardTemplateProvider(rewardsBundleId, buildInConfig),
            MapImagesTemplateProvider = new MapImagesTemplateProvider(eventConfig),
            MapPipeTemplateProvider = pipes,
            ShareButtonContainerConfig = GetSharing(journey),
            RemoteConfig = remoteConfig,
        });
        var animation = new MapViewAnimationController(map, line, layout, Journey, Saves, economy);
        mapView.Initialize(new(map, animation, layout, pipes, line, firstLevel, lastLevel));
        map.CreateMapLine(mapConfig);
        return map;
    }

    /// <summary>
    /// Returns the settings of the button with which the player shares that they completed the journey.
    /// </summary>
    ShareButtonContainer.Config GetSharing(ZorvaneProgressionEventData journey)
    {
        var isEnabledByConfig = ZorvaneConfig.ShareButtonEnabledConfig is { JourneyWin: true };
        return new(
            ShareEnabled: isEnabledByConfig && !journey.EventData.IsEventActivation(),
            shareButtonContainerTemplate,
            Intent!.JourneyAnalytics.GetLogShareEvent(),
            shareButtonContainerPosition,
            static () => Localization.Translate("Share/CompleteJourney"));
    }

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

    /// <summary>
    /// Plays the map's progress animation if it is due, and completes when it has finished. If the journey has ended in
    /// the meantime, refreshes the page.
    /// </summary>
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
                // The map has already celebrated the end of the journey.
                mapController.ShareButtonContainer?.SetEnabledState(true);
            }
        }

        while (this.Alive() && mapController.IsMapAnimationInProgress) await Time.NextFrame();
        if (!this.Alive()) return;

        // The player may have switched to the awards, which replace this page.
        var isCurrentPage = Intent!.ProgressionEventNavigationScreen.Map == this;
        if (isCurrentPage && IsJourneyOver) RefreshIfOnTop();
    }

    bool IsMapAnimationInProgress => mapController is { IsMapAnimationInProgress: true };
    /// <summary>Whether the journey on the map has ended, or another one has become active.</summary>
    bool IsJourneyOver =>
        ActiveEventData is { EventData: var journey }
        && (journey.Id != MapInitializedId || journey.IsEndedByTime());
}
