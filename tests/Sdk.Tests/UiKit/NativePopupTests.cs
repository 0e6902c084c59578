/*
 * Tests popups that appear over the whole game instead of joining the screens on its navigation
 * stack. Once the program has started, a popup is shown and answered with a click or the Escape
 * key. The tests then compare the answer, the callbacks and the input lock of the navigation
 * below.
 */
namespace Zorvane.Game.Tests;

public sealed class NativePopupTests : GameTest
{
    [Theory]
    [InlineData("Yes", false, true)]
    [InlineData("No", true, false)]
    [InlineData("back", true, false)]
    public void A_native_popup_is_shown_above_all_screens_and_disables_their_input(
        string input, bool hasNoButton, bool answer)
    {
        Program.Start();
        var game = ZorvaneNavigation.Instance!;
        List<bool> answers = [];
        var intent = new SimplePopupIntent
        {
            HasNoButton = hasNoButton,
            YesButtonAction = () => answers.Add(true),
            NoButtonAction = () => answers.Add(false),
        };

        var popupTask = game.ShowPopup<SimplePopup>(intent, forceNativePopup: true);
        Host.Run(1);
        Assert.IsType<HomeScreen>(Assert.Single(game.Stack));
        Assert.False(game.InputEnabled);
        Assert.Equal(hasNoButton, Scene.Find<SimplePopup>()!.noButton!.ActiveSelf);

        // Going back counts as No: it runs the No action and completes the task with false.
        if (input == "back") PressEscape();
        else Player.Click(input);

        Host.Run(1);
        Assert.Equal(answer, popupTask.Result);
        Assert.Equal([answer], answers);
        Assert.True(game.InputEnabled);
        AssertNothingFailed();
    }

    [Fact]
    public void Two_simultaneous_native_popups_are_answered_one_after_the_other()
    {
        Program.Start();
        var first = NativePopups.ShowPopup("First", "", "Yes", "No");
        var second = NativePopups.ShowPopup("Second", "", "Yes", "No");
        Host.Run(1);

        // The popup shown last takes the key first. The navigation stays locked until the other
        // one is answered too.
        PressEscape();
        Assert.True(second.IsCompleted);
        Assert.False(first.IsCompleted);
        Assert.False(ZorvaneNavigation.Instance!.InputEnabled);

        PressEscape();
        Assert.True(first.IsCompleted);
        Assert.True(ZorvaneNavigation.Instance.InputEnabled);
        AssertNothingFailed();
    }
}
