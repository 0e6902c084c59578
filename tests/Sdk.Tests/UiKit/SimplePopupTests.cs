using System.Text;

namespace Zorvane.Game.Tests;

public sealed class SimplePopupTests : GameTest
{
    const string Texts = """
        { "languages": [{ "code": "en", "name": "English" }, { "code": "de", "name": "Deutsch" }],
          "terms": { "Sure": { "en": "Sure?", "de": "Sicher?" } } }
        """;

    readonly NavigationScreen navigation;
    readonly List<string> actions = [];

    public SimplePopupTests()
    {
        GameResources.Register();
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<UIScreenFactory>();
        navigation = SceneObject.Create("Screens", canvas).Fill().Add<NavigationScreen>();
        navigation.HandleAndroidBackButton = true;
    }

    SimplePopupIntent Ask(bool hasNoButton = true) => new()
    {
        Message = "Sure?", HasNoButton = hasNoButton, YesButtonAction = () => actions.Add("yes"), NoButtonAction = () => actions.Add("no"),
    };

    [Theory]
    [InlineData("Yes", true, true)]
    [InlineData("No", true, false)]
    [InlineData("back", true, false)]
    [InlineData("back", false, true)]
    public void A_question_is_answered_by_a_button_or_by_what_the_back_key_means(string by, bool hasNoButton, bool answer)
    {
        var asked = navigation.ShowPopup<SimplePopup>(Ask(hasNoButton));
        Host.Run(0.5);
        if (by == "back") InputFeed.Key(Key.Escape, true);
        else navigation.GetAllInChildren<Button>().Single(b => b.Name == by).Clicked.Invoke();
        Host.Run(0.5);
        Assert.Equal((answer, answer ? "yes" : "no"), (asked.Result, Assert.Single(actions)));
    }

    [Fact]
    public void An_answer_that_fails_is_still_an_answer()
    {
        var intent = Ask();
        intent.YesButtonAction = static () => throw new InvalidOperationException("no water");
        var asked = navigation.ShowPopup<SimplePopup>(intent);
        Host.Run(0.5);
        ((SimplePopup)navigation.Stack[0]).YesButtonClicked();
        Host.Run(0.5);
        Assert.True(asked.Result && navigation.InputEnabled);
        Assert.Empty(navigation.Stack);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(100)]
    public void Its_buttons_stay_on_the_screen_however_long_the_message_is(int sentences)
    {
        var intent = Ask();
        intent.Message = string.Concat(Enumerable.Repeat("The tiles on the board will go. ", sentences));
        var popup = navigation.Push<SimplePopup, SimplePopupIntent>(intent, animated: false);
        Host.Frame();
        var (screen, button) = (popup.Rectangle.WorldArea(), popup.yesButton!.Rectangle.WorldArea());
        Assert.True(button.Y > screen.Y);
        var words = popup.GetInChildren<ScrollView>()!;
        Assert.Equal(sentences > 1, words.Content!.Size.Y > words.Rectangle.Size.Y + 1);
    }

    [Fact]
    public void An_open_question_follows_the_language()
    {
        Localization.Load(new MemoryStream(Encoding.UTF8.GetBytes(Texts)));
        var popup = navigation.Push<SimplePopup, SimplePopupIntent>(new() { MessageKey = "Sure", Message = "unseen" }, animated: false);
        Assert.Equal(("Warning", "Sure?"), (popup.title!.Text, popup.text!.Text));
        Localization.CurrentCode = "de";
        Assert.Equal("Sicher?", popup.text.Text);
        _ = navigation.Pop(animated: false);
        Localization.CurrentCode = "en";
        Assert.Equal("Sicher?", popup.text.Text);
    }

    [Fact]
    public void A_term_that_nobody_knows_leaves_the_text()
    {
        var intent = new SimplePopupIntent { YesButtonTextKey = "Unheard", YesButtonText = "Go on" };
        var popup = navigation.Push<SimplePopup, SimplePopupIntent>(intent, animated: false);
        Assert.Equal("Go on", popup.yesButtonText!.Text);
    }
}
