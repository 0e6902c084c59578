using System.Globalization;
using Zorvane.Engine;

namespace Zorvane.Scripts.Game.ScoreChanges;

/// <summary>The popup of a move: its points, a word for it, and the best score that it has beaten.</summary>
public sealed class ScoreChangingView : Component
{
    /// <summary>One text for each period and for combos and streaks.</summary>
    public sealed class HighestTextState : UIState<ScoreInfo.ScoreType>;

    public TextLabel points = null!;
    public FlavourTextView flavourTextView = null!;
    public TextLabel? xComboText, xStreakText;
    public HighestTextState highestTextState = new();
    public UIStateBool badgesState = new();

    public void Show(IScoringModel model)
    {
        var move = model.ScoreChanging;
        SetXText(xComboText, move.Combos);
        SetXText(xStreakText, move.Streak);
        var shown = new ScoringPresenter().GetPointsToDisplay(model);
        points.Text = shown > 0 ? string.Create(CultureInfo.InvariantCulture, $"+{shown}") : "";
        points.Object.SetActive(shown > 0);
        badgesState.SetState(move.AreBadgesEnabled);
        highestTextState.SetState(move.BeatenScoreType);
        flavourTextView.Show(model);
    }

    static void SetXText(TextLabel? label, int count)
    {
        if (!label.Alive()) return;
        label.Text = string.Create(CultureInfo.InvariantCulture, $"{count + 1}×");
        label.Object.SetActive(count > 0);
    }

    /// <summary>The next popup takes this one's place.</summary>
    public void EndAnimation() => Get<Animator>()!.Trigger("Close");

    /// <summary>Called by the end of the close animation.</summary>
    public void OnAnimationEnd() => Object.Destroy();
}
