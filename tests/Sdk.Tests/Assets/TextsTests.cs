using System.Text.RegularExpressions;

namespace Zorvane.Game.Tests;

public sealed partial class TextsTests : GameTest
{
    [Fact]
    public void Every_text_is_translated_into_every_language_with_the_same_placeholders()
    {
        GameResources.Register();
        Assert.Equal(["en", "de", "fr", "es", "ru"], Localization.Languages.Select(static language => language.Code));

        var texts = Localization.Terms.Where(static term => term.Kind is TermKind.Text);
        Assert.All(texts, static term =>
        {
            var places = PlaceholdersIn(Localization.Languages[0]);
            Assert.All(Localization.Languages, language => Assert.Equal(places, PlaceholdersIn(language)));

            IEnumerable<string> PlaceholdersIn(Language language)
            {
                var text = Localization.Translate(term.Key, language: language);
                Assert.NotEmpty(text);
                return Placeholder().Matches(text).Select(static place => place.Value).Order();
            }
        });
    }

    /// <summary>After an ordinary space, a line could break before the punctuation mark.</summary>
    [Fact]
    public void French_punctuation_has_no_breaking_space_before_it()
    {
        GameResources.Register();
        var french = Localization.Find("fr");
        Assert.All(Localization.Terms, term =>
        {
            var text = Localization.Translate(term.Key, language: french);
            Assert.DoesNotMatch(" [!?:;]", text);
        });
    }

    [GeneratedRegex(@"\{\w+\}")]
    private static partial Regex Placeholder();
}
