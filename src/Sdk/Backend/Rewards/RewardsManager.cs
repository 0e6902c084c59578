namespace Corvantis.Rewards;

/// <summary>
/// Brings the grants of the game server to the player, each once: what the player has got is remembered here until the server knows it too.
/// </summary>
public sealed class RewardsManager
{
    // Files exist with this spelling.
    const string UnreportedIdsPrefsKey = "QRV_RewadsManager_ConsumedIds";
    const string RewardTransactionsPrefsKey = "QRV_RewadsManager_RewardTransactions";
    const int RetryStep = 10, LongestRetryWait = 180;

    /// <summary>An answer that was on its way meanwhile may still list them.</summary>
    readonly HashSet<long> reportedIds = [];
    List<long> unreportedIds = [];
    Dictionary<long, string> rewardTransactions = [];
    bool consumeLoopActive;

    /// <summary>
    /// A grant that the player has not got yet. Whoever hands it out says so with <see cref="ConsumeRewards(UserReward)"/>; else it comes
    /// again with the next start-up call.
    /// </summary>
    public event Action<UserReward>? RewardReceived;

    public void Init()
    {
        unreportedIds = PrefsEx.GetObject<List<long>>(UnreportedIdsPrefsKey, null) ?? [];
        rewardTransactions = PrefsEx.GetObject<Dictionary<long, string>>(RewardTransactionsPrefsKey, null) ?? [];
        SDK.GameServer.RegisterInitCallHandler(_ => TaskExtensions.RunTask(FetchUnconsumed));
    }

    /// <summary>Offers a grant to the game, unless the player has got it already.</summary>
    public void AddReward(UserReward reward)
    {
        if (reward.Status != 0 || unreportedIds.Contains(reward.Id) || reportedIds.Contains(reward.Id)) return;
        if (string.IsNullOrEmpty(reward.TransactionId))
            reward.TransactionId = rewardTransactions.GetValueOrDefault(reward.Id, reward.TransactionId!);
        else
        {
            rewardTransactions[reward.Id] = reward.TransactionId;
            Save();
        }
        RewardReceived.SafeInvoke(reward);
    }

    /// <summary>The player has got it.</summary>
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

    /// <summary>Goes on until the server knows of all; what comes in meanwhile is reported next.</summary>
    async Task ReportConsumed()
    {
        if (consumeLoopActive) return;
        consumeLoopActive = true;
        try
        {
            for (var failures = 0; unreportedIds.Count > 0;)
            {
                // A reported reward is gone from the server, so only those are reported that are on this disk by then.
                long[] sent = [.. unreportedIds];
                if (!await DiskQueue.Settle())
                {
                    await SDK.RetryCooldown(RetryStep * ++failures, LongestRetryWait);
                    continue;
                }
                var answer = await GameServer.GameServer.LoggedCall<ConsumeCallRequest, GameServerEmptyResponse>(
                    "/rewards/consume", new() { Ids = sent });
                if (!answer.IsAccepted)
                {
                    await SDK.RetryCooldown(RetryStep * ++failures, LongestRetryWait);
                    continue;
                }
                failures = 0;
                reportedIds.UnionWith(sent);
                unreportedIds.RemoveAll(reportedIds.Contains);
                foreach (var id in sent) rewardTransactions.Remove(id);
                Save();
            }
        }
        finally { consumeLoopActive = false; }
    }

    void Save()
    {
        PrefsEx.SetObject(UnreportedIdsPrefsKey, unreportedIds);
        PrefsEx.SetObject(RewardTransactionsPrefsKey, rewardTransactions);
        Prefs.SaveSoon();
    }
}
