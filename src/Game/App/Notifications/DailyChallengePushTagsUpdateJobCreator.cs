namespace Zorvane.Scripts.Managers;

/// <summary>Tells the push service what the player earns for winning the daily challenge, so that a message can name it.</summary>
public static class DailyChallengePushTagsUpdateJobCreator
{
    const string RewardTag = "coin_reward_for_dc_win";
    /// <summary>The first screen waits for the job, and a server that does not answer must not hold it up.</summary>
    const int LongestWaitMilliseconds = 3000;

    /// <param name="updateImmediately">Takes the reward as it is known now; otherwise the start-up call may change it first.</param>
    public static IJob CreateJob(bool updateImmediately) => new SimpleJob(async () =>
    {
        if (!updateImmediately) await Task.WhenAny(SDK.GameServer.InitCallTask, Time.Delay(LongestWaitMilliseconds));
        ZorvanePushNotificationManager.SendTag(RewardTag, $"{ZorvaneConfig.CoinRewardForDailyChallengeWin()}");
    });
}
