using System.Text.RegularExpressions;

namespace Zorvane.Game.Tests;

public sealed partial class TextsTests : GameTest
{
    [Fact]
    public void Every_text_is_there_in_every_language_with_the_same_places()
    {
        GameResources.Register();
        Assert.Equal(["en", "de", "fr", "es", "ru"], Localization.Languages.Select(static language => language.Code));
        Localization.Missing = MissingTranslation.Empty;
        Assert.All(Localization.Terms.Where(static term => term.Kind is TermKind.Text), static term =>
        {
            var places = PlacesIn(Localization.Languages[0]);
            Assert.All(Localization.Languages, language => Assert.Equal(places, PlacesIn(language)));

            IEnumerable<string> PlacesIn(Language language)
            {
                var text = Localization.Translate(term.Key, language: language);
                Assert.NotEmpty(text);
                return Place().Matches(text).Select(static place => place.Value).Order();
            }
        });
    }

    /// <summary>Else a line may begin with the mark.</summary>
    [Fact]
    public void French_marks_stay_with_their_words()
    {
        GameResources.Register();
        var french = Localization.Find("fr");
        Assert.All(Localization.Terms, term => Assert.DoesNotMatch(" [!?:;]", Localization.Translate(term.Key, language: french)));
    }

    [GeneratedRegex(@"\{\w+\}")]
    private static partial Regex Place();
}
