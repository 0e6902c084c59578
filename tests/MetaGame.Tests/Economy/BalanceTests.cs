namespace Zorvane.Game.Tests;

public sealed class BalanceTests : GameTest
{
    sealed class Seeds : AbstractPrefsCurrency<Seeds>
    {
        public override int DefaultBalance => 5;
        protected override string PrefsKey => "Seeds";
    }

    sealed class SeedsDisplayer : AbstractCurrencyDisplayer<Seeds>;

    readonly List<string> told = [];

    Seeds Listen()
    {
        var seeds = Seeds.Instance;
        seeds.onBalanceChanged += () => told.Add($"{seeds.BallanceWithPreset}");
        seeds.onBalanceIncreased += more => told.Add($"+{more}");
        return seeds;
    }

    [Fact]
    public void A_balance_is_told_when_it_changes_and_kept()
    {
        var seeds = Listen();
        seeds.Balance = 5;
        seeds.CreditBalance(3);
        Assert.False(seeds.DebitBalance(9));
        Assert.True(seeds.DebitBalance(2));
        Assert.Equal("8 +3 6", string.Join(' ', told));
        Restart();
        Assert.Equal(6, Seeds.Instance.Balance);
    }

    [Fact]
    public void The_player_may_see_a_change_later()
    {
        var seeds = Listen();
        seeds.CreditBalance(10, asPreset: true);
        seeds.BallanceWithPreset = 20;
        Assert.Equal((5, 20, 0), (seeds.BallanceWithPreset, seeds.Balance, told.Count));
        Assert.True(seeds.ApplyPreset());
        Assert.False(seeds.ApplyPreset());
        Assert.Equal("20 +15", string.Join(' ', told));
    }

    /// <summary>The player still sees five when two of them are gone and two others come.</summary>
    [Fact]
    public void A_balance_that_looks_the_same_is_stored_all_the_same()
    {
        var seeds = Listen();
        seeds.DebitBalance(2, asPreset: true);
        seeds.CreditBalance(2);
        Assert.Equal((5, 0), (seeds.Balance, told.Count));
    }

    [Theory]
    [InlineData(false, "8")]
    [InlineData(true, "5")]
    public void A_displayer_adds_up_what_changes_while_its_clip_plays(bool waits, string shownAtOnce)
    {
        var displayer = SceneObject.Create("Seeds").Add<SeedsDisplayer>();
        var (value, change) = (displayer.Object.Add<TextLabel>(), SceneObject.Create("Change").Add<TextLabel>());
        (displayer.changeTexts, displayer.motion) = ([change], displayer.Object.Add<ClipPlayer>());
        displayer.changeValueByAnimationEvent = waits;
        displayer.increaseClip = new Clip("More", 1).Call<SeedsDisplayer>(0.5f, static d => d.ShowValue());
        Host.Frame();
        Assert.Equal("5", value.Text);
        Seeds.Instance.CreditBalance(2);
        Seeds.Instance.CreditBalance(1);
        Assert.Equal((shownAtOnce, "+3"), (value.Text, change.Text));
        Host.Run(0.7);
        Assert.Equal("8", value.Text);
        Seeds.Instance.CreditBalance(1);   // after the clip has shown the others
        Assert.Equal(("9", "+4"), (value.Text, change.Text));
        Host.Run(2);
        Seeds.Instance.DebitBalance(4);
        Assert.Equal(("5", "-4"), (value.Text, change.Text));
    }
}
