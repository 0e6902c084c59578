namespace Corvantis.Rewards;

/// <summary>
/// Delivers rewards from the game server to the player. Received rewards are remembered on the device until they have
/// been reported to the server.
/// </summary>
public sealed class RewardsManager
{
    // "Rewads" is a typo, but existing installs store their data under these keys.
    const string UnreportedIdsPrefsKey = "QRV_RewadsManager_ConsumedIds";
    const string RewardTransactionsPrefsKey = "QRV_RewadsManager_RewardTransactions";
    const int RetryStep = 10;
    const int MaxRetryDelay = 180;

    /// <summary>
    /// The ids of rewards reported to the server since launch. A late response may still contain these rewards.
    /// </summary>
    readonly HashSet<long> reportedIds = [];

    List<long> unreportedIds = [];
    Dictionary<long, string> rewardTransactions = [];
    bool consumeLoopActive;

    /// <summary>
    /// Raised for each reward that the player has not received yet. Handlers must confirm delivery by calling
    /// <see cref="ConsumeRewards(UserReward)"/>; otherwise the reward is offered again after the next init call.
    /// </summary>
    public event Action<UserReward>? RewardReceived;

    public void Init()
    {
        unreportedIds = PrefsEx.GetObject<List<long>>(UnreportedIdsPrefsKey, null) ?? [];
        rewardTransactions = PrefsEx.GetObject<Dictionary<long, string>>(RewardTransactionsPrefsKey, null) ?? [];
        SDK.GameServer.RegisterInitCallHandler(_ => TaskExtensions.RunTask(FetchUnconsumed));
    }

    /// <summary>Raises <see cref="RewardReceived"/>, unless the player has already received the reward.</summary>
    public void AddReward(UserReward reward)
    {
        var isReceived = reward.Status != 0 || unreportedIds.Contains(reward.Id) || reportedIds.Contains(reward.Id);
        if (isReceived) return;

        if (string.IsNullOrEmpty(reward.TransactionId))
        {
            reward.TransactionId = rewardTransactions.GetValueOrDefault(reward.Id, reward.TransactionId!);
        }
        else
        {
            rewardTransactions[reward.Id] = reward.TransactionId;
            Save();
        }
        RewardReceived.SafeInvoke(reward);
    }

    /// <summary>Confirms that the player has received the reward.</summary>
    public void ConsumeRewards(UserReward reward) => ConsumeRewards([reward.Id]);

    public void ConsumeRewards(IReadOnlyList<long> ids)
    {
        unreportedIds.AddRange(ids);
        Save();
        TaskExtensions.RunTask(ReportConsumed);
    }

    async Task FetchUnconsumed()
    {
        var answer = await SDK.GameServer.Call<UnconsumedRequest, UnconsumedResponse>("/rewards/unconsumed", new());
        if (!answer.IsSuccessful || answer.Data!.Items.Count == 0) return;

        foreach (var reward in answer.Data.Items) AddReward(reward);
        await ReportConsumed();
    }

    /// <summary>
    /// Reports received rewards to the server, including those received while this runs. Retries until it succeeds.
    /// </summary>
    async Task ReportConsumed()
    {
        if (consumeLoopActive) return;

        consumeLoopActive = true;
        try
        {
            var failures = 0;
            while (unreportedIds.Count > 0)
            {
                var isReported = await TryReportConsumed([.. unreportedIds]);
                if (isReported)
                {
                    failures = 0;
                    continue;
                }
                failures++;
                await SDK.RetryCooldown(RetryStep * failures, MaxRetryDelay);
            }
        }
        finally
        {
            consumeLoopActive = false;
        }
    }

    async Task<bool> TryReportConsumed(long[] ids)
    {
        // Once rewards have been reported, the server no longer offers them, so first make sure that they are saved on
        // this device.
        var isSaved = await DiskQueue.FlushAsync();
        if (!isSaved) return false;

        var answer = await GameServer.GameServer.LoggedCall<ConsumeCallRequest, GameServerEmptyResponse>(
            "/rewards/consume", new() { Ids = ids });
        if (!answer.IsAccepted) return false;

        reportedIds.UnionWith(ids);
        unreportedIds.RemoveAll(reportedIds.Contains);
        foreach (var id in ids) rewardTransactions.Remove(id);
        Save();
        return true;
    }

    void Save()
    {
        PrefsEx.SetObject(UnreportedIdsPrefsKey, unreportedIds);
        PrefsEx.SetObject(RewardTransactionsPrefsKey, rewardTransactions);
        Prefs.SaveSoon();
    }
}
