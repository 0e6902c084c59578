/*
 * Picks at most one flavour text for a move: Show fills in the combo and streak terms, then
 * switches to the state that GetFlavourTextState derives from the model.
 */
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
        var move = model.ScoreChanging;
        // Popups for records are built without these two labels, so either can be null here.
        if (flavourComboText.Alive())
        {
            flavourComboText.Term = FlavourTextLocalisationKeyProvider.GetComboKey(move.Combos);
        }
        if (flavourStreakText.Alive())
        {
            flavourStreakText.Term = FlavourTextLocalisationKeyProvider.GetStreakKey(move.Streak);
        }
        flavourTextStates.SetState(GetFlavourTextState(model));
    }

    public static FlavourTextState GetFlavourTextState(IScoringModel model)
    {
        var move = model.ScoreChanging;
        if (move.IsHighScore) return FlavourTextState.None;

        if (move.IsCombo || move.IsStreak)
        {
            // Returns None rather than falling through to Clear, so a combo or streak move shows
            // no text here even if it cleared something.
            if (!model.CanDisplayComboAndStreakFlavourText) return FlavourTextState.None;
            // A combo takes precedence: Combos 2 with Streak 3 gives Combo.
            return move.IsCombo ? FlavourTextState.Combo : FlavourTextState.Streak;
        }

        var hasClearText = move.IsMatching && model.ClearFlavourTextEnabled;
        return hasClearText ? FlavourTextState.Clear : FlavourTextState.None;
    }
}
