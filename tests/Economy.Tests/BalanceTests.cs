/*
 * Tests a currency defined here for the purpose, first by its balance and events, then through
 * labels that animate its changes. The real balance and the displayed one can differ, as changes
 * made as a preset count at once but stay hidden until they are applied. Listen records the events
 * in their order, and ShowSeeds builds the display with its clip.
 */
namespace Zorvane.Game.Tests;

/// <summary>A currency's balance and its display. New players have five seeds.</summary>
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
        seeds.onBalanceChanged += () => raised.Add($"now {seeds.BallanceWithPreset}");
        seeds.onBalanceIncreased += more => raised.Add($"{more} more");
        return seeds;
    }

    [Fact]
    public void Balance_changes_raise_events_and_are_saved()
    {
        var seeds = Listen();
        seeds.Balance = 5;   // changes nothing
        // This makes 8 and raises two events. The refused debit raises none, and the last one
        // raises only the balance event, because nothing increases.
        seeds.CreditBalance(3);
        seeds.DebitBalance(9);   // is refused
        seeds.DebitBalance(8);
        Assert.Equal(["now 8", "3 more", "now 0"], raised);

        Restart();
        // A saved 0 must not be taken for a missing value, which would bring back the default of
        // 5.
        Assert.Equal(0, Seeds.Instance.Balance);
    }

    [Fact]
    public void The_whole_balance_can_be_spent_but_not_more()
    {
        var seeds = Seeds.Instance;
        Assert.False(seeds.DebitBalance(6));
        Assert.Equal(5, seeds.Balance);

        Assert.True(seeds.DebitBalance(5));
        Assert.Equal(0, seeds.Balance);
    }

    [Fact]
    public void A_preset_change_is_shown_when_it_is_applied()
    {
        var seeds = Listen();
        seeds.CreditBalance(10, asPreset: true);
        // The setter changes the real balance from 15 to 20, while the getter still returns the
        // displayed 5.
        seeds.BallanceWithPreset = 20;
        Assert.Equal(20, seeds.Balance);
        Assert.Equal(5, seeds.BallanceWithPreset);
        Assert.Empty(raised);

        // Both hidden changes are reported as one, 20 - 5 = 15, and a second call finds nothing to
        // apply.
        Assert.True(seeds.ApplyPreset());
        Assert.False(seeds.ApplyPreset());
        Assert.Equal(["now 20", "15 more"], raised);
    }

    [Fact]
    public void The_balance_is_saved_even_if_the_displayed_amount_is_unchanged()
    {
        var seeds = Listen();
        seeds.DebitBalance(2, asPreset: true);   // still displays 5
        // The real balance goes from 3 back to 5, which is what the display shows already, so no
        // event is due.
        seeds.CreditBalance(2);
        Assert.Equal(5, seeds.Balance);
        Assert.Empty(raised);
    }

    [Theory]
    [InlineData(false, "8")]
    [InlineData(true, "5")]
    public void Changes_during_the_animation_of_the_display_are_added_up(bool clipUpdatesBalance, string shownAtOnce)
    {
        var (balance, change) = ShowSeeds(clipUpdatesBalance);
        Assert.Equal("5", balance.Text);

        Seeds.Instance.CreditBalance(2);
        Seeds.Instance.CreditBalance(1);
        Assert.Equal("+3", change.Text);
        Assert.Equal(shownAtOnce, balance.Text);

        // This lies after the clip's call at 0.5 seconds and before its end at 1, so the next
        // change still adds to the sum.
        Host.Run(0.7);
        Assert.Equal("8", balance.Text);

        Seeds.Instance.CreditBalance(1);   // the clip has already updated the displayed balance
        Assert.Equal("+4", change.Text);
        Assert.Equal("9", balance.Text);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_change_after_the_animation_of_the_display_is_shown_by_itself(bool clipUpdatesBalance)
    {
        var (balance, change) = ShowSeeds(clipUpdatesBalance);
        Seeds.Instance.CreditBalance(1);
        // The clip has ended by now, so the sum starts anew: the balance is 5 + 1 - 4 = 2, and the
        // change reads -4, not -3.
        Host.Run(2);

        Seeds.Instance.DebitBalance(4);
        Assert.Equal("-4", change.Text);
        Assert.Equal("2", balance.Text);
    }

    /// <summary>Shows the balance and its changes. An increase is animated for a second.</summary>
    /// <param name="clipUpdatesBalance">Whether the new balance appears only halfway through the animation.</param>
    (TextLabel Balance, TextLabel Change) ShowSeeds(bool clipUpdatesBalance)
    {
        var displayer = SceneObject.Create("Seeds").Add<SeedsDisplayer>();
        var balance = displayer.Object.Add<TextLabel>();
        var change = SceneObject.Create("Change").Add<TextLabel>();
        displayer.changeTexts = [change];
        displayer.motion = displayer.Object.Add<ClipPlayer>();
        displayer.changeValueByAnimationEvent = clipUpdatesBalance;
        // The clip calls ShowValue in both cases; the flag decides whether the label waits for it.
        displayer.increaseClip = new Clip("More", 1).Call<SeedsDisplayer>(0.5f, static d => d.ShowValue());
        Host.Frame();
        return (balance, change);
    }
}
