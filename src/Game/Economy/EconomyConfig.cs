/*
 * Looks up each setting in remote config at the moment it is read and keeps no copy, so callers
 * that store an amount must read it again to see a change. Until the economy is active, rewards
 * read as 0 and the reward moment as null.
 */
namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Provides the economy settings from remote config.</summary>
public sealed class EconomyConfig(IRemoteConfig remoteConfig) : IEconomyConfig
{
    /// <summary>
    /// Not held back until activation, because EconomyInitializeHelper grants these coins before
    /// it.
    /// </summary>
    public int InitialCoins => remoteConfig.GetInt("initial_coins");
    public int CoinRewardForDailyChallengeWin => GetReward("dc_win");
    public int CoinRewardForClassicNoHighScore => GetReward("classic_no_high_score");
    public int CoinRewardForClassicDailyHighScore => GetReward("classic_daily_high_score");
    public int CoinRewardForClassicWeeklyHighScore => GetReward("classic_weekly_high_score");
    public int CoinRewardForClassicMonthHighScore => GetReward("classic_monthly_high_score");
    public int CoinRewardForClassicYearlyHighScore => GetReward("classic_yearly_high_score");
    public int CoinRewardForClassicAllTimeHighScore => GetReward("classic_all_time_high_score");
    public int CoinRewardForJourneyWin => GetReward("journey_win");
    public int CoinRewardForJourneyLose => GetReward("journey_lose");
    public string? CoinsRewardMoment =>
        EconomyInitializeHelper.EconomyAvailable() ? remoteConfig.GetString("coins_reward_moment") : null;

    /// <summary>
    /// The place completes the remote key, so "dc_win" reads coin_reward_for_dc_win.
    /// </summary>
    int GetReward(string place) =>
        EconomyInitializeHelper.EconomyAvailable() ? remoteConfig.GetInt($"coin_reward_for_{place}") : 0;
}
