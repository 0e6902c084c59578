/*
 * Reports zero for the initial coins and for each reward, whether a game is won, lost or ends with
 * a high score, so that code which calculates rewards can run unchanged without paying anything
 * out.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>Awards no coins for test games.</summary>
public sealed class StubEconomyConfig : IEconomyConfig
{
    public int InitialCoins => 0;
    public int CoinRewardForDailyChallengeWin => 0;
    public int CoinRewardForClassicNoHighScore => 0;
    public int CoinRewardForClassicDailyHighScore => 0;
    public int CoinRewardForClassicWeeklyHighScore => 0;
    public int CoinRewardForClassicMonthHighScore => 0;
    public int CoinRewardForClassicYearlyHighScore => 0;
    public int CoinRewardForClassicAllTimeHighScore => 0;
    public int CoinRewardForJourneyWin => 0;
    public int CoinRewardForJourneyLose => 0;
    public string? CoinsRewardMoment => "";
}
