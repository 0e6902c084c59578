namespace Zorvane.Scripts.Managers;

/// <summary>Tells the push service what the player earns for winning the daily challenge, so that a message can name it.</summary>
public static class DailyChallengePushTagsUpdateJobCreator
{
    /// <param name="updateImmediately">Takes the reward as it is known now; otherwise the start-up call may change it first.</param>
    public static IJob CreateJob(bool updateImmediately) => new SimpleJob(async () =>
    {
        if (!updateImmediately) await SDK.GameServer.InitCallTask;
        SendReward();
    });

    static void SendReward() =>
        ZorvanePushNotificationManager.SendTag("coin_reward_for_dc_win", $"{ZorvaneConfig.CoinRewardForDailyChallengeWin()}");
}
