using System.Globalization;

namespace Zorvane.Scripts.Managers;

/// <summary>Informs the player about gifts from the support team.</summary>
public static class ManualRewardsPopupManager
{
    const string Name = ScreenNames.ManualReward;

    /// <summary>Whether there is a gift that has not been announced to the player yet.</summary>
    static readonly PrefsValue<bool> showManualRewardsScreen = new("Show_Manual_Rewards_Screen", false);
    /// <summary>The number of coins in the gift; empty if there are none.</summary>
    static readonly PrefsValue<string> rewardAmount = new("Reward_Amount", "");
    /// <summary>Whether there are power-ups that have not been announced to the player yet.</summary>
    static readonly PrefsValue<bool> hasNewPowerUps = new("Reward_Has_New_Power_Ups", false);

    /// <summary>
    /// Adds a gift to the popup. Gifts that arrive before it is shown are announced together: first all coins, then the
    /// power-ups in a popup of their own.
    /// </summary>
    public static void Add(RewardType kind, long quantity)
    {
        var coins = NewCoins;
        if (kind == RewardType.Coins) coins += quantity;
        else hasNewPowerUps.Value = true;
        rewardAmount.Value = coins > 0 ? coins.ToString(CultureInfo.InvariantCulture) : "";
        showManualRewardsScreen.Value = true;

        // The server's response may arrive after the lobby has run its popups, so run them again.
        if (ZorvaneNavigation.Instance?.Stack is [.., var front] && front is ILobbyScreen) front.OnResume();
    }

    /// <summary>
    /// Creates a job that announces pending gifts. They are collected first, so that the balance includes the coins.
    /// </summary>
    public static IJob CreateShowManualRewardsPopupJob() => new SimpleJob(static async () =>
    {
        var navigation = ZorvaneNavigation.Instance!;
        var screen = navigation.Stack.LastOrDefault();

        // Repeat this, because another gift may arrive while the popup is open.
        while ((showManualRewardsScreen || hasNewPowerUps) && await ShowPopupJob.WaitUntilReadyForPopup(screen))
        {
            SingleInstance<EconomyManager>.Instance!.CollectAllPendingIds();
            var coins = NewCoins;
            if (coins == 0) hasNewPowerUps.Value = false;
            showManualRewardsScreen.Value = false;

            var popup = navigation.Push<FlexiblePopup, FlexiblePopupIntent>(CreateIntent(coins), animated: true);
            await popup.AwaitScreen();
        }
    });

    public static FlexiblePopupIntent CreateIntent(long coins) => new(Name, new()
    {
        Id = Name,
        TitleTranslationKey = "Screen_Popup_ManualReward/Labels/Title",
        MessageTranslationKey = coins switch
        {
            <= 0 => "Screen_Popup_ManualReward/Labels/Helpers",
            1 => "Screen_Popup_ManualReward/Labels/OneCoin",
            _ => "Screen_Popup_ManualReward/Labels/Body",
        },
        ButtonTranslationKey = "Screen_Tutorial/Buttons/Continue",
        Amount = coins.ToString(CultureInfo.InvariantCulture),
    });

    /// <summary>The number of coins that have not been announced to the player yet.</summary>
    static long NewCoins
    {
        get
        {
            if (!showManualRewardsScreen) return 0;
            return long.TryParse(rewardAmount.Value, CultureInfo.InvariantCulture, out var coins) ? coins : 0;
        }
    }
}
