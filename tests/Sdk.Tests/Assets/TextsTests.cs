/*
 * Checks the translated texts for missing entries, differing markup, wrong encoding, duplicate
 * keys and French spacing. Tests of translations call GameResources.Register() first and go
 * through Localization, while those of encoding and keys read the embedded files directly, where
 * such mistakes are still visible.
 */
using System.Text.RegularExpressions;

namespace Zorvane.Game.Tests;

public sealed partial class TextsTests : GameTest
{
    [Fact]
    public void Every_text_is_translated_into_every_language_with_the_same_placeholders_and_tags()
    {
        GameResources.Register();
        Assert.Equal(["en", "de", "fr", "es", "ru"], Localization.Languages.Select(static language => language.Code));

        var texts = Localization.Terms.Where(static term => term.Kind is TermKind.Text);
        Assert.All(texts, static term =>
        {
            // The first language, English, is the reference for the others.
            var markup = MarkupIn(Localization.Languages[0]);
            Assert.All(Localization.Languages, language => Assert.Equal(markup, MarkupIn(language)));

            IEnumerable<string> MarkupIn(Language language)
            {
                var text = Localization.Translate(term.Key, language: language);
                Assert.NotEmpty(text);
                // Sorted because a translation may need another word order. Duplicates are kept,
                // so a placeholder used twice must appear twice everywhere.
                return PlaceholderOrTag().Matches(text).Select(static match => match.Value).Order();
            }
        });
    }

    [Fact]
    public void All_files_are_saved_as_UTF_8()
    {
        const char replacement = '\uFFFD';   // takes the place of characters that cannot be decoded
        Assert.All(Files, static file => Assert.DoesNotContain(replacement, file));
    }

    /// <summary>The text that is loaded last would replace the others.</summary>
    [Fact]
    public void No_two_texts_have_the_same_key() =>
        Assert.Distinct(Files.SelectMany(static file => Key().Matches(file)).Select(static key => key.Groups[1].Value));

    /// <summary>
    /// Reads each embedded resource with "Texts" in its name as one string. StreamReader replaces
    /// invalid bytes instead of throwing, which the encoding test relies on.
    /// </summary>
    static IEnumerable<string> Files =>
        from file in typeof(GameResources).Assembly.GetManifestResourceNames()
        where file.Contains("Texts", StringComparison.Ordinal)
        select new StreamReader(typeof(GameResources).Assembly.GetManifestResourceStream(file)!).ReadToEnd();

    /// <summary>After an ordinary space, a line could break before the punctuation mark.</summary>
    [Fact]
    public void French_punctuation_has_no_breaking_space_before_it()
    {
        GameResources.Register();
        var french = Localization.Find("fr");
        Assert.All(Localization.Terms, term =>
        {
            var text = Localization.Translate(term.Key, language: french);
            // The pattern contains an ordinary space, so a non-breaking one before the mark is
            // accepted.
            Assert.DoesNotMatch(" [!?:;]", text);
        });
    }

    /// <summary>Matches, for example, "{NUM}", "{0:N0}" and "&lt;/color&gt;".</summary>
    [GeneratedRegex(@"\{\w+(:[^}]*)?\}|<[^>]+>")]
    private static partial Regex PlaceholderOrTag();

    /// <summary>
    /// Finds keys by their indentation of exactly four spaces and the brace after them, so deeper
    /// entries are not taken for keys. A line that starts with "play": { at that depth gives play
    /// as group 1.
    /// </summary>
    [GeneratedRegex("""^    "([^"]+)": \{""", RegexOptions.Multiline)]
    private static partial Regex Key();
}
