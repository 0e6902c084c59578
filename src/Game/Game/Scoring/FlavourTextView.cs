namespace Zorvane.Scripts.Game.ScoreChanges;

public enum FlavourTextState { Clear, Combo, Streak, None }

/// <summary>Shows the flavour text for a clear, combo or streak.</summary>
public sealed class FlavourTextView : Component
{
    public Localized? flavourComboText;
    public Localized? flavourStreakText;
    public UIState<FlavourTextState> flavourTextStates = new();

    public void Show(IScoringModel model)
    {
        if (flavourComboText.Alive()) flavourComboText.Term = FlavourTextLocalisationKeyProvider.GetComboKey(model.ScoreChanging.Combos);
        if (flavourStreakText.Alive()) flavourStreakText.Term = FlavourTextLocalisationKeyProvider.GetStreakKey(model.ScoreChanging.Streak);
        flavourTextStates.SetState(GetFlavourTextState(model));
    }

    public static FlavourTextState GetFlavourTextState(IScoringModel model)
    {
        var move = model.ScoreChanging;
        if (move.IsHighScore) return FlavourTextState.None;
        if (move.IsCombo || move.IsStreak)
        {
            if (!model.CanDisplayComboAndStreakFlavourText) return FlavourTextState.None;
            return move.IsCombo ? FlavourTextState.Combo : FlavourTextState.Streak;
        }
        return move.IsMatching && model.ClearFlavourTextEnabled ? FlavourTextState.Clear : FlavourTextState.None;
    }
}
