/*
 * Shows a message or a gift announcement with one action button, all described by the config in
 * the intent. Build creates the objects and stores the parts that vary in the popup's fields, and
 * Construct receives the services. OnScreenLoading then fills those parts from the config. Both
 * buttons log an interaction before the popup closes, and the shown event carries the same payload
 * as those interactions.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>A message popup whose texts and button action are configurable.</summary>
public sealed class FlexiblePopup : UIScreen<FlexiblePopupIntent>
{
    const string AnalyticsName = ScreenNames.FlexiblePopup;
    const string ExternalIdPlaceholder = "{external_id}";

    // The popup shows one of these pictures. They are made of tiles: G is a green one, Y a golden one.
    static readonly string[] letter =
    [
        "         ",
        "         ",
        " YYYYYYY ",
        " GYGGGYG ",
        " GGYGYGG ",
        " GGGYGGG ",
        " GGGGGGG ",
        "         ",
        "         ",
    ];

    static readonly string[] gift =
    [
        "  YY YY  ",
        "  Y Y Y  ",
        "   YYY   ",
        " GGGYGGG ",
        " GGGYGGG ",
        "         ",
        "  GGYGG  ",
        "  GGYGG  ",
        "  GGYGG  ",
    ];

    /// <summary>
    /// Build assigns these fields through out parameters, and OnScreenLoading relies on them being
    /// set.
    /// </summary>
    public BoardPicture picture = null!;
    public Localized titleText = null!;
    public Localized messageText = null!;
    public Localized buttonText = null!;
    public SceneObject messageTextContainer = null!;

    IUrlOpener urlOpener = null!;
    IAnalytics analytics = null!;
    /// <summary>
    /// The interaction to report. Closing the popup also reports "click_through" if the action button has left it open.
    /// </summary>
    string interaction = "close";

    /// <summary>
    /// An intent without a config acts as an empty one: the letter picture, no message, and a
    /// button that only closes the popup.
    /// </summary>
    FlexiblePopupTriggerConfig Config => Intent!.Config ?? new();

    public static SceneObject Build()
    {
        var root = Popup("FlexiblePopup").Add(out FlexiblePopup popup);
        popup.Transparent = true;

        var closeButton = CloseButton().OnClick(popup, static p => p.OnClickCloseButton());
        var picture = BoardPicture.Build(300).Get(out popup.picture);

        var title = Title("").Wrapped().Width(700).Add(out popup.titleText);
        var message = Paragraph("")
            .Width(700)
            .Add(out TextParameters _)
            .Add(out popup.messageText)
            .Get(out popup.messageTextContainer);

        var actionButton = MainButton("Continue")
            .Grow()
            .Named("Action")
            .Get(out TextLabel buttonLabel)
            .OnClick(popup, static p => p.ActionButtonClicked());
        buttonLabel.Object.Add(out popup.buttonText);

        return root.With(closeButton, picture, FittedScroll.Build().With(title, message), actionButton);
    }

    [Inject]
    void Construct(IUrlOpener urlOpener, IAnalytics analytics)
    {
        this.urlOpener = urlOpener;
        this.analytics = analytics;
    }

    public override Event ScreenShownEvent() => new()
    {
        ScreenName = AnalyticsName,
        GameType = ZorvaneAnalytics.TryGetLoggingGameMode(),
        Subgame = analytics.CurrentSubGame,
        PayloadObject = Payload(),
    };

    public override void OnScreenLoading()
    {
        // Any non-empty amount counts as a gift, even "0", which ManualRewardsPopupManager sends
        // for power-ups without coins. Messages from remote config never have an amount, because
        // that property is excluded from JSON.
        var isGift = !string.IsNullOrEmpty(Config.Amount);
        picture.Show(isGift ? gift : letter);
        titleText.Term = Config.TitleTranslationKey;
        messageText.Term = Config.MessageTranslationKey;
        buttonText.Term = Config.ButtonTranslationKey;

        // Build adds the TextParameters next to the message text, so the lookup succeeds. With an
        // amount of "1500", NUM becomes 1500.
        if (isGift) messageText.Get<TextParameters>()!["NUM"] = Config.Amount;
        // Without a message key the whole container is hidden, not just left blank.
        messageTextContainer.SetActive(Config.MessageTranslationKey is not null);
    }

    public override void OnAndroidBackPressed()
    {
        // Goes through the close button's handler, so that closing with the back button is logged
        // too.
        if (AndroidBackClosesScreen) OnClickCloseButton();
    }

    public void OnClickCloseButton()
    {
        LogInteraction();
        Close();
    }

    /// <summary>
    /// Runs the configured action and closes the popup. If a deep link has run, leaves the popup alone, because such an
    /// action navigates by itself.
    /// </summary>
    public void ActionButtonClicked()
    {
        // Set this before logging, because LogInteraction reads the field.
        interaction = "click_through";
        LogInteraction();

        // The cases below need a string, so a missing target becomes an empty one.
        var target = Config.ButtonTarget ?? "";
        switch (Config.ButtonTargetType)
        {
            case "app_store":
                urlOpener.OpenStorePage();
                break;
            case "deeplink":
                var hasRun = ZorvaneDeeplinkManager.Instance.ProcessDeeplink(target);
                // A deep link that has not run falls through to Close, so the button still has an
                // effect.
                if (hasRun) return;
                break;
            case "external_url":
                // For the external ID 42, a target ending in "id={external_id}" ends in "id=42". A
                // target without the placeholder is opened unchanged.
                urlOpener.OpenUrl(target.Replace(ExternalIdPlaceholder, SDK.GameServer.ExternalId));
                break;
        }
        Close();
    }

    void LogInteraction()
    {
        var gameType = ZorvaneAnalytics.TryGetLoggingGameMode();
        analytics.LogScreenInteraction(interaction, AnalyticsName, gameType, Payload());
    }

    /// <summary>
    /// "details" is null if the config has no ID, as in the debug sample.
    /// </summary>
    Dictionary<string, object?> Payload() => new() { ["source"] = Intent!.Source, ["details"] = Config.Id };
}
