using System.Globalization;

namespace Zorvane.Scripts.Managers;

/// <summary>Tells the player what the support team gave.</summary>
public static class ManualRewardsPopupManager
{
    const string Name = ScreenNames.ManualReward;

    /// <summary>There is a gift that the player has not heard of.</summary>
    static readonly PrefsValue<bool> showManualRewardsScreen = new("Show_Manual_Rewards_Screen", false);
    /// <summary>Its coins; empty for one that holds something else.</summary>
    static readonly PrefsValue<string> rewardAmount = new("Reward_Amount", "");

    /// <summary>Gifts that come before the player has heard of the last one are told together.</summary>
    public static void Add(RewardType kind, long quantity)
    {
        var coins = showManualRewardsScreen ? Coins : 0;
        if (kind == RewardType.Coins) coins += quantity;
        rewardAmount.Value = coins > 0 ? coins.ToString(CultureInfo.InvariantCulture) : "";
        showManualRewardsScreen.Value = true;
        // The server answers after the lobby has asked what there is to tell.
        if (ZorvaneNavigation.Instance?.Stack is [.., var front] && front is ILobbyScreen) front.OnResume();
    }

    /// <summary>Collects a gift before it tells of it: what the player reads of is in his purse.</summary>
    public static IJob CreateShowManualRewardsPopupJob() => new SimpleJob(static async () =>
    {
        var navigation = ZorvaneNavigation.Instance!;
        var lobby = navigation.Stack.LastOrDefault();
        // The next gift may come while the player reads of this one.
        while (showManualRewardsScreen && await ShowPopupJob.IsStillInFrontWhenOpen(lobby))
        {
            SingleInstance<EconomyManager>.Instance!.CollectAllPendingIds();
            showManualRewardsScreen.Value = false;
            await navigation.Push<FlexiblePopup, FlexiblePopupIntent>(CreateIntent(Coins), animated: true).AwaitScreen();
        }
    });

    public static FlexiblePopupIntent CreateIntent(long coins) => new(Name, new()
    {
        Id = Name,
        TitleTranslationKey = "Screen_Popup_ManualReward/Labels/Title",
        MessageTranslationKey = coins > 0 ? "Screen_Popup_ManualReward/Labels/Body" : "Screen_Popup_ManualReward/Labels/Helpers",
        ButtonTranslationKey = "Screen_Tutorial/Buttons/Continue",
        Amount = coins.ToString(CultureInfo.InvariantCulture),
    });

    static long Coins => long.TryParse(rewardAmount.Value, CultureInfo.InvariantCulture, out var coins) ? coins : 0;
}
