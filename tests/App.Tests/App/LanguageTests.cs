/*
 * Checks which language the game chooses at launch, keeps across launches and shows in its texts.
 * Most tests set CultureInfo.CurrentUICulture or saved state, start the game, and then read the
 * result from Localization or LanguageManager. Restart followed by Program.Start plays a second
 * launch with the saves of the first, so the order of these calls decides what a test proves. The
 * last tests change the language of a running game or send it a server config.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class LanguageTests : GameTest
{
    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;

    /// <summary>
    /// The region is ignored, so de-AT gives German. Japanese is not among the game's languages, so
    /// its players get the English text.
    /// </summary>
    [Theory]
    [InlineData("de-AT", "Spielen")]
    [InlineData("ru", "Играть")]
    [InlineData("ja-JP", "Play")]
    public void The_first_launch_uses_the_system_language_if_supported(string system, string play)
    {
        CultureInfo.CurrentUICulture = new(system);
        Program.Start();
        Assert.Equal(play, Localization.Translate("Lobby/Play"));
    }

    [Fact]
    public void Later_launches_keep_the_language()
    {
        CultureInfo.CurrentUICulture = new("fr-FR");
        Program.Start();
        Restart();

        // A different system language shows that the saved choice wins. With fr-FR again, the test
        // would pass even if nothing had been saved.
        CultureInfo.CurrentUICulture = new("es-ES");
        Program.Start();
        Assert.Equal("fr", Localization.CurrentCode);
    }

    [Fact]
    public void The_system_language_still_applies_after_an_interrupted_first_launch()
    {
        CultureInfo.CurrentUICulture = new("fr-FR");
        // Loading and running a single frame ends the first launch before it is complete. The next
        // launch must still count as the first and read the system language.
        Program.Load();
        Host.Frame();
        Restart();

        Program.Start();
        Assert.Equal("fr", Localization.CurrentCode);
    }

    [Theory]
    [InlineData("pt-BR", "en", true)]
    [InlineData("es-MX", "es", false)]
    public void New_players_choose_a_language_once_if_the_system_language_is_unsupported(
        string system, string language, bool isAsked)
    {
        CultureInfo.CurrentUICulture = new(system);
        // This flag makes the player a new one, and it must be set before the start that may ask
        // for a language.
        ZorvaneTutorialManager.OnboardingTutorialCompleted = false;
        Program.Start();
        Host.Run(1);
        Assert.Equal(language, LanguageManager.Language);
        Assert.Equal(isAsked, RunningGame.CurrentScreen is LanguageSelectScreen);

        // The question was left unanswered in the pt-BR case, but the second launch still must not
        // repeat it.
        Restart();
        Program.Start();
        Host.Run(1);
        Assert.IsNotType<LanguageSelectScreen>(RunningGame.CurrentScreen);
    }

    [Fact]
    public void A_new_language_applies_only_after_confirmation()
    {
        Program.Start();
        Navigation.Push<SettingsScreen>(animated: false);
        Host.Run(0.5);

        Player.Click("Language");
        Player.Click("ru");
        // Clicking a language merely selects it. Escape then leaves the popup without applying
        // Russian.
        Assert.Equal("en", Localization.CurrentCode);
        PressEscape();

        Player.Click("Language");
        Player.Click("fr");
        Player.Click("Confirm");

        Player.Click("Language");
        Player.Click("Confirm");   // keeps the current language
        Assert.Equal("Français", Assert.IsType<SettingsScreen>(RunningGame.CurrentScreen).languageText.Text);

        Restart();
        Program.Start();
        Assert.Equal("fr", LanguageManager.Language);
        Assert.Equal("fr", Localization.CurrentCode);
    }

    /// <summary>In German the thousands separator is a dot: 7,600 would mean 7.6.</summary>
    [Fact]
    public void Numbers_are_reformatted_when_the_language_changes()
    {
        Program.Start();
        var economy = Scene.Container.Resolve<EconomyManager>();
        var reward = economy.PrepareReward(new([new(RewardType.Coins, 5000)]), default, DateTime.MaxValue);
        economy.CollectAllReward(reward!.Value);
        Host.Run(3);
        var english = Thousands();
        // Without any such number, both lists would be empty and the comparison below would prove
        // nothing.
        Assert.NotEmpty(english);

        Localization.CurrentCode = "de";
        Assert.Equal(english.Select(static number => number.Replace(',', '.')), Thousands());

        // Tags are removed first, because markup inside a number would split it. The pattern takes
        // one digit before the separator, so "12,500" yields "2,500", which is enough to compare
        // separators.
        static List<string> Thousands() =>
        [
            .. from label in RunningGame.CurrentScreen.GetAllInChildren<TextLabel>()
               let plainText = Regex.Replace(label.Text, "<[^>]*>", "")
               from Match number in Regex.Matches(plainText, @"\d[.,]\d{3}")
               select number.Value,
        ];
    }

    [Fact]
    public void Mission_views_destroyed_just_before_a_language_change_cause_no_errors()
    {
        Program.Start();
        Navigation.PushLobby(fade: false, LobbyScreen.Missions, animated: false, source: "", skipPopups: true);
        Host.Run(1);

        // No frame runs between destroying the views and changing the language.
        foreach (var card in Scene.FindAll<Zorvane.Missions.MissionView>()) card.Object.Destroy();
        Localization.CurrentCode = "de";

        AssertNothingFailed();
    }

    /// <summary>
    /// In the first case, "current" gives en, "EN" repeats it in another case, "xx" is unknown,
    /// "system" gives de from de-CH, null is skipped and "ru" is added. Without a usable list, as
    /// in the other two cases, all five languages are offered in the default order.
    /// </summary>
    [Theory]
    [InlineData("""{ "languages_in_popup": ["current", "EN", "xx", "system", null, "ru"] }""",
        new[] { "en", "de", "ru" })]
    [InlineData("""{ "default_language": "xx" }""", new[] { "en", "de", "fr", "es", "ru" })]
    [InlineData("[]", new[] { "en", "de", "fr", "es", "ru" })]
    public void The_server_config_selects_and_orders_the_supported_languages(string config, string[] offered)
    {
        Program.Start();
        // Set after the start, so that the current language stays English while the system
        // language is German, and the two keywords give different results.
        CultureInfo.CurrentUICulture = new("de-CH");
        SDK.RemoteConfig.NewValuesFetched(new() { ["localizations_config"] = JToken.Parse(config) });

        Assert.Equal(offered, LanguageManager.GetLanguagesSorted());
    }
}
