/*
 * Checks how notification badges follow values of the user. A test puts a badge on the canvas,
 * changes the user through SavesManager and reads the badge's text, either at once or after some
 * frames of counting.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests;

public sealed class BadgeTests : PageTest
{
    [Fact]
    public void The_first_number_is_shown_immediately_and_later_ones_are_counted_up_to()
    {
        SavesManager.UserInfo.ChangeValue(static user => user.CountOfGames = 100);
        Canvas.With(Title("").Counting().Add(out CountOfGamesNotificationDisplayer badge));
        badge.valueLabel = badge.Get<CorvantisValueLabel>();
        var text = badge.Get<TextLabel>()!;

        Host.Frame();
        Assert.Equal("100", text.Text);

        SavesManager.UserInfo.ChangeValue(static user => user.CountOfGames = 200);
        // Part of the way from 100 to 200, the text must show a number in between; 0.2 seconds
        // later it must be exact.
        Host.Run(0.1);
        Assert.InRange(int.Parse(text.Text), 120, 180);
        Host.Run(0.2);
        Assert.Equal("200", text.Text);
    }

    [Fact]
    public void A_hidden_badge_is_updated_but_a_destroyed_one_is_not()
    {
        Canvas.With(Title("").Add(out MaxScoreCurrencyNotificationDisplayer badge));
        Canvas.With(Title("").Get(out badge.additionalValueText));
        Host.Frame();

        badge.Object.SetActive(false);
        SavesManager.UserInfo.ChangeValue(static user => user.MaxScore = 12);
        // No frame has passed since the change, so the inactive badge must have been updated
        // within ChangeValue itself.
        Assert.Equal("12", badge.valueText!.Text);
        Assert.Equal("12", badge.additionalValueText!.Text);

        badge.Object.Destroy();
        Host.Frame();
        SavesManager.UserInfo.ChangeValue(static user => user.MaxScore = 13);
        Assert.Equal("12", badge.valueText.Text);
    }
}
