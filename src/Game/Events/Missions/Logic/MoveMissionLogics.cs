/*
 * Derives mission progress from the signal sent after each move, with one small class per mission
 * type. The base class subscribes on construction, calls GetProgressIncrement for each move and
 * drops results of 0. One move can therefore advance several types: with 2 in Rows and 1 in
 * Columns, the row missions gain 2, the column missions 1 and the shape missions 1.
 */
using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Missions;

// Missions that count moves or their results, in all game modes.

public sealed class ClearXRowsMissionLogic(SignalBus signals)
    : MissionLogic<MoveFinishedSignal>(ClearXRowsKey, signals)
{
    protected override int GetProgressIncrement(MoveFinishedSignal move) => move.ScoreChanging.Rows;
}

public sealed class ClearXColumnsMissionLogic(SignalBus signals)
    : MissionLogic<MoveFinishedSignal>(ClearXColumnsKey, signals)
{
    protected override int GetProgressIncrement(MoveFinishedSignal move) => move.ScoreChanging.Columns;
}

public sealed class ClearXRegionsMissionLogic(SignalBus signals)
    : MissionLogic<MoveFinishedSignal>(ClearXRegionsKey, signals)
{
    protected override int GetProgressIncrement(MoveFinishedSignal move) => move.ScoreChanging.Regions;
}

public sealed class PerformXCombosMissionLogic(SignalBus signals)
    : MissionLogic<MoveFinishedSignal>(PerformXCombosKey, signals)
{
    protected override int GetProgressIncrement(MoveFinishedSignal move) => move.ScoreChanging.Combos;
}

/// <summary>Counts each move that continues a streak once, regardless of the streak's length.</summary>
public sealed class PerformXStreaksMissionLogic(SignalBus signals)
    : MissionLogic<MoveFinishedSignal>(PerformXStreaksKey, signals)
{
    protected override int GetProgressIncrement(MoveFinishedSignal move) => move.ScoreChanging.IsStreak ? 1 : 0;
}

public sealed class PlaceXShapesMissionLogic(SignalBus signals)
    : MissionLogic<MoveFinishedSignal>(PlaceXShapes, signals)
{
    /// <summary>
    /// Does not look at the score, so a move that clears nothing counts too.
    /// </summary>
    protected override int GetProgressIncrement(MoveFinishedSignal move) => 1;
}
