using System.Collections;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Animates the player's progress along the map to the next level, presenting the rewards of the won levels on the way.
/// If all levels are won, ends with the celebration at the end of the path.
/// </summary>
public sealed partial class MapViewAnimationController(
    ProgressionEventMapController map,
    MapProgressElementsController line,
    IMapElementsLayoutHelper layout,
    IJourneyManager journey,
    IJourneySaveManager saves,
    EconomyManager economy)
{
    /// <summary>The pause before the animation, and between its end and a request to rate the game.</summary>
    const float PauseSeconds = 0.5f;
    const float SecondsBeforeShareButton = 1;
    const float SecondsAfterShareButton = 2;

    /// <summary>Blocks all input during the celebration of a completed journey.</summary>
    PopupEmpty? emptyScreen;

    /// <summary>
    /// The level up to which the running animation has shown the player's progress, or 0 if no animation is running.
    /// </summary>
    public int LastAnimatedLevelWhileAnimationIsInProgress { get; private set; }

    ProgressionEventMapIntent Intent => map.MapViewInfoProvider.ProgressionEventScreenIntent;
    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;

    /// <summary>Plays the whole animation. If it is stopped early, its result counts as shown.</summary>
    /// <param name="awardPopupDelay">
    /// The delay before a level's reward popups, in seconds. Skipped for the level where the animation starts.
    /// </param>
    public IEnumerator PlayMapAnimation(float awardPopupDelay)
    {
        var firstLevel = map.MapViewInfoProvider.LastAnimatedLevel;
        var nextLevel = journey.GetNextLevelNumber(clampLevels: false);
        var isCompleted = saves.IsCompleted(map.InitializedWithEventId);
        var hasRewards = journey.HasNonShowedAwards();   // false once the result has been saved
        try
        {
            Prepare(firstLevel, nextLevel, isCompleted);
            yield return Wait.Seconds(PauseSeconds);

            for (var level = firstLevel; level <= nextLevel; level++)
            {
                var isFirst = level == firstLevel;
                yield return AnimateLevel(level, nextLevel, isFirst, awardPopupDelay);
                LastAnimatedLevelWhileAnimationIsInProgress = level;
            }

            if (isCompleted) yield return PlayBannerNodeAnimation();
            else if (hasRewards) yield return ShowRateUs();
        }
        finally
        {
            if (isCompleted) MarkAsCelebrated();   // even if the animation was stopped before the celebration
            CloseEmptyScreen();
            map.SetScrollBlocker(false);
            LastAnimatedLevelWhileAnimationIsInProgress = 0;
        }
    }

    /// <summary>Moves the head of the progress line to a level.</summary>
    /// <param name="lineMoveDuration">The duration in seconds, or 0 to skip the animation.</param>
    public void DoMapLineProgress(int levelNumber, float lineMoveDuration)
    {
        // The level is at the upper edge of its map element.
        var position = layout.GetMapElementPosition(levelNumber);
        position.Y += layout.GetMapElementSize(levelNumber).Y;

        var move = line.AnimateProgressTowardsRectTransform(position, lineMoveDuration).Ease(Ease.Linear);
        if (lineMoveDuration <= 0) move.Complete();
    }

    /// <summary>
    /// Blocks scrolling, and saves the result up front, so that the animation is not repeated if the player leaves the
    /// map early.
    /// </summary>
    void Prepare(int firstLevel, int nextLevel, bool isCompleted)
    {
        LastAnimatedLevelWhileAnimationIsInProgress = firstLevel;
        map.SetScrollBlocker(true);
        if (isCompleted) emptyScreen = Navigation.Push<PopupEmpty>(animated: true);

        // If the journey is completed, the next level is the end of the path. Save one more, so that the map shows the
        // end as completed too.
        var shownLevel = isCompleted ? nextLevel + 1 : nextLevel;
        saves.SaveEventState(map.InitializedWithEventId, (ref state) => state.LastAnimatedLevel = shownLevel);
    }

    /// <summary>Moves to the level, presents its rewards if it is won, and then shows its new state.</summary>
    IEnumerator AnimateLevel(int level, int nextLevel, bool isFirst, float awardPopupDelay)
    {
        var moveDuration = map.ScrollMapToLevel(level, skipAnimation: false);
        while (!map.ActiveMapElements.ContainsKey(level)) yield return null;   // until it has scrolled into view

        var element = map.ActiveMapElements[level];
        if (!isFirst) DoMapLineProgress(level, moveDuration);

        var isWon = level < nextLevel;
        if (isWon && element.HasReward) yield return PlayAwardsPopupAnimation(element, isFirst ? 0 : awardPopupDelay);

        yield return element.SetState(map.GetNodeState(level, nextLevel), moveDuration);
    }

    /// <summary>Celebrates the completed journey at the end of the path, then opens the awards page.</summary>
    IEnumerator PlayBannerNodeAnimation()
    {
        MarkAsCelebrated();   // first, so that a crash does not repeat the celebration
        yield return Wait.Seconds(SecondsBeforeShareButton);

        map.ShareButtonContainer?.SetEnabledState(true);
        yield return Wait.Seconds(SecondsAfterShareButton);

        CloseEmptyScreen();
        Intent.IsEventFinished = true;
        SDK.Analytics.SetScreenSource("event_complete");
        TaskExtensions.RunTask(() => Intent.ProgressionEventNavigationScreen.NavigateToAwardsScreen(Intent));
    }

    void MarkAsCelebrated() =>
        saves.SaveEventState(map.InitializedWithEventId, static (ref state) => state.CompletedAnimated = true);

    void CloseEmptyScreen()
    {
        if (emptyScreen.IsOpen()) emptyScreen!.Close();
    }

    static IEnumerator ShowRateUs()
    {
        yield return Wait.Seconds(PauseSeconds);
        var request = RateUsManager.CreateShowRateUsJob(RateUsTriggerType.RateUsJourneyAward).Execute();
        yield return Wait.Until(() => request.IsCompleted);
    }
}
