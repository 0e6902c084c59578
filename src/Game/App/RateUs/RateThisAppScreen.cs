using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Asks the player to rate the game with up to five stars. A five-star rating may open the game's store page.
/// </summary>
public sealed class RateThisAppScreen : RateUsScreen
{
    /// <summary>
    /// The trigger type that selects this screen. All others show the yes/no question of <see cref="RateUsScreen"/>.
    /// </summary>
    public const string TriggerType = "rate_us_popup_5_stars";

    const string AnalyticsName = ScreenNames.RateUs;
    const int AllStars = 5;

    public Slider starSlider = null!;
    public Button starsButton = null!;

    string? GameType => Trigger.TriggerName switch
    {
        RateUsManager.AppStartXGameStartY or RateUsManager.HighScoreMoreX => ZorvaneAnalytics.TryGetLoggingGameMode(),
        RateUsManager.TinyGem or RateUsManager.SmallGem => ZorvaneAnalytics.GameTypeDailyChallenge,
        RateUsManager.JourneyAward => ZorvaneAnalytics.GameTypeJourney,
        _ => ZorvaneAnalytics.GameTypeNone,
    };

    string? PayloadTriggerName => Trigger.TriggerName switch
    {
        RateUsManager.AppStartXGameStartY => $"rate_us_app_start_{Trigger.AppStartX}_game_start_{Trigger.GameStartY}",
        RateUsManager.HighScoreMoreX => $"rate_us_high_score_more_{Trigger.NewHighScoreMoreX}",
        RateUsManager.JourneyAward => "journey_award_collecting",
        var name => name,
    };

    public static new SceneObject Build()
    {
        var root = Popup("RateThisAppScreen").Add(out RateThisAppScreen screen);
        screen.Transparent = true;

        var closeButton = CloseButton().OnClick(screen, static s => s.OnCloseButtonClicked());
        var title = Title("How do you like Zorvane?").Wrapped().Width(700).Term("RateThisApp/Title");
        var question = Paragraph("How many stars does it deserve?").Width(700).Term("RateThisApp/Message");

        var stars = Stars()
            .Get(out screen.starSlider)
            .OnSlide(screen, static (s, stars) => s.starsButton.Interactable = stars > 0);
        var rateButton = MainButton("Rate")
            .Grow()
            .Named("Rate")
            .Term("RateThisApp/Rate")
            .Get(out screen.starsButton)
            .OnClick(screen, static s => s.OnStarsClicked());
        return root.With(closeButton, title, question, stars, rateButton);
    }

    public override Event ScreenShownEvent() => new()
    {
        ScreenName = AnalyticsName,
        GameType = GameType,
        Subgame = SDK.Analytics.Subgame,
        PayloadString = new Dictionary<string, string?>
        {
            ["details"] = PayloadTriggerName,
            ["source"] = SDK.Analytics.LastShownScreenName,
        },
    };

    public override void OnScreenLoading() => starsButton.Interactable = false;

    public void OnStarsClicked()
    {
        RateUsManager.RateUsRated.Value = true;

        var stars = (int)starSlider.Value;
        var redirects = stars == AllStars && NeedRedirectToAppStore;
        if (redirects) RedirectToAppStore();

        LogInteraction($"{stars}_stars", redirects ? "redirect" : "no_redirect");
        Close();
    }

    public void OnCloseButtonClicked()
    {
        LogInteraction("close", "");
        Close();
    }

    void LogInteraction(string argument, string type)
    {
        var payload = new Dictionary<string, object?>
        {
            ["type"] = type,
            ["source"] = SDK.Analytics.LastShownScreenName,
            ["details"] = PayloadTriggerName,
        };
        Analytics.LogScreenInteraction(argument, AnalyticsName, GameType, payload);
    }
}
