using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Missions;

// What moves count for, in games of every mode.

public sealed class ClearXRowsMissionLogic(SignalBus signals) : MissionLogic<MoveFinishedSignal>(ClearXRowsKey, signals)
{
    protected override int GetProgressIncrement(MoveFinishedSignal move) => move.ScoreChanging.Rows;
}

public sealed class ClearXColumnsMissionLogic(SignalBus signals) : MissionLogic<MoveFinishedSignal>(ClearXColumnsKey, signals)
{
    protected override int GetProgressIncrement(MoveFinishedSignal move) => move.ScoreChanging.Columns;
}

public sealed class ClearXRegionsMissionLogic(SignalBus signals) : MissionLogic<MoveFinishedSignal>(ClearXRegionsKey, signals)
{
    protected override int GetProgressIncrement(MoveFinishedSignal move) => move.ScoreChanging.Regions;
}

public sealed class PerformXCombosMissionLogic(SignalBus signals) : MissionLogic<MoveFinishedSignal>(PerformXCombosKey, signals)
{
    protected override int GetProgressIncrement(MoveFinishedSignal move) => move.ScoreChanging.Combos;
}

/// <summary>Each move of a streak counts once, however long the streak is.</summary>
public sealed class PerformXStreaksMissionLogic(SignalBus signals) : MissionLogic<MoveFinishedSignal>(PerformXStreaksKey, signals)
{
    protected override int GetProgressIncrement(MoveFinishedSignal move) => move.ScoreChanging.IsStreak ? 1 : 0;
}

public sealed class PlaceXShapesMissionLogic(SignalBus signals) : MissionLogic<MoveFinishedSignal>(PlaceXShapes, signals)
{
    protected override int GetProgressIncrement(MoveFinishedSignal move) => 1;
}
