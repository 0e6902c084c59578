namespace Zorvane.Scripts.Managers;

/// <summary>Tells the push service what the player earns for winning the daily challenge, so that a message can name it.</summary>
public static class DailyChallengePushTagsUpdateJobCreator
{
    /// <summary>The first screen waits for the job, and a server that does not answer must not hold it up.</summary>
    const int LongestWaitMilliseconds = 500;

    /// <param name="updateImmediately">Takes the reward as it is known now; otherwise the start-up call may change it first.</param>
    public static IJob CreateJob(bool updateImmediately) => new SimpleJob(() =>
    {
        if (updateImmediately)
        {
            SendReward();
            return Task.CompletedTask;
        }
        var call = SDK.GameServer.InitCallTask;
        call.AppendCallback(SendReward);
        return Task.WhenAny(call, Time.Delay(LongestWaitMilliseconds));
    });

    static void SendReward() =>
        ZorvanePushNotificationManager.SendTag("coin_reward_for_dc_win", $"{ZorvaneConfig.CoinRewardForDailyChallengeWin()}");
}
