/*
 * Keeps a saved flag that says whether the economy is active, and rebuilds the reward table of
 * EconomyManager when activation or the server's answer may have changed the amounts. Initialize
 * grants the initial coins, collects due pending rewards, fills the table and subscribes to
 * activation. ActivateEconomy then sets the flag once and runs the waiting handlers, among them
 * the table update.
 */
using RewardPlace = Zorvane.Scripts.Managers.Economy.EconomyManager.RewardPlace;

/// <summary>
/// Initialises and activates the economy. New players receive their initial coins right away, even though the coins may
/// stay hidden until the economy is active.
/// </summary>
public sealed class EconomyInitializeHelper(EconomyManager economyManager, IEconomyConfig economyConfig)
    : IEconomyInitializeHelper, IGameServerInitCallHandler
{
    static readonly PrefsValue<bool> economyActivated = new("EconomyActivated", false);

    Action? activatedEvent;

    public static bool EconomyAvailable() => economyActivated.Value;
    bool IEconomyInitializeHelper.EconomyAvailable() => EconomyAvailable();

    public void RegisterEconomyActivatedHandler(Action handler)
    {
        // Activation happens only once, so a late handler runs at once instead of waiting for an
        // event that has passed.
        if (EconomyAvailable()) handler();
        else activatedEvent += handler;
    }

    public void UnRegisterEconomyActivatedHandler(Action handler) => activatedEvent -= handler;

    public void ActivateEconomy()
    {
        if (EconomyAvailable()) return;

        // Set before the handlers run, because UpdateRewardsCreators reads amounts that stay 0
        // while the flag is false.
        economyActivated.Value = true;
        var handlers = activatedEvent;
        activatedEvent = null;
        Log.GuardEach(handlers);
    }

    public void Initialize()
    {
        GiveInitialRewards();
        economyManager.CollectAllPendingIds();
        UpdateRewardsCreators();
        RegisterEconomyActivatedHandler(UpdateRewardsCreators);
    }

    public void InitCallCompleted(InitCallResponse response)
    {
        // Repeats the grant in case the amount was still 0 in Initialize. Once it is given,
        // GiveInitialReward does nothing.
        GiveInitialRewards();
        UpdateRewardsCreators();
    }

    void GiveInitialRewards() => economyManager.GiveInitialReward(RewardType.Coins, economyConfig.InitialCoins);

    /// <summary>Updates the reward amounts, which are all 0 until the economy is active.</summary>
    void UpdateRewardsCreators()
    {
        // The amounts are fixed when the table is built, so it must be rebuilt to pick up new
        // ones. For places without an entry, such as MinigameWin, PrepareReward returns null.
        var creators = new Dictionary<RewardPlace, SimpleRewardCreator>
        {
            [RewardPlace.DailyChallengeWin] = Coins(economyConfig.CoinRewardForDailyChallengeWin),
            [RewardPlace.ClassicNoHighScore] = Coins(economyConfig.CoinRewardForClassicNoHighScore),
            [RewardPlace.ClassicDailyHighScore] = Coins(economyConfig.CoinRewardForClassicDailyHighScore),
            [RewardPlace.ClassicWeeklyHighScore] = Coins(economyConfig.CoinRewardForClassicWeeklyHighScore),
            [RewardPlace.ClassicMonthlyHighScore] = Coins(economyConfig.CoinRewardForClassicMonthHighScore),
            [RewardPlace.ClassicYearlyHighScore] = Coins(economyConfig.CoinRewardForClassicYearlyHighScore),
            [RewardPlace.ClassicAllTimeHighScore] = Coins(economyConfig.CoinRewardForClassicAllTimeHighScore),
            [RewardPlace.JourneyWin] = Coins(economyConfig.CoinRewardForJourneyWin),
            [RewardPlace.JourneyLose] = Coins(economyConfig.CoinRewardForJourneyLose),
        };
        economyManager.UpdateRewardsCreators(creators);
    }

    static SimpleRewardCreator Coins(int amount) => new([new(RewardType.Coins, amount)]);
}
