/*
 * Exercises popups through the navigation screen that owns them. The constructor builds a canvas
 * with a screen factory and, below it, the navigation screen. Tests then open popups with
 * ShowPopup, whose task carries the answer, or with Push, which returns the screen itself.
 * CreateIntent wires both button actions to the shared answers list, so a test can compare what
 * the callbacks saw with what the task returned. Animated steps are followed by half a second of
 * Host.Run, because opacity, stack and result are checked after the transition.
 */
using System.Text;

namespace Zorvane.Game.Tests;

public sealed class SimplePopupTests : GameTest
{
    const string Texts = """
        { "languages": [{ "code": "en", "name": "English" }, { "code": "de", "name": "Deutsch" }],
          "terms": { "Sure": { "en": "Sure?", "de": "Sicher?" } } }
        """;

    readonly NavigationScreen navigation;
    readonly List<bool> answers = [];

    public SimplePopupTests()
    {
        GameResources.Register();

        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<UIScreenFactory>();

        navigation = SceneObject.Create("Screens", canvas).Fill().Add<NavigationScreen>();
        // The "back" cases below send Escape and depend on this switch.
        navigation.HandleAndroidBackButton = true;
    }

    SimplePopupIntent CreateIntent(bool hasNoButton = true) => new()
    {
        Message = "Sure?",
        HasNoButton = hasNoButton,
        YesButtonAction = () => answers.Add(true),
        NoButtonAction = () => answers.Add(false),
    };

    /// <summary>
    /// The back key counts as No when there is a No button. Without one it counts as Yes, so (back,
    /// false) expects true.
    /// </summary>
    [Theory]
    [InlineData("Yes", true, true)]
    [InlineData("No", true, false)]
    [InlineData("back", true, false)]
    [InlineData("back", false, true)]
    public void A_popup_is_answered_by_its_buttons_or_the_back_key(string input, bool hasNoButton, bool answer)
    {
        var popupTask = navigation.ShowPopup<SimplePopup>(CreateIntent(hasNoButton));
        Host.Run(0.5);

        if (input == "back") InputFeed.Key(Key.Escape, true);
        else navigation.GetAllInChildren<Button>().Single(b => b.Name == input).Clicked.Invoke();

        Host.Run(0.5);
        Assert.Equal(answer, popupTask.Result);
        // Comparing the whole list also proves that one action ran, and ran once.
        Assert.Equal([answer], answers);
    }

    /// <summary>Opens popups on top of each other.</summary>
    void OpenPopups(int count)
    {
        for (var i = 0; i < count; i++)
        {
            navigation.Push<SimplePopup, SimplePopupIntent>(CreateIntent(), animated: true);
            Host.Run(0.5);
        }
    }

    /// <summary>The opacity of the cards of all popups, topmost last.</summary>
    IEnumerable<float> CardAlphas() =>
        navigation.GetAllInChildren<HideCardWhileCovered>().Select(static popup => popup.card.Alpha);

    [Fact]
    public void Only_the_card_of_the_topmost_popup_is_visible()
    {
        OpenPopups(3);
        Assert.Equal([0, 0, 1], CardAlphas());

        // Index 0 is the bottom of the stack, so index 2 is the topmost of the three. Closing it
        // must bring back the card of the second popup, not the first.
        navigation.Stack[2].Close();
        Host.Run(0.5);
        Assert.Equal([0, 1], CardAlphas());
    }

    sealed class Hint : UIScreen<string>;

    [Fact]
    public void The_card_of_a_popup_stays_visible_behind_a_transparent_screen_that_is_not_a_popup()
    {
        Templates.Register<Hint>("Hint", static () =>
        {
            var hint = new SceneObject("Hint").Add<Hint>();
            // The screens below stay in view behind a transparent screen. Hint has no
            // HideCardWhileCovered, so CardAlphas still yields two values, and the upper popup
            // must keep its 1.
            hint.Transparent = true;
            return hint.Object;
        });
        OpenPopups(2);

        navigation.Push<Hint, string>("", animated: false);
        Host.Run(0.5);
        Assert.Equal([0, 1], CardAlphas());
    }

    [Fact]
    public void A_failing_button_action_still_closes_the_popup()
    {
        var intent = CreateIntent();
        // Replaces the recording action with one that throws. The task must still yield true, the
        // stack must empty and input must be enabled again, or the player would be stuck behind
        // the popup.
        intent.YesButtonAction = static () => throw new InvalidOperationException("no water");

        var popupTask = navigation.ShowPopup<SimplePopup>(intent);
        Host.Run(0.5);

        ((SimplePopup)navigation.Stack[0]).YesButtonClicked();
        Host.Run(0.5);

        Assert.True(popupTask.Result);
        Assert.Empty(navigation.Stack);
        Assert.True(navigation.InputEnabled);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(100, true)]
    public void Long_messages_can_be_scrolled_so_that_the_buttons_stay_on_the_screen(int sentences, bool canScroll)
    {
        var intent = CreateIntent();
        intent.Message = string.Concat(Enumerable.Repeat("The tiles on the board will go. ", sentences));

        var popup = navigation.Push<SimplePopup, SimplePopupIntent>(intent, animated: false);
        // One frame is run so that the layout has sizes before they are measured.
        Host.Frame();

        var screen = popup.Rectangle.WorldArea();
        var button = popup.yesButton!.Rectangle.WorldArea();
        // Y grows upwards, so this says that the button's lower edge lies above the lower edge of
        // the popup.
        Assert.True(button.Y > screen.Y);

        var message = popup.GetInChildren<ScrollView>()!;
        // The extra unit is a tolerance: content that exceeds its view by a unit or less does not
        // count as scrollable.
        Assert.Equal(canScroll, message.Content!.Size.Y > message.Rectangle.Size.Y + 1);
    }

    [Fact]
    public void An_open_popup_follows_language_changes()
    {
        Localization.Load(new MemoryStream(Encoding.UTF8.GetBytes(Texts)));
        // Both a key and a text are given, and "unseen" must not appear, because a known key wins.
        // The title is left unset and shows "Warning".
        var intent = new SimplePopupIntent { MessageKey = "Sure", Message = "unseen" };

        var popup = navigation.Push<SimplePopup, SimplePopupIntent>(intent, animated: false);
        Assert.Equal("Warning", popup.title!.Text);
        Assert.Equal("Sure?", popup.text!.Text);

        // No frame runs between this assignment and the check, so the label must be updated by the
        // change itself.
        Localization.CurrentCode = "de";
        Assert.Equal("Sicher?", popup.text.Text);

        _ = navigation.Pop(animated: false);   // from now on, changes have no effect
        Localization.CurrentCode = "en";
        Assert.Equal("Sicher?", popup.text.Text);
    }

    [Fact]
    public void An_unknown_term_falls_back_to_the_given_text()
    {
        var intent = new SimplePopupIntent { YesButtonTextKey = "Unknown", YesButtonText = "Go on" };
        var popup = navigation.Push<SimplePopup, SimplePopupIntent>(intent, animated: false);
        Assert.Equal("Go on", popup.yesButtonText!.Text);
    }
}
