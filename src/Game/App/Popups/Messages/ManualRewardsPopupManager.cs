namespace Zorvane.Scripts.Managers;

/// <summary>Tells the player about coins that the support team gave.</summary>
public static class ManualRewardsPopupManager
{
    const string Name = ScreenNames.ManualReward;

    /// <summary>There is a gift that the player has not heard of.</summary>
    public static readonly PrefsValue<bool> ShowManualRewardsScreen = new("Show_Manual_Rewards_Screen", false);
    public static readonly PrefsValue<string> RewardAmount = new("Reward_Amount", "");

    public static IJob CreateShowManualRewardsPopupJob() => ShowPopupJob.CreateJob<FlexiblePopup, FlexiblePopupIntent>(
        ZorvaneNavigation.Instance!,
        static () =>
        {
            ShowManualRewardsScreen.Value = false;
            return Intent;
        },
        static () => ShowManualRewardsScreen);

    /// <summary>Tells the amount of the moment, which may have come after the job was made.</summary>
    public static FlexiblePopupIntent Intent => new(Name, new()
    {
        Id = Name,
        TitleTranslationKey = "Screen_Popup_ManualReward/Labels/Title",
        MessageTranslationKey = "Screen_Popup_ManualReward/Labels/Body",
        ButtonTranslationKey = "Screen_Tutorial/Buttons/Continue",
        Amount = RewardAmount,
    });
}
