/*
 * Advances gem missions by the gems among the tiles collected in a game, and checks beforehand
 * whether enough gems can be collected. Both paths end in the same count by tile ID, so progress
 * and availability agree on what a gem is.
 */
namespace Zorvane.Missions;

/// <summary>Counts the gems collected in games.</summary>
public sealed class CollectXGemsMissionLogic(
    SignalBus signals,
    IJourneyManager journey,
    IDailyChallengeManager dailyChallenge)
    : MissionLogic<TilesCollectedSignal>(MissionTypes.CollectXGems, signals)
{
    /// <summary>How many upcoming journey levels to check for gems.</summary>
    const int AmountOfJourneyLevels = 15;

    public override bool IsConditional => true;
    public override IEnumerable<GameLogic.GameMode> GetPreferredGameModes() =>
        [GameLogic.GameMode.DailyChallenge, GameLogic.GameMode.Journey];

    /// <summary>
    /// Adds the gem goals of today's challenge, if it can still be played, to those of the next
    /// journey levels. With a target of 25, 10 gems in the challenge and 15 in the journey are just
    /// enough.
    /// </summary>
    public override bool IsAvailable(int target)
    {
        var challenge = dailyChallenge.DailyChallangeAvailableToday() ? dailyChallenge.GetTodayChallenge() : null;
        var gemsInChallenge = CountGems(challenge?.Info.GameLogicComponentsProvider);

        var levels = journey.GetLevelsToPlay().Take(AmountOfJourneyLevels);
        var gemsInJourney = levels.Sum(static level => CountGems(level.Config));

        return gemsInChallenge + gemsInJourney >= target;
    }

    protected override int GetProgressIncrement(TilesCollectedSignal collected) =>
        CountGems(collected.CollectedTileAmountById);

    /// <summary>
    /// A level without a collection goal counts as 0, as does null, which stands for no playable
    /// challenge.
    /// </summary>
    static int CountGems(IGameLogicComponentsProvider? level) =>
        level is NewGameLogicProvider { WinConditions.Collect: { } goals } ? CountGems(goals) : 0;

    static int CountGems(IReadOnlyDictionary<int, int> amountsById) =>
        amountsById.Sum(static tiles => TilesConfig.IsGem(tiles.Key) ? tiles.Value : 0);
}
