using RewardPlace = Zorvane.Scripts.Managers.Economy.EconomyManager.RewardPlace;

/// <summary>
/// The start of the economy and its switch. A new player has his first coins already while it is off, and finds them when it goes on.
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
        if (EconomyAvailable()) handler();
        else activatedEvent += handler;
    }

    public void UnRegisterEconomyActivatedHandler(Action handler) => activatedEvent -= handler;

    public void ActivateEconomy()
    {
        if (EconomyAvailable()) return;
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
        GiveInitialRewards();
        UpdateRewardsCreators();
    }

    void GiveInitialRewards() => economyManager.GiveInitialReward(RewardType.Coins, economyConfig.InitialCoins);

    /// <summary>No place pays before the economy is on: the amounts are 0 until then.</summary>
    void UpdateRewardsCreators() => economyManager.UpdateRewardsCreators(new Dictionary<RewardPlace, SimpleRewardCreator>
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
    });

    static SimpleRewardCreator Coins(int amount) => new([new(RewardType.Coins, amount)]);
}
