namespace Zorvane.Scripts.Managers.Economy;

/// <summary>What the remote configuration says about coins. Until the economy is on, no place pays any.</summary>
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
    /// <summary>"interstitial" when a game pays only after a real advert.</summary>
    string? CoinsRewardMoment { get; }
}
