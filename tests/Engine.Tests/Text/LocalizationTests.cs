using System.Text;

namespace Zorvane.Engine.Tests;

public sealed class LocalizationTests : DataFolderTest
{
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

    static (TextLabel Label, Localized Localized) Text(string? term)
    {
        var label = SceneObject.Create("text").Add<TextLabel>();
        label.Text = "as built";
        var localized = label.Object.Add<Localized>();
        localized.Term = term;
        return (label, localized);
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
        Assert.Equal("العربية", Localization.Find("AR")!.Name);
        Assert.Null(Localization.Find("fr"));
    }

    [Theory]
    [InlineData("Play", "de", "Spielen")]
    [InlineData("Flags", "de", "")]
    [InlineData("Flags", "en", "Flag-EN")]
    [InlineData("Flags", null, "Flag-EN")]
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

    [Fact]
    public void A_language_change_updates_visible_texts_before_listeners_and_hidden_ones_when_shown()
    {
        var (shown, _) = Text("Play");
        var (hidden, _) = Text("Play");
        var (without, _) = Text("Nothing");
        hidden.Object.SetActive(false);

        List<string> heard = [];
        Localization.Changed += () => heard.Add($"{shown.Text}, {hidden.Text}");
        Localization.CurrentCode = "DE";
        Localization.CurrentCode = "de";
        Assert.Equal(["Spielen, Play"], heard);

        hidden.Object.SetActive(true);
        Assert.Equal(("Spielen", "as built"), (hidden.Text, without.Text));
    }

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
        var (label, localized) = Text("Days");
        var applied = 0;
        localized.Applied.Add(() => applied++);

        var parameters = label.Object.Add<TextParameters>();
        foreach (var number in (string[])["2", "3"])
        {
            parameters["NUM"] = number;
            Assert.Equal($"{number} days of {{MAX}}", label.Text);
        }

        parameters["MAX"] = "{NUM}";
        Localization.CurrentCode = "de";
        Assert.Equal("3 von {NUM} Tagen", label.Text);
        Assert.Equal(4, applied);
    }

    [Fact]
    public void A_copied_label_keeps_its_text_until_the_language_changes()
    {
        var (label, _) = Text("Days");
        label.Object.Add<TextParameters>()["NUM"] = "3";
        label.Text = "written by hand";

        var copy = label.Instantiate();
        Assert.Equal("written by hand", copy.Text);
        Localization.CurrentCode = "de";
        Assert.Equal("3 von {MAX} Tagen", copy.Text);
    }

    [Fact]
    public void The_fallback_text_is_used_only_without_a_translation()
    {
        Localization.CurrentCode = "de";
        var (label, localized) = Text(term: null);
        List<string> said = [];

        foreach (var term in new[] { "Play", "Play", "Nothing", "Play", null })
        {
            localized.SetTermOrText(term, "Go");
            said.Add(label.Text);
        }
        Assert.Equal(["Spielen", "Spielen", "Go", "Spielen", "Go"], said);
    }

    [Fact]
    public void The_language_is_saved_and_unknown_ones_are_ignored()
    {
        Localization.CurrentCode = "de";
        Localization.CurrentCode = "fr";
        Assert.Equal("de", Localization.CurrentCode);

        Statics.Reset();
        Assert.True(Folders.TryOpen(Root));
        Load();
        Assert.Equal("de", Localization.CurrentCode);
    }

    [Fact]
    public void A_translation_can_refer_to_a_font_or_a_template()
    {
        var font = Font.Default;
        Resources.Register("Flag-EN", () => font);
        var (label, localized) = Text("Play");
        localized.SecondaryTerm = "Flags";
        Assert.Same(font, label.Font);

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
