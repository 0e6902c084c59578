using System.Collections;
using AwardPopupData = Zorvane.Scripts.Screens.ProgressionEventAwardPopup.ProgressionEventAwardPopupData;
using State = Zorvane.Scripts.UI.BundleObject.ProgressionEventNodeController.State;

namespace Zorvane.Scripts.Screens;

// The popups that present the rewards of a won level.
public sealed partial class MapViewAnimationController
{
    /// <param name="delay">The delay before the first popup, in seconds.</param>
    IEnumerator PlayAwardsPopupAnimation(MapElementController element, float delay)
    {
        var hasChest = false;
        if (TryGetPendingReward(element.LevelNumber, out var pendingId))
        {
            yield return Wait.Seconds(delay);
            delay = 0;
            yield return Wait.Until(IsMapOnTop);

            // The reward has already been collected if the next journey has started in the meantime.
            hasChest = economy.HasReward(pendingId);
            if (hasChest) yield return PushChestRewardPopup(element, pendingId);
        }

        if (element.HasMedallionReward)
        {
            yield return Wait.Seconds(delay);
            yield return Wait.Until(IsMapOnTop);
            if (IsActiveJourneyShown) yield return PushMedallionRewardPopup(element, hasChest);
        }
    }

    bool TryGetPendingReward(int levelNumber, out uint pendingId)
    {
        pendingId = 0;
        return saves.GetEventSaveData(map.InitializedWithEventId) is { } save
            && save.LevelPendingIds.TryGetValue(levelNumber, out pendingId)
            && economy.HasReward(pendingId);
    }

    /// <summary>
    /// Whether the map is the top visible screen. Reward popups wait for this, so that they do not cover another
    /// screen.
    /// </summary>
    bool IsMapOnTop() =>
        Navigation.Stack is [.., var top]
        && (top == Intent.ProgressionEventNavigationScreen || top == emptyScreen);

    /// <summary>
    /// Whether the map shows the active journey. The medallion popup can only show medallions of that journey.
    /// </summary>
    bool IsActiveJourneyShown => journey.ActiveProgressionEventData?.EventData.Id == map.InitializedWithEventId;

    static IEnumerator PushChestRewardPopup(MapElementController element, uint pendingId)
    {
        var popup = Navigation.Push<ChestRewardPopup, ChestRewardPopup.ChestRewardPopupIntent>(
            new(pendingId, element.NodeElement), animated: true);
        element.SetChestState(State.Completed);
        // Do not wait for the popup to fade out; otherwise, the map would flash up before the next popup.
        yield return Wait.Until(() => !popup.IsOpen());
    }

    IEnumerator PushMedallionRewardPopup(MapElementController element, bool followsCoins)
    {
        var eventConfig = journey.ActiveProgressionEventData!.EventData.Config;
        var popup = Navigation.Push<ProgressionEventAwardPopup, AwardPopupData>(
            new(element.LevelNumber, element.NodeElement!, eventConfig, followsCoins), animated: true);
        element.NodeElement!.HideMedallion();
        yield return Wait.Until(() => !popup.Alive());
    }
}
