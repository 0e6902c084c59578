/*
 * Checks when configured surveys appear after game starts and which answers they report. Most
 * tests build the server's configuration with Survey and Serve, open classic games to advance the
 * count, and read ShownSurvey. The last one pushes a survey directly to try out its submit button.
 * Reported answers are taken from the latest "Screen_Interaction" event.
 */
namespace Zorvane.Game.Tests;

public sealed class SurveyTests : PopupTest
{
    /// <summary>
    /// Reading this is a check in itself: it fails unless a survey is on top.
    /// </summary>
    static string ShownSurvey => Assert.IsType<PopupFlexibleSurvey>(CurrentScreen).Intent!.SurveyId;

    /// <summary>
    /// The trigger is met after the given number of games of its type. Zero days means no pause
    /// after an earlier survey.
    /// </summary>
    static string Survey(string trigger, int games, int days = 0) => $$"""
        {
          "question": "Which?", "answers": [{ "id": "a", "text": "This" }, { "id": "b", "text": "That" }],
          "triggers": [{ "type": "{{trigger}}", "value": {{games}} }], "min_days_since_last_popup_triggered": {{days}}
        }
        """;

    void Serve(string surveys) => Set("questionnaire_config", $$"""{ "questionnaire_config": {{surveys}} }""");

    [Fact]
    public void A_survey_appears_once_after_the_configured_number_of_games()
    {
        // The second game of any kind makes "plants" due. "days" counts daily games only, so
        // classic ones do not trigger it, and the null entry must not disturb the others.
        Serve($$"""{ "plants": {{Survey("Game_All", 2)}}, "days": {{Survey("Game_Daily", 1)}}, "broken": null }""");
        Program.Start();
        OpenClassic();
        Assert.IsNotType<PopupFlexibleSurvey>(CurrentScreen);

        OpenClassic();
        Assert.Equal("plants", ShownSurvey);

        // Without a submit button, one click both answers and closes the survey.
        Player.Click("b");
        Assert.IsNotType<PopupFlexibleSurvey>(CurrentScreen);
        var logged = Events.Last(static logged => logged.Name == "Screen_Interaction");
        Assert.Equal("single_fill", logged.Event.ArgumentValue);
        Assert.Equal("b", logged.Payload["answers"]);
        Assert.Equal("plants", logged.Payload["details"]);

        OpenClassic();
        Assert.IsNotType<PopupFlexibleSurvey>(CurrentScreen);
        AssertNothingFailed();
    }

    [Fact]
    public void Due_surveys_appear_in_a_row_and_later_ones_wait_for_the_minimum_interval()
    {
        var first = Survey("Game_Classic", 1, days: 2);
        var later = Survey("Game_Classic", 2, days: 2);
        // Served out of order, yet "1" must appear before "2". Both are due at the same game, so
        // the interval of two days does not separate them.
        Serve($$"""{ "2": {{first}}, "1": {{first}}, "3": {{later}} }""");

        Program.Start();
        OpenClassic();
        foreach (var id in (string[])["1", "2"])
        {
            Assert.Equal(id, ShownSurvey);
            PressEscape(wait: 2);
        }

        // This second game makes "3" due, but the others have just been shown.
        OpenClassic();
        Assert.IsNotType<PopupFlexibleSurvey>(CurrentScreen);

        // With the two days over, "3" appears at the third game, although its trigger names the
        // second: a survey held back stays due.
        Time.WallOffset = TimeSpan.FromDays(2);
        OpenClassic();
        Assert.Equal("3", ShownSurvey);
    }

    [Fact]
    public void A_link_that_interrupts_surveys_postpones_the_next_one_to_another_game()
    {
        Serve($$"""{ "1": {{Survey("Game_Classic", 1)}}, "2": {{Survey("Game_Classic", 1)}} }""");
        Program.Start();
        OpenClassic();
        Assert.Equal("1", ShownSurvey);

        // Arrives while the first survey is open. The second must not follow on the classic tab
        // but waits for the next game start.
        Host.OpenLink("zorvane://open?action=classic");
        Host.Run(3);
        Assert.IsType<ClassicScreen>(CurrentScreen);

        OpenClassic();
        Assert.Equal("2", ShownSurvey);
    }

    [Theory]
    [InlineData(true, "a b", "a, b")]
    [InlineData(true, "a b a", "b")]
    [InlineData(false, "a b", "b")]
    [InlineData(false, "a a", "")]
    public void The_submit_button_sends_the_selected_answers(bool allowsSeveral, string clicks, string sent)
    {
        Program.Start();
        var data = new SurveyData
        {
            Answers = [new() { Id = "a" }, new() { Id = "b" }],
            SubmitButtonEnabled = true,
            MultiselectAnswersEnabled = allowsSeveral,
        };
        Navigation.Push<PopupFlexibleSurvey, SurveyPopupIntent>(new(data, "plants", "Lobby"), animated: false);
        Host.Run(0.5);

        // A second click on an answer deselects it, so "a b a" sends "b" and "a a" sends an empty
        // text. If only one answer is allowed, a click on another replaces it.
        foreach (var answer in clicks.Split(' ')) Player.Click(answer);
        Player.Click("Submit");

        Assert.IsType<HomeScreen>(CurrentScreen);
        var logged = Events.Last(static logged => logged.Name == "Screen_Interaction");
        Assert.Equal("submit", logged.Event.ArgumentValue);
        Assert.Equal(sent, logged.Payload["answers"]);
    }
}
