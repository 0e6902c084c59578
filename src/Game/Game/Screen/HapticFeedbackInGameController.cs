namespace Zorvane.Scripts.Game.HapticFeedbackModule.Controllers;

public interface IHapticFeedbackInGameController
{
    void TriggerHapticFeedback(ScoreChanging scoreChanging);
}

/// <summary>Triggers haptic feedback, depending on what was scored.</summary>
public sealed class HapticFeedbackInGameController(IHapticFeedbackManager manager) : IHapticFeedbackInGameController
{
    public void TriggerHapticFeedback(ScoreChanging scoreChanging) => manager.Trigger(
        scoreChanging.Streak > 0 || scoreChanging.Combos > 0 ? HapticFeedbackPlacement.OnStreakOrCombo
        : scoreChanging.Rows + scoreChanging.Columns + scoreChanging.Regions > 0 ? HapticFeedbackPlacement.OnClear
        : HapticFeedbackPlacement.OnShapePlace);
}
