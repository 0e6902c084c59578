/*
 * Build lays out the row once and stores the parts that vary in the cell's fields; ModelUpdated
 * then fills them from the model.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>A row in the language list, with a flag and the language's native name.</summary>
public sealed class LanguageListViewCell : ListViewCell<LanguageSelectScreen.Lang>
{
    public TextLabel text = null!;
    public Image flagImage = null!;
    public UIStateBool dividerState = new();
    public UIStateBool selectedState = new();

    public static LanguageListViewCell Build()
    {
        var row = ListItem("Language", 104, out Button _).AsRow().Padded(24, 24, 0, 0)
            .Add(out LanguageListViewCell cell);

        var divider = Divider().Floating().Pin(Align.Top).FillWidth(24);
        // The German flag and the empty name are placeholders until ModelUpdated replaces them.
        var flag = Art(Flags.German, "Flag").Get(out cell.flagImage);
        var name = Text("", Body).Grow().Get(out cell.text);
        var check = Art(Icons.Check, "Check").Tinted(Leaf);
        // Only the true state has an object to show, so the false state shows nothing.
        cell.dividerState = new() { { Bool.True, divider }, Bool.False };
        cell.selectedState = new() { { Bool.True, check }, Bool.False };

        row.With(divider, flag, name, check).OnClick(cell, static c => c.OnClickSelf());
        return cell;
    }

    public override void ModelUpdated()
    {
        // The code must be known to Localization, since the name is read without a null check.
        var code = Model!.languageCode;
        Object.Name = code;
        text.Text = Localization.Find(code)!.Name;
        flagImage.Sprite = LanguageManager.FindFlag(code);
        dividerState.SetState(Model.dividerEnabled);
        selectedState.SetState(Model.isSelected);
    }

    /// <summary>
    /// Reads the model at the time of the click, so it reports the language currently shown.
    /// </summary>
    void OnClickSelf() => Model!.onClicked(Model.languageCode);
}
