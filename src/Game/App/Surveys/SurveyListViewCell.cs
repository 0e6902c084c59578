/*
 * Shows one answer and holds its selection. A click flips the selection and then raises
 * AnswerClicked, which lets the popup clear the other cells or finish the survey.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>A selectable answer with a check mark.</summary>
public sealed class SurveyListViewCell : ListViewCell<AnswerData>
{
    public const int Height = 108;

    public TextLabel answerText = null!;
    public UIStateBool selectedState = new();

    /// <summary>Raised when the player clicks the answer. Passes its ID and whether it is now selected.</summary>
    public event Action<string, bool>? AnswerClicked;

    /// <summary>
    /// Setting this updates the check mark but does not raise AnswerClicked, so a handler of that
    /// event can change cells without triggering itself again.
    /// </summary>
    public bool IsSelected
    {
        get;
        set
        {
            field = value;
            selectedState.SetState(value);
        }
    }

    public static SurveyListViewCell Build()
    {
        var row = ListItem("Answer", Height, out Button _).AsRow().Padded(24, 24, 0, 0)
            .Add(out SurveyListViewCell cell);
        var mark = Mark(out var check);
        var text = Text("").Grow().Fitted().Get(out cell.answerText);
        cell.selectedState = new() { { Bool.True, check }, Bool.False };

        row.With(mark, text).OnClick(cell, static c => c.OnClickSelf());
        return cell;
    }

    public override void ModelUpdated()
    {
        Object.Name = Model!.Id;
        answerText.Text = Model.Text;
        // A newly assigned answer starts unselected, whatever the cell showed before.
        IsSelected = false;
    }

    void OnClickSelf()
    {
        // Toggled before the event, so that handlers reading the cells see the new state.
        IsSelected = !IsSelected;
        AnswerClicked?.Invoke(Model!.Id, IsSelected);
    }
}
