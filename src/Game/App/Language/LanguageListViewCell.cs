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
        var row = Line("Language", 104, out Button _).AsRow().Padded(24, 24, 0, 0).Add(out LanguageListViewCell cell).With(
            Divider().Floating().Pin(Align.Top).FillWidth(24).Get(out SceneObject divider),
            Art(Flags.German, "Flag").Get(out cell.flagImage),
            Text("").Grow().Get(out cell.text),
            Art(Icons.Check, "Check").Tinted(Leaf).Get(out SceneObject check)).OnClick(cell, static c => c.OnClickSelf());
        cell.dividerState = new() { { Bool.True, divider }, Bool.False };
        cell.selectedState = new() { { Bool.True, check }, Bool.False };
        return cell;
    }

    public override void ModelUpdated()
    {
        var code = Model!.languageCode;
        Object.Name = code;
        text.Text = Localization.Find(code)!.Name;
        flagImage.Sprite = LanguageManager.FindFlag(code);
        dividerState.SetState(Model.dividerEnabled);
        selectedState.SetState(Model.isSelected);
    }

    void OnClickSelf() => Model!.onClicked(Model.languageCode);
}
