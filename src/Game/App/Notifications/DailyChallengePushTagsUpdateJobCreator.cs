namespace Zorvane.Scripts.Managers;

/// <summary>
/// Sends the coin reward for winning the daily challenge to the push service, so that notifications can mention it.
/// </summary>
public static class DailyChallengePushTagsUpdateJobCreator
{
    /// <param name="updateImmediately">
    /// Whether to send the current value without waiting for the init call, which may change it.
    /// </param>
    public static IJob CreateJob(bool updateImmediately) => new SimpleJob(async () =>
    {
        if (!updateImmediately) await SDK.GameServer.InitCallTask;
        SendRewardTag();
    });

    static void SendRewardTag()
    {
        var reward = ZorvaneConfig.CoinRewardForDailyChallengeWin();
        ZorvanePushNotificationManager.SendTag("coin_reward_for_dc_win", $"{reward}");
    }
}
