namespace Zorvane.Scripts.Managers;

/// <summary>Tells the player about coins that the support team gave.</summary>
public static class ManualRewardsPopupManager
{
    /// <summary>There is a gift that the player has not heard of.</summary>
    public static readonly PrefsValue<bool> ShowManualRewardsScreen = new("Show_Manual_Rewards_Screen", false);
    public static readonly PrefsValue<string> RewardAmount = new("Reward_Amount", "");

    public static IJob CreateShowManualRewardsPopupJob() => SimpleJob.Nothing;
}
