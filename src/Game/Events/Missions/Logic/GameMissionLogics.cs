/*
 * Turns the signal for the end of a game into progress for three mission types. Each class filters
 * the final result in GetProgressIncrement and returns 1 or 0, and the base class reports only the
 * 1. Journey and daily challenge missions are conditional, so they also tell whether they can be
 * completed now.
 */
using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Missions;

// Missions that count finished games.

/// <summary>Counts games that were won or lost. Games that are continued after a loss are not counted again.</summary>
public sealed class PlayXGamesMissionLogic(SignalBus signals) : MissionLogic<GameEndedSignal>(PlayXGamesKey, signals)
{
    protected override int GetProgressIncrement(GameEndedSignal game)
    {
        // Games that ended for any other reason, or without a result, do not count.
        if (game.GameFinalResult is not { GameEndReason: GameEndReason.Win or GameEndReason.Lose } result) return 0;

        var wasContinued = result.Game.GetState() is { PlayOnCountOfActivations: > 0 };
        return wasContinued ? 0 : 1;
    }
}

public sealed class PlayXJourneyLevelsMissionLogic(SignalBus signals, IJourneyManager journey)
    : MissionLogic<GameEndedSignal>(PlayXJourneyLevels, signals)
{
    public override bool IsConditional => true;
    public override IEnumerable<GameLogic.GameMode> GetPreferredGameModes() => [GameLogic.GameMode.Journey];
    /// <summary>
    /// True if at least the target number of levels is left, because Take stops there. With a
    /// target of 10, 12 remaining levels give 10 and pass, while 7 give 7 and fail.
    /// </summary>
    public override bool IsAvailable(int target) => journey.GetLevelsToPlay().Take(target).Count() == target;

    protected override int GetProgressIncrement(GameEndedSignal game) =>
        game.GameFinalResult is { Success: true, GameMode: GameLogic.GameMode.Journey } ? 1 : 0;
}

/// <summary>Counts a win of today's daily challenge, but not of earlier ones.</summary>
public sealed class CompleteTodayDcMissionLogic(SignalBus signals, IDailyChallengeManager dailyChallenge)
    : MissionLogic<GameEndedSignal>(CompleteTodayDc, signals)
{
    public override bool IsConditional => true;
    public override IEnumerable<GameLogic.GameMode> GetPreferredGameModes() => [GameLogic.GameMode.DailyChallenge];
    public override bool IsAvailable(int target) => dailyChallenge.DailyChallangeAvailableToday();

    protected override int GetProgressIncrement(GameEndedSignal game)
    {
        if (game.GameFinalResult is not { Success: true, GameMode: GameLogic.GameMode.DailyChallenge } result) return 0;

        var challenge = result.Game.GameIntent?.Challenge;
        // The date is compared when the game ends, so a challenge opened before midnight and won
        // after it does not count. Without a challenge, the comparison with null is false.
        return challenge?.Date.Date == Time.Local.Date ? 1 : 0;
    }
}
