/*
 * Checks when players are asked for data protection consent and what the SDK knows afterwards. A
 * test first sets whether the rules apply and which "popups" settings the server returns, then
 * calls SeeLobby and looks at the top screen and at SDK.DataRegulations. This order matters
 * because the settings are merged into the answer to an init call. Tests with a second launch keep
 * what the first one stored, which tells a question already answered from one still open.
 */
using Corvantis.Popups;

namespace Zorvane.Game.Tests;

public sealed class ConsentTests : PopupTest
{
    const string FirstStart = """
        { "triggers": { "Privacy_Policy": { "conditions": [{ "app_starts": [1], "game_starts": [0] }] } } }
        """;

    [Theory]
    [InlineData(true, FirstStart, true)]
    [InlineData(false, FirstStart, false)]
    [InlineData(true, "{}", false)]
    public void Players_are_asked_for_consent_only_where_data_regulations_apply(
        bool applies, string rules, bool isAsked)
    {
        AppliesForGDPR = applies;
        Set("popups", rules);
        SeeLobby();
        Assert.Equal(isAsked, CurrentScreen is DataRegulationsConsentPopup);

        // Nothing is clicked if no popup came, and then both flags must be false: not having been
        // asked leaves no status at all, which differs from having declined.
        if (isAsked) Player.Click("Yes");
        Assert.Equal(isAsked, SDK.DataRegulations.HasGDPRConsentStatus);
        Assert.Equal(isAsked, SDK.DataRegulations.GDPRConsentStatus);
    }

    [Fact]
    public void The_question_says_what_the_player_agrees_to()
    {
        AppliesForGDPR = true;
        Set("popups", FirstStart);
        SeeLobby();

        var texts = CurrentScreen.GetAllInChildren<TextLabel>().Select(static label => label.Text).ToArray();
        Assert.Contains("Your privacy", texts);
        Assert.Contains(texts, static text => text.StartsWith("Zorvane records how the game is played"));
        Assert.Contains("All right", texts);
    }

    [Fact]
    public void Players_who_gave_consent_are_not_asked_by_another_popup()
    {
        // Matches the first and the second launch, so only the consent already given can keep the
        // second question away.
        const string always = """{ "conditions": [{ "app_starts": [1, 2], "game_starts": [0] }] }""";
        AppliesForGDPR = true;
        Set("popups", $$"""{ "order": ["GDPR"], "triggers": { "GDPR": {{always}} } }""");
        SeeLobby();
        Assert.IsType<GDPRScreen>(CurrentScreen);
        Player.Click("Accept");

        Set("popups", $$"""{ "order": ["GDPR"], "triggers": { "GDPR": {{always}}, "Privacy_Policy": {{always}} } }""");
        Restart();
        SeeLobby();
        Assert.IsType<HomeScreen>(CurrentScreen);
        AssertNothingFailed();
    }

    [Fact]
    public void Players_who_missed_the_configured_launch_are_asked_at_the_next_one()
    {
        // The first launch uses up the only app start that the rule lists, at a time when data
        // protection rules do not apply. The question must still come at app start 2, once they
        // do.
        Set("popups", FirstStart);
        SeeLobby();
        Assert.IsType<HomeScreen>(CurrentScreen);

        AppliesForGDPR = true;
        Restart();
        SeeLobby();
        Assert.IsType<DataRegulationsConsentPopup>(CurrentScreen);
    }

    [Fact]
    public void Consent_counts_as_declined_if_the_popup_text_is_missing()
    {
        AppliesForGDPR = true;
        Set("popups", FirstStart);
        Set("privacy_policy_popup", """
            {
              "title_translation_key": "unknown",
              "body_translation_key": "Consent/Message",
              "button_translation_key": "Consent/Yes"
            }
            """);

        SeeLobby();
        AssertDeclined();

        Restart();
        SeeLobby();
        AssertDeclined();
        Assert.Contains("Missing localisation key for Privacy_Policy", Assert.Single(Program.Failures));

        static void AssertDeclined()
        {
            Assert.IsType<HomeScreen>(CurrentScreen);
            // A status exists but its value is false, unlike for players who were not asked.
            Assert.True(SDK.DataRegulations.HasGDPRConsentStatus);
            Assert.False(SDK.DataRegulations.GDPRConsentStatus);
        }
    }
}
