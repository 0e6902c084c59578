using System.Collections;
using State = Zorvane.Scripts.UI.BundleObject.ProgressionEventNodeController.State;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Animates the player's progress along the map to the next level, presenting the rewards of the won levels on the way.
/// If all levels are won, ends with the celebration at the end of the path.
/// </summary>
public sealed partial class MapViewAnimationController
{
    const float PauseSeconds = 0.5f;
    const float SecondsBeforeSharing = 1;
    const float SecondsAfterSharing = 2;

    ProgressionEventMapController map = null!;
    MapProgressElementsController line = null!;
    IMapElementsLayoutHelper layout = null!;
    IJourneyManager journey = null!;
    IJourneySaveManager saves = null!;
    EconomyManager economy = null!;

    readonly Queue<MapElementController> nonProcessedMapElements = [];
    int startAnimationLevel;
    bool showedAwardPopup;
    bool hasReachedNextLevel;
    PopupEmpty? emptyScreen;

    /// <summary>The level that the animation has reached, or 0 if no animation is running.</summary>
    public int LastAnimatedLevelWhileAnimationIsInProgress { get; private set; }

    ProgressionEventMapIntent Intent => map.MapViewInfoProvider.ProgressionEventScreenIntent;
    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;

    public void Initialize(
        ProgressionEventMapController map,
        MapProgressElementsController line,
        IMapElementsLayoutHelper layout,
        IJourneyManager journey,
        IJourneySaveManager saves,
        EconomyManager economy)
    {
        this.map = map;
        this.line = line;
        this.layout = layout;
        this.journey = journey;
        this.saves = saves;
        this.economy = economy;
    }

    /// <param name="progressLineAwardPopupDelay">
    /// The delay before a level's reward popups, in seconds. Skipped for the level where the animation starts.
    /// </param>
    public IEnumerator PlayMapAnimation(float progressLineAwardPopupDelay)
    {
        SetupController(out var nextLevelNumber);
        yield return Wait.Seconds(PauseSeconds);

        foreach (var element in map.ActiveMapElements.Values.OrderBy(static element => element.LevelNumber))
        {
            AddMapElementToProcessingQueue(element);
        }

        while (!hasReachedNextLevel)
        {
            if (!nonProcessedMapElements.TryDequeue(out var element)) yield return null;
            else if (ShouldProcessMapElement(element, startAnimationLevel, nextLevelNumber))
            {
                var lineMoveDuration = map.ScrollMapToLevel(element.LevelNumber, skipAnimation: false);
                yield return ProcessMapElementAnimation(
                    element, nextLevelNumber, progressLineAwardPopupDelay, lineMoveDuration);
            }
        }

        if (showedAwardPopup)
        {
            yield return Wait.Seconds(PauseSeconds);
            yield return ShowRateUs();
        }
        ResetController();
    }

    /// <summary>
    /// Cleans up after the animation was stopped early. If the journey is completed, its celebration counts as shown.
    /// </summary>
    public void Cancel()
    {
        if (saves.IsCompleted(map.InitializedWithEventId)) MarkAsCelebrated();
        if (emptyScreen.IsOpen()) emptyScreen!.Close();
        ResetController();
    }

    /// <summary>Moves the head of the progress line to a level.</summary>
    public void DoMapLineProgress(int levelNumber, float lineMoveDuration)
    {
        var place = layout.GetMapElementPosition(levelNumber);
        place.Y += layout.GetMapElementSize(levelNumber).Y;

        var move = line.AnimateProgressTowardsRectTransform(place, lineMoveDuration).Ease(Ease.Linear);
        if (lineMoveDuration <= 0) move.Complete();
    }

    /// <summary>
    /// Prepares the animation. Saves its result up front, so that it is not repeated if the player leaves the map
    /// early.
    /// </summary>
    void SetupController(out int nextLevelNumber)
    {
        ResetController();
        startAnimationLevel = map.MapViewInfoProvider.LastAnimatedLevel;
        LastAnimatedLevelWhileAnimationIsInProgress = startAnimationLevel;

        var eventId = map.InitializedWithEventId;
        nextLevelNumber = journey.GetNextLevelNumber(clampLevels: false);
        var animatedLevel = nextLevelNumber;
        if (saves.IsCompleted(eventId))
        {
            animatedLevel++;
            emptyScreen = Navigation.Push<PopupEmpty>(animated: true);
        }

        map.SetScrollBlocker(true);
        saves.SaveEventState(eventId, saves.GetEventState(eventId) with { LastAnimatedLevel = animatedLevel });
        map.NewMapElementActiveOnScreenEvent += AddMapElementToProcessingQueue;
    }

    void ResetController()
    {
        map.NewMapElementActiveOnScreenEvent -= AddMapElementToProcessingQueue;
        map.SetScrollBlocker(false);
        showedAwardPopup = false;
        hasReachedNextLevel = false;
        startAnimationLevel = 0;
        LastAnimatedLevelWhileAnimationIsInProgress = 0;
        nonProcessedMapElements.Clear();
        emptyScreen = null;
    }

    void AddMapElementToProcessingQueue(MapElementController element) => nonProcessedMapElements.Enqueue(element);

    static bool ShouldProcessMapElement(MapElementController element, int from, int till) =>
        element.LevelNumber >= from && element.LevelNumber <= till;

    IEnumerator ProcessMapElementAnimation(
        MapElementController element, int nextLevelNumber, float delay, float lineMoveDuration)
    {
        var state = map.GetNodeState(element.LevelNumber, nextLevelNumber);
        yield return AnimateMapElement(element, state, delay, lineMoveDuration);
        hasReachedNextLevel = state == State.Available;
        LastAnimatedLevelWhileAnimationIsInProgress = element.LevelNumber;
    }

    IEnumerator AnimateMapElement(MapElementController element, State nodeState, float delay, float lineMoveDuration)
    {
        var isFirst = element.LevelNumber == startAnimationLevel;
        if (!isFirst) DoMapLineProgress(element.LevelNumber, lineMoveDuration);

        if (element.HasReward && nodeState == State.Completed)
        {
            yield return PlayAwardsPopupAnimation(element, nodeState, isFirst ? 0 : delay);
        }

        yield return element.SetState(nodeState, lineMoveDuration);
        if (element.IsBannerNode) yield return PlayBannerNodeAnimation();
    }

    IEnumerator PlayBannerNodeAnimation()
    {
        MarkAsCelebrated();
        yield return Wait.Seconds(SecondsBeforeSharing);

        map.ShareButtonContainer?.SetEnabledState(true);
        yield return Wait.Seconds(SecondsAfterSharing);

        if (emptyScreen.IsOpen()) emptyScreen!.Close();
        Intent.IsEventFinished = true;
        SDK.Analytics.SetScreenSource("event_complete");
        showedAwardPopup = false;   // skips the rating request, because the awards page is about to open
        TaskExtensions.RunTask(() => Intent.ProgressionEventNavigationScreen.NavigateToAwardsScreen(Intent));
    }

    void MarkAsCelebrated() =>
        saves.SaveEventState(map.InitializedWithEventId, static (ref state) => state.CompletedAnimated = true);

    static IEnumerator ShowRateUs()
    {
        var request = RateUsManager.CreateShowRateUsJob(RateUsTriggerType.RateUsJourneyAward).Execute();
        yield return Wait.Until(() => request.IsCompleted);
    }
}
