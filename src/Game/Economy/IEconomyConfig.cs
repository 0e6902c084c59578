namespace Zorvane.Scripts.Managers.Economy;

/// <summary>The remote config for coins. The rewards for games are 0 until the economy is active.</summary>
public interface IEconomyConfig
{
    int InitialCoins { get; }
    int CoinRewardForDailyChallengeWin { get; }
    int CoinRewardForClassicNoHighScore { get; }
    int CoinRewardForClassicDailyHighScore { get; }
    int CoinRewardForClassicWeeklyHighScore { get; }
    int CoinRewardForClassicMonthHighScore { get; }
    int CoinRewardForClassicYearlyHighScore { get; }
    int CoinRewardForClassicAllTimeHighScore { get; }
    int CoinRewardForJourneyWin { get; }
    int CoinRewardForJourneyLose { get; }
    /// <summary>"interstitial" if a game only earns coins once an ad from the ad network has been shown.</summary>
    string? CoinsRewardMoment { get; }
}
