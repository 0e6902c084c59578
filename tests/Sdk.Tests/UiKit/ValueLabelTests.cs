/*
 * Tests a label that counts up or down to a number and can show the gain beside it. The
 * constructor builds one label and records its text at each change event. The tests then set
 * numbers with or without animation, advance the host by time or by single frames, and compare the
 * label, the gain or the recorded texts. Frames must run for a count to progress, so a check right
 * after an animated call sees the state before the first step.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests;

public sealed class ValueLabelTests : GameTest
{
    readonly CorvantisValueLabel number;
    readonly List<string> shown = [];

    public ValueLabelTests()
    {
        var canvas = SceneObject.Create("Canvas").With(Title("").Counting(showsGain: true));
        number = canvas.GetInChildren<CorvantisValueLabel>()!;
        // Stores the text as it is during the event, so the list shows each intermediate number in
        // order.
        number.onValueChanged.Add(() => shown.Add(number.Label.Text));
    }

    string Gain => number.notificationLabel!.label.Text;

    [Fact]
    public void Setting_the_first_number_raises_no_change_event()
    {
        number.SetValue(0, animate: false);
        number.SetValue(0, animate: false);
        // Neither the first number nor its repetition counts as a change, even though the label
        // had no number before.
        Assert.Empty(shown);

        number.SetValue(1000, animate: false);
        Assert.Equal(["1,000"], shown);
    }

    [Fact]
    public void Counting_continues_from_the_displayed_number_to_a_new_target()
    {
        number.SetValue(100, animate: false);
        number.SetValue(150, animate: true);
        Host.Run(0.1);
        // The range is wide because the exact number depends on the frames that have run; it only
        // has to lie well between start and target.
        Assert.InRange(int.Parse(number.Label.Text), 110, 140);

        number.SetValue(170, animate: true);
        Host.Run(0.3);
        Assert.Equal("170", number.Label.Text);
        // All numbers have three digits, so sorting them as text equals sorting by value. A count
        // that started again from 100 would break the order.
        Assert.Equal(shown.Order(), shown);
    }

    [Fact]
    public void The_displayed_gain_adds_up_during_a_count_and_starts_anew_after_it()
    {
        number.SetValue(100, animate: false);
        number.SetValue(150, animate: true);
        Host.Run(0.1);
        Assert.Equal("+50", Gain);

        number.SetValue(170, animate: true);
        // The gain covers both steps, 170 - 100, and is updated by the call itself, before another
        // frame runs.
        Assert.Equal("+70", Gain);

        // Lets the count finish; the next gain is therefore 180 - 170 and no longer includes the
        // earlier steps.
        Host.Run(0.3);
        number.SetValue(180, animate: true);
        Assert.Equal("+10", Gain);
    }

    [Fact]
    public void Counting_down_rounds_intermediate_numbers_down()
    {
        number.SetValue(100, animate: false);
        number.SetValue(90, animate: true);

        Host.Frame(0.05);
        Host.Frame(0.05);   // a quarter of the count: 97.5
        // Rounding to the nearest number would give 98 here.
        Assert.Equal("97", number.Label.Text);
        // The gain shows the whole difference from the start, not the part counted so far.
        Assert.Equal("-10", Gain);
    }

    [Fact]
    public void Counting_ends_when_the_label_is_hidden()
    {
        number.SetValue(100, animate: false);
        number.SetValue(200, animate: true);
        Host.Frames(3);

        number.Object.SetActive(false);
        number.Object.SetActive(true);
        // Three frames are too few to reach 200, so the label must have jumped to the target.
        Assert.Equal("200", number.Label.Text);
    }

    [Fact]
    public void Counting_ends_when_a_number_is_set_without_animation()
    {
        number.SetValue(200, animate: false);
        number.SetValue(300, animate: true);
        number.SetValue(250, animate: false);
        // Gives a count that was still running the chance to overwrite the 250.
        Host.Frames(3);
        Assert.Equal("250", number.Label.Text);
    }

    [Fact]
    public void A_number_is_formatted_again_when_the_language_changes()
    {
        GameResources.Register();
        number.SetValue(1234, animate: false);
        Assert.Equal("1,234", number.Label.Text);

        Localization.CurrentCode = "de";
        // No number is set after the switch, so the label has to update itself.
        Assert.Equal("1.234", number.Label.Text);
    }

    [Theory]
    [InlineData("en", "<mspace=0.6em>1<mspace=0.3em>,<mspace=0.6em>234")]
    [InlineData("de", "<mspace=0.6em>1<mspace=0.3em>.<mspace=0.6em>234")]
    public void Digits_and_separators_have_separate_widths(string language, string text)
    {
        GameResources.Register();
        Localization.CurrentCode = language;
        // The widths are set before the number, because the text is built when the number is set.
        number.monospaceFont = true;
        number.monospaceWidth = 0.6f;
        number.commaSeparatorMonospaceWidth = 0.3f;

        number.SetValue(1234, animate: false);
        Assert.Equal(text, number.Label.Text);
    }
}
