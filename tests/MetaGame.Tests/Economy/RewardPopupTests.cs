/*
 * Checks that a reward of 50 coins, 2 arrows and 1 rotate token is credited in full and just once,
 * however its popup is closed or interrupted. Start prepares the reward and stores its id in grant
 * and the inventory in before, so it has to run before Open or Gains is used. Open shows the
 * reward in either GiftPopup or ChestRewardPopup, and Gains gives the difference from before.
 */
namespace Zorvane.Game.Tests;

public sealed class RewardPopupTests : GameTest
{
    /// <summary>A popup that shows its rewards one after another.</summary>
    sealed class GiftPopup : PopupWithCollectibles<GiftPopup.Grant>
    {
        public sealed record Grant(uint? Id);

        public int TimesCollected;

        public static SceneObject Build() => Look.DimmedScreen("Gift").Add(out GiftPopup _);
        public override string ScreenName() => "";
        protected override uint? GetPendingId() => Intent!.Id;

        /// <summary>
        /// Counts the calls so that tests can detect a repeated collection.
        /// </summary>
        protected override void OnCollected()
        {
            TimesCollected++;
            Close();
        }
    }

    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;

    static (long Coins, long Arrows, long Rotates) Inventory => (
        Economy.GetItemAmount<CoinsData>(),
        Economy.GetItemAmount<PowerupDataArrow>(),
        Economy.GetItemAmount<RotatePowerUpData>());

    uint grant;
    (long Coins, long Arrows, long Rotates) before;

    /// <summary>The increase in <see cref="Inventory"/> since the start of the test.</summary>
    (long, long, long) Gains
    {
        get
        {
            var now = Inventory;
            return (now.Coins - before.Coins, now.Arrows - before.Arrows, now.Rotates - before.Rotates);
        }
    }

    void Start()
    {
        // The template is registered during startup, before Open pushes the popup by its type.
        Program.Start(static _ => Templates.Register<GiftPopup>("GiftPopup", GiftPopup.Build));
        Host.Run(2);

        before = Inventory;
        grant = Economy.PrepareReward(
            new([new(RewardType.Coins, 50), new(RewardType.Arrow, 2), new(RewardType.Rotate, 1)]),
            new("Test", "gift"),
            default)!.Value;
        Host.Run(0.1);
    }

    UIScreenWithoutIntent Open(bool isChest)
    {
        var navigation = ZorvaneNavigation.Instance!;
        if (!isChest) return navigation.Push<GiftPopup, GiftPopup.Grant>(new(grant), animated: true);

        ChestRewardPopup.ChestRewardPopupIntent intent = new(grant, FlyTarget: null);
        return navigation.Push<ChestRewardPopup, ChestRewardPopup.ChestRewardPopupIntent>(intent, animated: true);
    }

    /// <summary>
    /// Two popups at seven moments make 14 cases.
    /// </summary>
    public static TheoryData<bool, double> Moments =>
    [
        .. from isChest in (bool[])[true, false]
           from moment in (double[])[0, 0.2, 0.45, 0.9, 1.35, 1.8, 2.6]
           select (isChest, moment),
    ];

    [Theory, MemberData(nameof(Moments))]
    public void Pressing_Escape_at_any_moment_still_credits_every_reward_once(bool isChest, double moment)
    {
        Start();
        var popup = Open(isChest);
        if (!isChest) ((GiftPopup)popup).OnCollectClick();
        Host.Run(moment);

        // Presses follow at intervals of 0.13 seconds until the popup has closed. The limit of 20,
        // about 2.6 seconds, keeps a popup that hangs from blocking the test.
        for (var presses = 0; presses < 20 && !popup.CloseTask.IsCompleted; presses++) PressEscape(0.13);
        Host.Run(3);

        Assert.Equal((50, 2, 1), Gains);
        Assert.False(Economy.HasReward(grant));
        Assert.IsAssignableFrom<ILobbyScreen>(RunningGame.CurrentScreen);
        Assert.Equal(0, Scene.Container.Resolve<WalletView>().walletScreenAnimator.Get<CanvasGroup>()!.Alpha);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
        AssertNothingFailed();
    }

