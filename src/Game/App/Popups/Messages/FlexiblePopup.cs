using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>A message popup whose texts and button action are configurable.</summary>
public sealed class FlexiblePopup : UIScreen<FlexiblePopupIntent>
{
    const string AnalyticsName = ScreenNames.FlexiblePopup;
    const string ExternalIdPlaceholder = "{external_id}";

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

    public BoardPicture picture = null!;
    public Localized titleText = null!;
    public Localized messageText = null!;
    public Localized buttonText = null!;
    public SceneObject messageTextContainer = null!;

    IUrlOpener openUrlHelper = null!;
    IAnalytics analytics = null!;
    string analyticsArgumentValue = "close";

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
    void Construct(IUrlOpener openUrlHelper, IAnalytics analytics)
    {
        this.openUrlHelper = openUrlHelper;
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
        picture.Show(Config.Amount is null ? letter : gift);
        titleText.Term = Config.TitleTranslationKey;
        messageText.Term = Config.MessageTranslationKey;
        buttonText.Term = Config.ButtonTranslationKey;

        if (Config.Amount is { Length: > 0 } amount) messageText.Get<TextParameters>()!["NUM"] = amount;
        messageTextContainer.SetActive(Config.MessageTranslationKey is not null);
    }

    public override void OnAndroidBackPressed()
    {
        if (AndroidBackClosesScreen) OnClickCloseButton();
    }

    public void OnClickCloseButton()
    {
        LogInteraction();
        Close();
    }

    /// <summary>
    /// Runs the button's action and closes the popup. If the action of a deep link has run, leaves closing the popup to
    /// that action.
    /// </summary>
    public void ActionButtonClicked()
    {
        analyticsArgumentValue = "click_through";
        LogInteraction();

        var target = Config.ButtonTarget ?? "";
        switch (Config.ButtonTargetType)
        {
            case "app_store":
                openUrlHelper.OpenStorePage();
                break;
            case "deeplink":
                var hasRun = ZorvaneDeeplinkManager.Instance.ProcessDeeplink(target);
                if (hasRun) return;
                break;
            case "external_url":
                openUrlHelper.OpenUrl(target.Replace(ExternalIdPlaceholder, SDK.GameServer.ExternalId));
                break;
        }
        Close();
    }

    void LogInteraction()
    {
        var gameType = ZorvaneAnalytics.TryGetLoggingGameMode();
        analytics.LogScreenInteraction(analyticsArgumentValue, AnalyticsName, gameType, Payload());
    }

    Dictionary<string, object?> Payload() => new() { ["source"] = Intent!.Source, ["details"] = Config.Id };
}
