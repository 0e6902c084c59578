using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Lets translators find any text in the game by its key and see it in regular and bold type.</summary>
public sealed class DebugTranslationScreen : BackwardScreen<EmptyIntent>
{
    public TextField inputField = null!;
    public Dropdown dropdown = null!;
    public Localized regularTextTerm = null!;
    public Localized boldTextTerm = null!;

    /// <summary>The last filter text, restored when the screen is opened again.</summary>
    static string inputFilterValue = "";

    static DebugTranslationScreen() => Statics.OnReset(static () => inputFilterValue = "");

    public static SceneObject Build()
    {
        var page = Page("DebugTranslationScreen").Add(out DebugTranslationScreen screen).With(
            RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, Edge).OnClick(screen, static s => s.OnBackButton()),
            QuietButton("Language").Pin(Align.TopRight, Edge, Edge).Term("Settings/Language")
                .OnClick(screen, static s => s.OnOpenLanguagePopupClick()),
            Column(
                Entry("Find", "Filter").Get(out screen.inputField),
                Choice().Named("Terms").Get(out screen.dropdown),
                Row(
                    RoundButton(Icons.Back, "Previous").OnClick(screen, static s => s.OnNextTermClick(forward: false)),
                    RoundButton(Icons.Forward, "Next").OnClick(screen, static s => s.OnNextTermClick(forward: true))),
                Card("Regular").Height(360).With(Text("").Wrapped().Fill(36).Add(out screen.regularTextTerm)),
                Card("Bold").Height(360).With(Title("", Normal).Wrapped().Fill(36).Add(out screen.boldTextTerm))
            ).AsColumn(spacing: 24, stretch: true).Pin(Align.Top, 0, 204).FillWidth(Edge));
        screen.inputField.Changed.Wire(screen, static (s, text) => s.InputFieldValueChanged(text));
        screen.dropdown.Changed.Wire(screen, static (s, index) => s.DropDownValueChanged(index));
        return page;
    }

    public override string ScreenName() => nameof(DebugTranslationScreen);

    public override void OnScreenLoading()
    {
        inputField.SetSilently(inputFilterValue);
        InputFieldValueChanged(inputFilterValue);
    }

    public void InputFieldValueChanged(string text)
    {
        inputFilterValue = text;
        dropdown.ClearOptions();
        dropdown.AddOptions(
            from term in Localization.Terms
            where term.Kind == TermKind.Text && term.Key.Contains(text, StringComparison.OrdinalIgnoreCase)
            select term.Key);
        DropDownValueChanged(0);
    }

    /// <summary>Shows the selected term, or keeps the previous one if no term matches the filter.</summary>
    public void DropDownValueChanged(int index)
    {
        if (dropdown.Options.Count > 0) regularTextTerm.Term = boldTextTerm.Term = dropdown.Options[index];
    }

    /// <summary>Selects the next or previous term. Stops at the ends of the list.</summary>
    public void OnNextTermClick(bool forward) => dropdown.Value += forward ? 1 : -1;

    public void OnOpenLanguagePopupClick()
    {
        if (this.IsActive()) Navigation.Push<LanguageSelectScreen>(animated: true);
    }
}
