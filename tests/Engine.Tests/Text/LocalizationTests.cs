/*
 * Checks term lookup in the static Localization class and the Localized component, which writes
 * the translation of its term into a label or another target. xUnit builds a new instance per
 * test, so the constructor loads the JSON in File before each one. The tests then switch
 * Localization.CurrentCode, which is shared static state, and read the labels back. Until a test
 * picks a language, the expected texts are English, the first language in File.
 */
using System.Text;

namespace Zorvane.Engine.Tests;

public sealed class LocalizationTests : DataFolderTest
{
    /// <summary>
    /// Flags has no German entry, which the fallback rows rely on, and the term Nothing must stay
    /// absent. The order counts too, because the first language is the fallback.
    /// </summary>
    const string File = """
        {
          "languages": [
            { "code": "en", "name": "English" },
            { "code": "de", "name": "Deutsch" },
            { "code": "ar", "name": "العربية" }
          ],
          "terms": {
            "Play": { "en": "Play", "de": "Spielen" },
            "Flags": { "en": "Flag-EN", "kind": "asset" },
            "Days": { "en": "{NUM} days of {MAX}", "de": "{NUM} von {MAX} Tagen" },
            "Apples": { "en": "Apples", "ar": "2024-05-01T10:00:00Z" }
          }
        }
        """;

    public LocalizationTests() => Load();

    static void Load() => Localization.Load(new MemoryStream(Encoding.UTF8.GetBytes(File)));

    /// <summary>
    /// Sets the text before the term, so "as built" survives only if the term yields no
    /// translation.
    /// </summary>
    static TextLabel Label(string? term)
    {
        var label = SceneObject.Create("text").Add<TextLabel>();
        label.Text = "as built";
        label.Object.Add<Localized>().Term = term;
        return label;
    }

    [Fact]
    public void Terms_and_languages_keep_the_order_of_the_file()
    {
        (string, TermKind)[] terms =
        [
            ("Play", TermKind.Text),
            ("Flags", TermKind.Asset),
            ("Days", TermKind.Text),
            ("Apples", TermKind.Text),
        ];
        Assert.Equal(terms, Localization.Terms);
        Assert.Equal(["en", "de", "ar"], Localization.Languages.Select(l => l.Code));
    }

    [Fact]
    public void A_language_is_found_by_its_code_in_upper_or_lower_case()
    {
        Assert.Equal("العربية", Localization.Find("ar")!.Name);
        Assert.Equal("العربية", Localization.Find("AR")!.Name);
        Assert.Null(Localization.Find("fr"));
    }

    /// <summary>
    /// With German current, Flags shows the difference: an explicit "de" gives an empty string,
    /// while a null language replaces the missing German entry with the English "Flag-EN". Unknown
    /// and null terms give an empty string, not null.
    /// </summary>
    [Theory]
    [InlineData("Play", "de", "Spielen")]
    [InlineData("Flags", "de", "")]
    [InlineData("Flags", "en", "Flag-EN")]
    [InlineData("Flags", null, "Flag-EN")]   // null stands for the current language, German
    [InlineData("Apples", "ar", "2024-05-01T10:00:00Z")]
    [InlineData("Nothing", "en", "")]
    [InlineData("Nothing", null, "")]
    [InlineData("Days", "en", "{NUM} days of {MAX}")]
    [InlineData(null, "en", "")]
    public void Only_texts_in_the_current_language_fall_back_to_the_first_language(
        string? term, string? code, string translation)
    {
        Localization.CurrentCode = "de";
        var language = code is null ? null : Localization.Find(code);
        Assert.Equal(translation, Localization.Translate(term, language: language));
    }

    /// <summary>
    /// The listener records the label's text when it is called, so "Spielen" proves that the label
    /// was updated first. The single entry shows that setting the same language again raises no
    /// second event.
    /// </summary>
    [Fact]
    public void A_language_change_updates_visible_texts_before_it_notifies_listeners()
    {
        var label = Label("Play");
        List<string> heard = [];
        Localization.Changed += () => heard.Add(label.Text);

        Localization.CurrentCode = "DE";
        Localization.CurrentCode = "de";   // the same language again
        Assert.Equal(["Spielen"], heard);
    }

    /// <summary>
    /// An inactive label misses the change; activating it applies the term in the language that is
    /// then current.
    /// </summary>
    [Fact]
    public void A_hidden_text_is_translated_when_it_is_shown()
    {
        var label = Label("Play");
        label.Object.SetActive(false);
        Localization.CurrentCode = "de";
        Assert.Equal("Play", label.Text);

        label.Object.SetActive(true);
        Assert.Equal("Spielen", label.Text);
    }

