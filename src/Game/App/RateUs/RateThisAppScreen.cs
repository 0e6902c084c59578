using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Asks the player to rate the game with up to five stars. After a five-star rating, some triggers also open the game's
/// store page.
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
    public Button rateButton = null!;

    /// <summary>The game type to report to analytics.</summary>
    string? GameType => Trigger.TriggerName switch
    {
        RateUsManager.AppStartXGameStartY or RateUsManager.HighScoreMoreX => ZorvaneAnalytics.TryGetLoggingGameMode(),
        RateUsManager.TinyGem or RateUsManager.SmallGem => ZorvaneAnalytics.GameTypeDailyChallenge,
        RateUsManager.JourneyAward => ZorvaneAnalytics.GameTypeJourney,
        _ => ZorvaneAnalytics.GameTypeNone,
    };

    /// <summary>The trigger to report to analytics, including its thresholds.</summary>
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
            .OnSlide(screen, static (s, stars) => s.rateButton.Interactable = stars > 0);
        var rateButton = MainButton("Rate")
            .Grow()
            .Named("Rate")
            .Term("RateThisApp/Rate")
            .Get(out screen.rateButton)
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

    /// <summary>Disables the button until a star is selected. The base method is only for the yes/no question.</summary>
    public override void OnScreenLoading() => rateButton.Interactable = false;

    /// <summary>Submits the rating.</summary>
    public void OnStarsClicked()
    {
        RateUsManager.RateUsRated.Value = true;

        var stars = (int)starSlider.Value;
        var redirects = stars == AllStars && NeedRedirectToAppStore;
        if (redirects) RedirectToAppStore();

        LogInteraction($"{stars}_stars", type: redirects ? "redirect" : "no_redirect");
        Close();
    }

    public void OnCloseButtonClicked()
    {
        LogInteraction("close", type: "");
        Close();
    }

    void LogInteraction(string interaction, string type)
    {
        var payload = new Dictionary<string, object?>
        {
            ["type"] = type,
            ["source"] = SDK.Analytics.LastShownScreenName,
            ["details"] = PayloadTriggerName,
        };
        Analytics.LogScreenInteraction(interaction, AnalyticsName, GameType, payload);
    }
}
