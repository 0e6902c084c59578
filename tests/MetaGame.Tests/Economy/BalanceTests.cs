/*
 * Checks how a currency built on AbstractPrefsCurrency keeps its balance, raises events and feeds
 * its displayer. Seeds starts at 5, and Listen records its events as text in raised, so that a
 * test can compare contents and order in one string. A change made as a preset alters the balance
 * without raising events until ApplyPreset shows it.
 */
namespace Zorvane.Game.Tests;

public sealed class BalanceTests : GameTest
{
    sealed class Seeds : AbstractPrefsCurrency<Seeds>
    {
        public override int DefaultBalance => 5;
        protected override string PrefsKey => "Seeds";
    }

    sealed class SeedsDisplayer : AbstractCurrencyDisplayer<Seeds>;

    readonly List<string> raised = [];

    Seeds Listen()
    {
        var seeds = Seeds.Instance;
        seeds.onBalanceChanged += () => raised.Add($"{seeds.BallanceWithPreset}");
        seeds.onBalanceIncreased += more => raised.Add($"+{more}");
        return seeds;
    }

    /// <summary>
    /// Setting the balance to its current 5 and the refused debit of 9 from 8 leave no trace in the
    /// list. The credit gives 8 and +3, the debits 6 and 0.
    /// </summary>
    [Fact]
    public void Balance_changes_raise_events_and_are_saved()
    {
        var seeds = Listen();
        seeds.Balance = 5;
        seeds.CreditBalance(3);
        Assert.False(seeds.DebitBalance(9));
        Assert.True(seeds.DebitBalance(2));
        Assert.True(seeds.DebitBalance(6));
        Assert.Equal("8 +3 6 0", string.Join(' ', raised));

        Restart();
        Assert.Equal(0, Seeds.Instance.Balance);
    }

    [Fact]
    public void A_preset_change_is_shown_when_it_is_applied()
    {
        var seeds = Listen();
        seeds.CreditBalance(10, asPreset: true);
        // This sets the total to 20 while 5 stays on display, so applying the preset reports 20 -
        // 5 = +15 and not the 10 credited first.
        seeds.BallanceWithPreset = 20;
        Assert.Equal((5, 20, 0), (seeds.BallanceWithPreset, seeds.Balance, raised.Count));

        Assert.True(seeds.ApplyPreset());
        Assert.False(seeds.ApplyPreset());
        Assert.Equal("20 +15", string.Join(' ', raised));
    }

    /// <summary>The displayed balance stays at 5: two are debited without being shown, then two are credited.</summary>
    [Fact]
    public void The_balance_is_saved_even_if_the_displayed_amount_is_unchanged()
    {
        var seeds = Listen();
        seeds.DebitBalance(2, asPreset: true);
        seeds.CreditBalance(2);
        Assert.Equal((5, 0), (seeds.Balance, raised.Count));
    }

    [Theory]
    [InlineData(false, "8")]
    [InlineData(true, "5")]
    public void The_display_adds_up_changes_that_occur_during_its_animation(bool waits, string shownAtOnce)
    {
        var displayer = SceneObject.Create("Seeds").Add<SeedsDisplayer>();
        var value = displayer.Object.Add<TextLabel>();
        var change = SceneObject.Create("Change").Add<TextLabel>();
        displayer.changeTexts = [change];
        displayer.motion = displayer.Object.Add<ClipPlayer>();
        displayer.changeValueByAnimationEvent = waits;
        // With waits, the value label keeps the old 5 until this event, 0.5 into the clip. At 0.7
        // the clip is still playing, so one more seed turns +3 into +4. Two seconds later, a new
        // change starts from zero.
        displayer.increaseClip = new Clip("More", 1).Call<SeedsDisplayer>(0.5f, static d => d.ShowValue());

        Host.Frame();
        Assert.Equal("5", value.Text);

        Seeds.Instance.CreditBalance(2);
        Seeds.Instance.CreditBalance(1);
        Assert.Equal((shownAtOnce, "+3"), (value.Text, change.Text));

        Host.Run(0.7);
        Assert.Equal("8", value.Text);

        Seeds.Instance.CreditBalance(1);   // the clip has already updated the displayed value
        Assert.Equal(("9", "+4"), (value.Text, change.Text));

        Host.Run(2);
        Seeds.Instance.DebitBalance(4);
        Assert.Equal(("5", "-4"), (value.Text, change.Text));
    }
}
