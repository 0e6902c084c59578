/*
 * Runs the yes/no rating popup and holds what the star-rating screen derived from it reuses: the
 * trigger taken from the intent, the analytics service and the store redirect. Build creates the
 * scene objects and wires each button to its handler, and loading the screen draws the heart and
 * logs that it was shown. Each answer ends by logging one event and closing, but only "yes" sets
 * the saved flag that stops RateUsManager from asking again.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Asks whether the player likes the game. A "yes" may open the game's store page.</summary>
public class RateUsScreen : UIScreen<RateUsScreenIntent>
{
    static readonly string[] heart =
    [
        "         ",
        "  YY YY  ",
        " YYYYYYY ",
        " YYYYYYY ",
        " YYYYYYY ",
        "  YYYYY  ",
        "   YYY   ",
        "    Y    ",
        "         ",
    ];

    /// <summary>
    /// Set only by this class's Build. RateThisAppScreen builds itself without a picture, so its
    /// OnScreenLoading must not call the base method, which dereferences this.
    /// </summary>
    public BoardPicture? picture;

    IUrlOpener openUrlHelper = null!;

    protected IAnalytics Analytics { get; private set; } = null!;
    protected RateUsTriggerConfig.RateUsTrigger Trigger => Intent!.RateUsTrigger;
    protected bool NeedRedirectToAppStore => Trigger.RedirectToAppStore;

    public static SceneObject Build()
    {
        var root = Popup("RateUsScreen").Add(out RateUsScreen screen);
        screen.Transparent = true;

        var closeButton = CloseButton().OnClick(screen, static s => s.CloseButtonClicked());
        var picture = BoardPicture.Build(300).Get(out screen.picture);
        var question = Title("Do you like Zorvane?").Wrapped().Width(700).Term("RateUs/Title");

        var noButton = QuietButton("Not really")
            .Named("No")
            .Term("RateUs/No")
            .OnClick(screen, static s => s.NoButtonClicked());
        var yesButton = MainButton("Yes, I do")
            .Named("Yes")
            .Term("RateUs/Yes")
            .OnClick(screen, static s => s.YesButtonClicked());
        return root.With(closeButton, picture, question, AnswerButtons(noButton, yesButton));
    }

    [Inject]
    void Construct(IUrlOpener openUrlHelper, IAnalytics analytics)
    {
        this.openUrlHelper = openUrlHelper;
        Analytics = analytics;
    }

    public override SceneObject? ScreenTemplateOverride(RateUsScreenIntent? intent)
    {
        // A null intent or any other type compares unequal and yields null, so no template is
        // overridden.
        var asksForStars = intent?.RateUsTrigger.Type == RateThisAppScreen.TriggerType;
        return asksForStars ? Templates.Find(typeof(RateThisAppScreen)) : null;
    }

    public override void OnScreenLoading()
    {
        picture!.Show(heart);
        Analytics.LogEvent(AnalyticEvents.RateUsShow);
    }

    public override void OnAndroidBackPressed()
    {
        if (AndroidBackClosesScreen) LogAndClose(AnalyticEvents.RateUsClose);
    }

    public void YesButtonClicked()
    {
        // Set before the redirect, so the answer is recorded even if opening the store fails.
        RateUsManager.RateUsRated.Value = true;
        if (NeedRedirectToAppStore) RedirectToAppStore();
        LogAndClose(AnalyticEvents.RateUsYes);
    }

    /// <summary>
    /// Leaves RateUsRated unset, so the player can be asked again once the configured number of
    /// days has passed.
    /// </summary>
    public void NoButtonClicked() => LogAndClose(AnalyticEvents.RateUsNo);

    public void CloseButtonClicked() => LogAndClose(AnalyticEvents.RateUsClose);

    protected void RedirectToAppStore()
    {
        ZorvaneLogger.Log("User was redirected to store from Rate Us popup", ZorvaneLogger.Context.Game);
        openUrlHelper.OpenStorePage();
    }

    void LogAndClose(string answer)
    {
        Analytics.LogEvent(answer);
        Close();
    }
}
