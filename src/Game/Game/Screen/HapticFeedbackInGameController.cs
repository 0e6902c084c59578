/*
 * Reduces a scored move to a single haptic placement and passes it to the manager.
 */
namespace Zorvane.Scripts.Game.HapticFeedbackModule.Controllers;

public interface IHapticFeedbackInGameController
{
    void TriggerHapticFeedback(ScoreChanging scoreChanging);
}

/// <summary>Triggers haptic feedback, depending on what was scored.</summary>
public sealed class HapticFeedbackInGameController(IHapticFeedbackManager manager) : IHapticFeedbackInGameController
{
    public void TriggerHapticFeedback(ScoreChanging scoreChanging) => manager.Trigger(GetPlacement(scoreChanging));

    static HapticFeedbackPlacement GetPlacement(ScoreChanging move)
    {
        // Order sets the priority: a move that both matches and makes a combo gives
        // OnStreakOrCombo, not OnClear. A move with none of the three flags falls through to
        // OnShapePlace.
        if (move.IsStreak || move.IsCombo) return HapticFeedbackPlacement.OnStreakOrCombo;
        return move.IsMatching ? HapticFeedbackPlacement.OnClear : HapticFeedbackPlacement.OnShapePlace;
    }
}
