namespace Zorvane.Game.Tests;

/// <summary>Tests how texts are formatted in different languages.</summary>
public sealed class TextFormatTests : GameTest
{
    [Theory]
    [InlineData("en", "1,234", "2.5%", "Apr - Jun 2026", "Jul - Sep 2026", "Version: 1.0.0")]
    [InlineData("de", "1.234", "2,5\u00A0%", "Apr – Jun 2026", "Jul – Sep 2026", "Version: 1.0.0")]
    [InlineData("fr", "1\u202F234", "2,5\u00A0%", "Avr – Juin 2026", "Juil – Sep 2026", "Version\u00A0: 1.0.0")]
    public void Numbers_months_and_colons_follow_the_language(string language, params string[] expected)
    {
        GameResources.Register();
        Localization.CurrentCode = language;

        string[] texts =
        [
            ShowPlayers(1234),
            PercentileUtilities.FormatPercentile(2.5f),
            ShowQuarter(firstMonth: 4),
            ShowQuarter(firstMonth: 7),
            ShowVersion("1.0.0"),
        ];
        Assert.Equal(expected, texts);
    }

    [Fact]
    public void A_gift_of_one_coin_is_announced_in_the_singular()
    {
        GameResources.Register();
        var gift = ManualRewardsPopupManager.CreateIntent(coins: 1);
        Assert.StartsWith("You received a coin.", Localization.Translate(gift.Config!.MessageTranslationKey));
    }

    static string ShowPlayers(int players)
    {
        var sticker = SocialValidationSticker.Build().Get<SocialValidationSticker>()!;
        sticker.Initialize(new() { NumberOfPeople = players });
        return sticker.scoreText.Text;
    }

    static string ShowQuarter(int firstMonth)
    {
        var header = AwardsPageHeaderView.Build().Get<AwardsPageHeaderView>()!;
        var firstDate = new DateTime(2026, firstMonth, 1);
        header.Initialize(monthsOnPage: 3, firstDate);
        header.UpdateHeaderLabel(firstDate);
        return header.headerLabel.Text;
    }

    static string ShowVersion(string version)
    {
        const long versionField = 1010;
        var panel = SupportPanel.Build().Get<SupportPanel>()!;
        panel.SetTicketFields(new Dictionary<long, string> { [versionField] = version });
        return panel.facts.Text;
    }
}
