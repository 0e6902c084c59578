using Zorvane.Engine;

namespace Zorvane.Scripts.Game.ScoreChanges;

/// <summary>Chooses the popup of a move.</summary>
public sealed class ScoringTemplateProvider : Component
{
    public ScoreChangingView? scoringBaseTemplate, scoringComboTemplate, scoringStreakTemplate, scoringHighestTemplate;
    public ScoreChangingView? scoringBaseDefaultTemplate, scoringComboDefaultTemplate, scoringStreakDefaultTemplate, scoringHighestDefaultTemplate;

    /// <summary>Null: the move shows nothing.</summary>
    public ScoreChangingView? GetTemplate(IScoringModel model, bool isDefaultStyle)
    {
        var move = model.ScoreChanging;
        if (move.IsHighScore && scoringHighestTemplate is not null) return isDefaultStyle ? scoringHighestDefaultTemplate : scoringHighestTemplate;
        if (move.IsCombo && scoringComboTemplate is not null) return isDefaultStyle ? scoringComboDefaultTemplate : scoringComboTemplate;
        if (move.IsStreak && scoringStreakTemplate is not null) return isDefaultStyle ? scoringStreakDefaultTemplate : scoringStreakTemplate;
        if ((model.DisplayScoreOnClearing || model.DisplayScoresOnPlacing || (model.ClearFlavourTextEnabled && move.IsMatching)) && scoringBaseTemplate is not null)
            return isDefaultStyle ? scoringBaseDefaultTemplate : scoringBaseTemplate;
        return null;
    }
}
