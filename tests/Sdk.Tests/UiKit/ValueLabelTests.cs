using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests;

public sealed class ValueLabelTests : GameTest
{
    readonly CorvantisValueLabel number;
    readonly List<string> shown = [];

    public ValueLabelTests()
    {
        number = SceneObject.Create("Canvas").With(Title("").Counting(showsGain: true)).GetInChildren<CorvantisValueLabel>()!;
        number.onValueChanged.Add(() => shown.Add(number.Label.Text));
    }

    string Gain => number.notificationLabel!.label.Text;

    [Fact]
    public void The_first_number_is_no_change()
    {
        number.SetValue(0, animate: false);
        number.SetValue(0, animate: false);
        Assert.Empty(shown);
        number.SetValue(1000, animate: false);
        Assert.Equal(["1,000"], shown);
    }

    [Fact]
    public void A_count_goes_on_from_the_number_shown_to_a_new_target()
    {
        number.SetValue(100, animate: false);
        number.SetValue(150, animate: true);
        Host.Run(0.1);
        Assert.Equal("+50", Gain);
        Assert.InRange(int.Parse(number.Label.Text), 110, 140);
        number.SetValue(170, animate: true);
        Assert.Equal("+70", Gain);
        Host.Run(0.3);
        Assert.Equal("170", number.Label.Text);
        Assert.Equal(shown.Order(), shown);
    }

    [Fact]
    public void Down_it_counts_below_the_way_passed()
    {
        number.SetValue(100, animate: false);
        number.SetValue(90, animate: true);
        Host.Frame(0.05);
        Host.Frame(0.05);
        Assert.Equal("97", number.Label.Text);
        Assert.Equal("-10", Gain);
    }

    [Fact]
    public void A_count_that_cannot_be_seen_is_over()
    {
        number.SetValue(100, animate: false);
        number.SetValue(200, animate: true);
        Host.Frames(3);
        number.Object.SetActive(false);
        number.Object.SetActive(true);
        Assert.Equal("200", number.Label.Text);
        number.SetValue(300, animate: true);
        number.SetValue(250, animate: false);
        Host.Frames(3);
        Assert.Equal("250", number.Label.Text);
    }

    [Fact]
    public void A_number_is_written_as_its_language_does()
    {
        GameResources.Register();
        number.SetValue(1234, animate: false);
        Localization.CurrentCode = "de";
        Assert.Equal("1.234", number.Label.Text);
        (number.monospaceFont, number.monospaceWidth, number.commaSeparatorMonospaceWidth) = (true, 0.6f, 0.3f);
        number.SetValue(2345, animate: false);
        Assert.Equal("<mspace=0.6em>2<mspace=0.3em>.<mspace=0.6em>345", number.Label.Text);
    }

    [Fact]
    public void Digits_and_separators_get_widths_of_their_own()
    {
        (number.monospaceFont, number.monospaceWidth, number.commaSeparatorMonospaceWidth) = (true, 0.6f, 0.3f);
        number.SetValue(1234, animate: false);
        Assert.Equal("<mspace=0.6em>1<mspace=0.3em>,<mspace=0.6em>234", number.Label.Text);
    }
}
