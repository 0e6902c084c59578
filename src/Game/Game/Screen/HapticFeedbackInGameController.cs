namespace Zorvane.Scripts.Game.HapticFeedbackModule.Controllers;

public enum HapticFeedbackPlacement { OnShapePlace = 0, OnClear = 1, OnStreakOrCombo = 2, TileFlyFinished = 3 }

/// <summary>Lets the device answer to touch, where it can.</summary>
public interface IHapticFeedbackManager
{
    void Trigger(HapticFeedbackPlacement placement);
}

/// <summary>For devices that cannot be felt.</summary>
public sealed class NoHapticFeedback : IHapticFeedbackManager
{
    public void Trigger(HapticFeedbackPlacement placement) { }
}

public interface IHapticFeedbackInGameController
{
    void TriggerHapticFeedback(ScoreChanging scoreChanging);
}

/// <summary>One pulse for a move, by the best thing that it did.</summary>
public sealed class HapticFeedbackInGameController(IHapticFeedbackManager manager) : IHapticFeedbackInGameController
{
    public void TriggerHapticFeedback(ScoreChanging scoreChanging) => manager.Trigger(
        scoreChanging.Streak > 0 || scoreChanging.Combos > 0 ? HapticFeedbackPlacement.OnStreakOrCombo
        : scoreChanging.Rows + scoreChanging.Columns + scoreChanging.Regions > 0 ? HapticFeedbackPlacement.OnClear
        : HapticFeedbackPlacement.OnShapePlace);
}
