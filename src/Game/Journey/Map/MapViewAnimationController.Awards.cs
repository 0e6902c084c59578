using System.Collections;
using State = Zorvane.Scripts.UI.BundleObject.ProgressionEventNodeController.State;

namespace Zorvane.Scripts.Screens;

// The popups that hand out what a won level gives.
public sealed partial class MapViewAnimationController
{
    /// <param name="delay">Before the first popup.</param>
    IEnumerator PlayAwardsPopupAnimation(MapElementController element, State nodeState, float delay)
    {
        showedAwardPopup = true;
        var hasChest = false;
        if (saves.GetEventSaveData(map.InitializedWithEventId) is { } save
            && save.LevelPendingIds.TryGetValue(element.LevelNumber, out var pendingId) && economy.HasReward(pendingId))
        {
            yield return Wait.Seconds(delay);
            delay = 0;
            yield return Wait.Until(IsInFront);
            hasChest = economy.HasReward(pendingId);   // if the next journey has begun meanwhile, that has paid it
            if (hasChest) yield return PushChestRewardPopup(element, pendingId, nodeState);
        }
        if (element.HasMedallionReward)
        {
            yield return Wait.Seconds(delay);
            yield return Wait.Until(IsInFront);
            if (IsJourneyOn) yield return PushMedallionRewardPopup(element, hasChest);
        }
    }

    /// <summary>Whether the map is in front. Otherwise nothing opens on top of what the player has opened over it.</summary>
    bool IsInFront() => Navigation.Stack is [.., var top] && (top == Intent.ProgressionEventNavigationScreen || top == emptyScreen);

    /// <summary>Another one has other medallions.</summary>
    bool IsJourneyOn => journey.ActiveProgressionEventData?.EventData.Id == map.InitializedWithEventId;

    static IEnumerator PushChestRewardPopup(MapElementController element, uint pendingId, State nodeState)
    {
        var popup = Navigation.Push<ChestRewardPopup, ChestRewardPopup.ChestRewardPopupIntent>(
            new(pendingId, element.NodeElement), animated: true);
        element.SetChestState(nodeState);
        // The next popup takes over while this one fades: the map between them would only flash.
        yield return Wait.Until(() => !popup.IsOpen());
    }

    IEnumerator PushMedallionRewardPopup(MapElementController element, bool followsCoins)
    {
        var popup = Navigation.Push<ProgressionEventAwardPopup, ProgressionEventAwardPopup.ProgressionEventAwardPopupData>(
            new(element.LevelNumber, element.NodeElement!, journey.ActiveProgressionEventData!.EventData.Config, followsCoins),
            animated: true);
        element.NodeElement!.HandOutMedallion();
        yield return Wait.Until(() => !popup.Alive());
    }
}