    [Theory, MemberData(nameof(Moments))]
    public void Rewards_interrupted_by_a_kill_are_credited_at_the_next_launch(bool isChest, double moment)
    {
        Start();
        Open(isChest);
        // The gift popup starts collecting on its button, the chest on Escape. The kill then falls
        // somewhere into what follows.
        if (!isChest) ((GiftPopup)RunningGame.CurrentScreen).OnCollectClick();
        else PressEscape(0.5);
        Host.Run(moment);

        Restart();
        Program.Start();
        Host.Run(3);
        Assert.Equal((50, 2, 1), Gains);
    }

    [Fact]
    public void Rewards_are_shown_one_by_one_in_reverse_order()
    {
        Start();
        var popup = (GiftPopup)Open(isChest: false);
        Host.Run(0.5);
        popup.OnCollectClick();
        // A second click during the collection must not start another one.
        popup.OnCollectClick();

        List<(RewardType, string)> shown = [];
        for (var time = 0; time < 150; time++)
        {
            Host.Run(0.1);
            if (RunningGame.CurrentScreen is not SimpleRewardAnimationScreen { Intent: { } intent } screen) continue;

            // The same screen is seen in several of the 150 samples, so a reward is added when its
            // type first appears. This works because the three types differ.
            var isNew = shown.All(seen => seen.Item1 != intent.RewardType);
            if (isNew) shown.Add((intent.RewardType, screen.itemAmount.Text));
        }

        Assert.Equal([(RewardType.Rotate, "+1"), (RewardType.Arrow, "+2"), (RewardType.Coins, "+50")], shown);
        Assert.Equal((50, 2, 1), Gains);
        Assert.Equal(1, popup.TimesCollected);
        AssertNothingFailed();
    }

    [Theory]
    [InlineData(3, 3)]
    [InlineData(400, 5)]
    public void Rewards_of_any_size_are_shown_with_up_to_five_tokens_and_disappear_by_themselves(
        long amount, int tokens)
    {
        Program.Start();
        var screen = ZorvaneNavigation.Instance!.Push<SimpleRewardAnimationScreen, CollectibleRewardIntent>(
            new(new CoinsData(amount), static () => { }),
            animated: true);
        // Three coins get a token each; 400 are represented by the maximum of five.
        Assert.Equal(tokens, screen.tokens.Count(static token => token.Alive()));

        Host.Run(4);
        Assert.True(screen.CloseTask.IsCompleted);
    }

    [Fact]
    public void Without_a_pending_reward_there_is_nothing_to_collect()
    {
        Start();
        // With a null id, the popup still reaches OnCollected and closes, but credits nothing.
        var popup = ZorvaneNavigation.Instance!.Push<GiftPopup, GiftPopup.Grant>(new(null), animated: true);
        Host.Run(1);
        PressEscape();

        Assert.Equal(1, popup.TimesCollected);
        Assert.Equal((0, 0, 0), Gains);
        AssertNothingFailed();

        // Collects the grant beforehand, so the chest opens with an id that no longer has a
        // reward. It has to close all the same, and the gains stay at a single 50, 2 and 1.
        Economy.CollectAllReward(grant);
        var chest = Open(isChest: true);
        Host.Run(1);
        PressEscape();
        Assert.True(chest.CloseTask.IsCompleted);
        Assert.Equal((50, 2, 1), Gains);
    }

    [Fact]
    public void Rewards_whose_animation_fails_are_credited_all_the_same()
    {
        Start();
        var chest = (ChestRewardPopup)Open(isChest: true);
        // Without this object the fly animation cannot run, and the credit must not depend on it.
        chest.rewards.rewardedFlyAnimation = null;
        Host.Run(1);
        PressEscape();

        Assert.True(chest.CloseTask.IsCompleted);
        Assert.Equal((50, 2, 1), Gains);
    }
}
