/*
 * Fills a dropdown with the keys of all text terms that match a filter, and gives the selected key
 * to two labels, one regular and one bold. A change of the filter goes through
 * InputFieldValueChanged, which rebuilds the options and then shows the first. Selecting an option
 * leads to DropDownValueChanged, which sets the term on both labels. The filter is static, so it
 * outlasts the screen.
 */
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

    /// <summary>
    /// The filter belongs to the type and not to a screen, so it has to be cleared through
    /// Statics.OnReset.
    /// </summary>
    static DebugTranslationScreen() => Statics.OnReset(static () => inputFilterValue = "");

    public static SceneObject Build()
    {
        var page = Page("DebugTranslationScreen").Add(out DebugTranslationScreen screen);
        var backButton = RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, Edge)
            .OnClick(screen, static s => s.OnBackButton());
        var languageButton = QuietButton("Language").Pin(Align.TopRight, Edge, Edge).Term("Settings/Language")
            .OnClick(screen, static s => s.OnOpenLanguagePopupClick());

        var filter = Entry("Find", "Filter").Get(out screen.inputField);
        screen.inputField.Changed.Wire(screen, static (s, text) => s.InputFieldValueChanged(text));
        var terms = Choice().Named("Terms").Get(out screen.dropdown);
        screen.dropdown.Changed.Wire(screen, static (s, index) => s.DropDownValueChanged(index));

        // Both buttons only change the dropdown's value; the labels follow through the Changed
        // handler wired above.
        var previous = RoundButton(Icons.Back, "Previous")
            .OnClick(screen, static s => s.OnNextTermClick(forward: false));
        var next = RoundButton(Icons.Forward, "Next")
            .OnClick(screen, static s => s.OnNextTermClick(forward: true));
        var regularText = Text("").Wrapped().Fill(36).Add(out screen.regularTextTerm);
        var boldText = Title("", Normal).Wrapped().Fill(36).Add(out screen.boldTextTerm);

        var content = Column(
            filter,
            terms,
            Row(previous, next),
            Card("Regular").Height(360).With(regularText),
            Card("Bold").Height(360).With(boldText));
        content.AsColumn(spacing: 24, stretch: true).Pin(Align.Top, 0, 204).FillWidth(Edge);
        return page.With(backButton, languageButton, content);
    }

    public override string ScreenName() => nameof(DebugTranslationScreen);

    public override void OnScreenLoading()
    {
        inputField.SetSilently(inputFilterValue);
        // Called directly, because the silent change above is not meant to raise Changed, and the
        // dropdown would stay unfilled.
        InputFieldValueChanged(inputFilterValue);
    }

    public void InputFieldValueChanged(string text)
    {
        inputFilterValue = text;
        // Without this, the new matches would be added to those of the previous filter.
        dropdown.ClearOptions();
        // The search ignores case and finds the text anywhere in the key: "lang" matches
        // "Settings/Language". An empty filter matches every key, so all text terms are listed.
        dropdown.AddOptions(
            from term in Localization.Terms
            where term.Kind == TermKind.Text && term.Key.Contains(text, StringComparison.OrdinalIgnoreCase)
            select term.Key);
        DropDownValueChanged(0);
    }

    /// <summary>Shows the selected term, or keeps the previous one if no term matches the filter.</summary>
    public void DropDownValueChanged(int index)
    {
        // InputFieldValueChanged passes 0 even when nothing matches, and an empty list has no
        // option 0.
        if (dropdown.Options.Count == 0) return;

        var term = dropdown.Options[index];
        boldTextTerm.Term = term;
        regularTextTerm.Term = term;
    }

    /// <summary>Selects the next or previous term. Stops at the ends of the list.</summary>
    public void OnNextTermClick(bool forward) => dropdown.Value += forward ? 1 : -1;

    public void OnOpenLanguagePopupClick()
    {
        // Clicks are ignored while this screen is not active.
        if (this.IsActive()) Navigation.Push<LanguageSelectScreen>(animated: true);
    }
}
