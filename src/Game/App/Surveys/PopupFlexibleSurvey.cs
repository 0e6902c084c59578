/*
 * Shows one survey and reports how it ended. Build lays out an empty popup and wires its buttons;
 * OnScreenLoading then fills it from the intent. The selection is kept only in the cells, which
 * toggle themselves and raise AnswerClicked, after which the popup enforces a single choice if the
 * survey requires one. The back button, the submit button and, when there is no submit button, an
 * answer click all end in LogAndClose.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Asks the player a multiple-choice question.</summary>
public sealed class PopupFlexibleSurvey : BackwardScreen<SurveyPopupIntent>
{
    public sealed class SurveyAnswersList : ListViewWithDivider<SurveyListViewCell, AnswerData>;

    /// <summary>
    /// The number of answers that fit without scrolling. If there are more, the last visible one is cut off as a hint.
    /// </summary>
    const float MaxVisibleAnswers = 5.65f;

    public TextLabel questionText = null!;
    public SurveyAnswersList answersList = new();
    public SceneObject submitButton = null!;

    IAnalytics analytics = null!;
    SurveyAnalyticsService analyticsService = null!;

    SurveyData Survey => Intent!.Data;

    /// <summary>
    /// Evaluated lazily: the cells are read when the analytics service joins the IDs, so this must
    /// happen before the popup closes.
    /// </summary>
    IEnumerable<string> SelectedAnswers => answersList.Cells
        .Where(static cell => cell.IsSelected)
        .Select(static cell => cell.Model!.Id);

    public static SceneObject Build()
    {
        var root = Popup("PopupFlexibleSurvey").Add(out PopupFlexibleSurvey screen);
        screen.Transparent = true;

        var closeButton = CloseButton().OnClick(screen, static s => s.OnBackButton());
        var question = Title("", Medium).Wrapped().Width(700).Get(out screen.questionText);

        var answers = FittedScroll.Build().Get(out ScrollView scroll);
        var answersColumn = scroll.Content!.Object.AsColumn(spacing: 0, stretch: true);
        // 5.65 rows of 108 give a maximum height of 610.2, so a sixth answer shows about two
        // thirds of its row.
        answersColumn.Get<FittedScroll>()!.maxHeight = MaxVisibleAnswers * SurveyListViewCell.Height;

        screen.answersList.content = answersColumn;
        screen.answersList.cellTemplate = SurveyListViewCell.Build();
        screen.answersList.dividerTemplate = Divider();

        var submitButton = MainButton("Send")
            .Grow()
            .Named("Submit")
            .Term("Survey/Submit")
            .Get(out screen.submitButton)
            .OnClick(screen, static s => s.OnSubmitButtonClicked());
        return root.With(closeButton, question, answers, submitButton);
    }

    [Inject]
    void Construct(IAnalytics analytics) => this.analytics = analytics;

    public override string ScreenName() => SurveyAnalyticsService.ScreenName;

    public override void OnScreenLoading()
    {
        // Created here because the survey ID and source come from the intent, which Build and
        // Construct do not use.
        analyticsService = new(analytics, Intent!.SurveyId, Intent.Source);
        questionText.Text = Survey.QuestionText;
        submitButton.SetActive(Survey.SubmitButtonEnabled);

        var answers = Survey.Answers.ToArray();
        // Shuffles the array made by ToArray, so the answer order in the shared survey config
        // stays as it is.
        if (Survey.ShuffleAnswers) GlobalRandom.Source.Shuffle(answers);
        answersList.SetItems(answers);
        // The handlers are attached to individual cells, so SetItems has to fill the list first.
        foreach (var cell in answersList.Cells) cell.AnswerClicked += OnAnswerClicked;
    }

    public override void OnBackButton()
    {
        if (this.IsActive()) LogAndClose(answerIds: [], SurveyAnalyticsService.Close);
    }

    void OnAnswerClicked(string answerId, bool selected)
    {
        // The clicked cell has already toggled itself. If A is selected and B is clicked, B
        // arrives as selected and the loop clears A. Clicking B again arrives as deselected, skips
        // the loop and leaves no answer selected.
        var replacesOthers = selected && !Survey.MultiselectAnswersEnabled;
        if (replacesOthers)
        {
            foreach (var cell in answersList.Cells) cell.IsSelected = cell.Model!.Id == answerId;
        }

        // Without a submit button, the first click completes the survey.
        if (!Survey.SubmitButtonEnabled) LogAndClose(SelectedAnswers, SurveyAnalyticsService.SingleFill);
    }

    void OnSubmitButtonClicked() => LogAndClose(SelectedAnswers, SurveyAnalyticsService.Submit);

    void LogAndClose(IEnumerable<string> answerIds, string submitAction)
    {
        analyticsService.LogScreenInteraction(answerIds, submitAction);
        Close();
    }
}
