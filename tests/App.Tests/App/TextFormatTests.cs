/*
 * Checks separators, percentages, month ranges and punctuation in English, German and French. The
 * tests set Localization.CurrentCode first, then build a single view or call a formatter, and
 * compare the finished text. No test starts the program, so the constructor registers the game's
 * resources itself.
 */
namespace Zorvane.Game.Tests;

/// <summary>Tests how texts are formatted in different languages.</summary>
public sealed class TextFormatTests : GameTest
{
    public TextFormatTests() => GameResources.Register();

    /// <summary>
    /// French groups digits with a narrow no-break space, written as an escape because it looks
    /// like an ordinary one.
    /// </summary>
    [Theory]
    [InlineData("en", "1,234")]
    [InlineData("de", "1.234")]
    [InlineData("fr", "1\u202F234")]
    public void The_thousands_separator_follows_the_language(string language, string text)
    {
        Localization.CurrentCode = language;
        var sticker = SocialValidationSticker.Build().Get<SocialValidationSticker>()!;
        sticker.Initialize(new() { NumberOfPeople = 1234 });

        Assert.Equal(text, sticker.scoreText.Text);
    }

    /// <summary>
    /// German and French put a no-break space before the sign, so the number and the sign stay on
    /// one line.
    /// </summary>
    [Theory]
    [InlineData("en", "2.5%")]
    [InlineData("de", "2,5\u00A0%")]
    [InlineData("fr", "2,5\u00A0%")]
    public void Percentages_follow_the_language(string language, string text)
    {
        Localization.CurrentCode = language;

        Assert.Equal(text, PercentileUtilities.FormatPercentile(2.5f));
    }

    /// <summary>
    /// Three months from the first: 4 gives April to June. English joins them with a hyphen, German
    /// and French with a longer dash.
    /// </summary>
    [Theory]
    [InlineData("en", 4, "Apr - Jun 2026")]
    [InlineData("en", 7, "Jul - Sep 2026")]
    [InlineData("de", 4, "Apr – Jun 2026")]
    [InlineData("de", 7, "Jul – Sep 2026")]
    [InlineData("fr", 4, "Avr – Juin 2026")]
    [InlineData("fr", 7, "Juil – Sep 2026")]
    public void The_months_above_the_awards_follow_the_language(string language, int firstMonth, string text)
    {
        Localization.CurrentCode = language;
        var header = AwardsPageHeaderView.Build().Get<AwardsPageHeaderView>()!;
        var firstDate = new DateTime(2026, firstMonth, 1);
        header.Initialize(monthsOnPage: 3, firstDate);
        // The label is compared only after this call, which gets the first month of the page to
        // show.
        header.UpdateHeaderLabel(firstDate);

        Assert.Equal(text, header.headerLabel.Text);
    }

    [Theory]
    [InlineData("en", "Version: 1.0.0")]
    [InlineData("de", "Version: 1.0.0")]
    [InlineData("fr", "Version\u00A0: 1.0.0")]
    public void The_space_before_a_colon_follows_the_language(string language, string text)
    {
        // The key under which the panel finds the version; it has to match the id that
        // SupportPanel uses.
        const long versionField = 1010;
        Localization.CurrentCode = language;
        var panel = SupportPanel.Build().Get<SupportPanel>()!;
        panel.SetTicketFields(new Dictionary<long, string> { [versionField] = "1.0.0" });

        Assert.Equal(text, panel.facts.Text);
    }

    [Fact]
    public void A_gift_of_one_coin_is_announced_in_the_singular()
    {
        // The amount selects the message key, so the singular is a text of its own. Only its
        // beginning is compared.
        var gift = ManualRewardsPopupManager.CreateIntent(coins: 1);
        Assert.StartsWith("You received a coin.", Localization.Translate(gift.Config!.MessageTranslationKey));
    }
}