    [Fact]
    public void A_text_whose_term_does_not_exist_stays_as_it_was_built()
    {
        var label = Label("Nothing");
        Localization.CurrentCode = "de";
        Assert.Equal("as built", label.Text);
    }

    /// <summary>
    /// The throwing listener is added first, so the second one is reached only if the exception is
    /// caught in between. It leaves one log entry.
    /// </summary>
    [Fact]
    public void A_failing_listener_does_not_stop_the_others()
    {
        var heard = "";
        Localization.Changed += static () => throw new InvalidOperationException("broken");
        Localization.Changed += () => heard = Localization.CurrentCode;
        Localization.CurrentCode = "de";
        Assert.Equal("de", heard);
        Assert.Single(Logged);
    }

    [Fact]
    public void Parameters_are_inserted_in_every_language()
    {
        var label = Label("Days");
        var parameters = label.Object.Add<TextParameters>();
        parameters["NUM"] = "2";
        Assert.Equal("2 days of {MAX}", label.Text);
        parameters["NUM"] = "3";
        Assert.Equal("3 days of {MAX}", label.Text);

        // Inserted values are not searched for placeholders again: MAX becomes the literal {NUM},
        // not 3.
        parameters["MAX"] = "{NUM}";   // looks like a parameter, but is a value
        Localization.CurrentCode = "de";
        Assert.Equal("3 von {NUM} Tagen", label.Text);
    }

    /// <summary>
    /// The listener is added after Label has applied the term, so the first text is not recorded,
    /// just the parameter and the language change.
    /// </summary>
    [Fact]
    public void Listeners_learn_of_each_new_text()
    {
        var label = Label("Days");
        List<string> heard = [];
        label.Get<Localized>()!.Applied.Add(() => heard.Add(label.Text));

        label.Object.Add<TextParameters>()["NUM"] = "2";
        Localization.CurrentCode = "de";
        Assert.Equal(["2 days of {MAX}", "2 von {MAX} Tagen"], heard);
    }

    /// <summary>
    /// Instantiate copies the text as it stands without applying the term. The copy still carries
    /// term and parameters, so German gives it NUM as 3.
    /// </summary>
    [Fact]
    public void A_copied_label_keeps_its_text_until_the_language_changes()
    {
        var label = Label("Days");
        label.Object.Add<TextParameters>()["NUM"] = "3";
        label.Text = "written by hand";

        var copy = label.Instantiate();
        Assert.Equal("written by hand", copy.Text);
        Localization.CurrentCode = "de";
        Assert.Equal("3 von {MAX} Tagen", copy.Text);
    }

    /// <summary>
    /// The calls share one label, so their order matters: a repeated Play must not bring up the
    /// fallback, and Play after Nothing must replace it.
    /// </summary>
    [Fact]
    public void The_fallback_text_is_used_only_without_a_translation()
    {
        Localization.CurrentCode = "de";
        var label = Label(term: null);

        Assert.Equal("Spielen", Show("Play"));
        Assert.Equal("Spielen", Show("Play"));
        Assert.Equal("Go", Show("Nothing"));
        Assert.Equal("Spielen", Show("Play"));
        Assert.Equal("Go", Show(null));

        string Show(string? term)
        {
            label.Get<Localized>()!.SetTermOrText(term, "Go");
            return label.Text;
        }
    }

    [Fact]
    public void The_language_is_saved_and_unknown_ones_are_ignored()
    {
        Localization.CurrentCode = "de";
        Localization.CurrentCode = "fr";
        Assert.Equal("de", Localization.CurrentCode);

        // Imitates a restart: static state is reset and the same folder opened before Load, so
        // "de" has to come from what was saved.
        Statics.Reset();
        Assert.True(Folders.TryOpen(Root));
        Load();
        Assert.Equal("de", Localization.CurrentCode);
    }

    [Fact]
    public void A_translation_can_refer_to_a_font()
    {
        var font = Font.Default;
        Resources.Register("Flag-EN", () => font);
        var label = Label("Play");
        label.Get<Localized>()!.SecondaryTerm = "Flags";
        Assert.Same(font, label.Font);
    }

    /// <summary>
    /// The translation serves as a template name: the copy made from Play has to give way to one
    /// made from Spielen.
    /// </summary>
    [Fact]
    public void A_translation_can_refer_to_a_template()
    {
        Templates.Register<TextLabel>("Play", () => new SceneObject("one").Add<TextLabel>().Object);
        Templates.Register<TextLabel>("Spielen", () => new SceneObject("two").Add<TextLabel>().Object);

        var holder = SceneObject.Create("holder").Add<Localized>();
        holder.Target = new TemplateTarget();
        holder.Term = "Play";

        Localization.CurrentCode = "de";
        Host.Frame();
        Assert.Equal(["two(Clone)"], holder.Object.Children.Select(c => c.Name));
    }
}
