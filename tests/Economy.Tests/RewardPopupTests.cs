/*
 * Checks that a pending reward of 50 coins, 2 arrows and 1 rotation is credited once, however its
 * popup is closed or interrupted. Start launches the game, records the inventory and prepares the
 * reward under an id; Open then shows it in a chest or in the test's own GiftPopup. Received
 * compares the current inventory with the recorded one, so Start must run before it is used. Other
 * tests cover popups with nothing left to hand out, a failing animation, and how the rewards are
 * displayed.
 */
namespace Zorvane.Game.Tests;

public sealed class RewardPopupTests : GameTest
{
    /// <summary>A popup that shows its rewards one after another.</summary>
    sealed class GiftPopup : PopupWithCollectibles<GiftPopup.Grant>
    {
        /// <summary>
        /// A null id stands for a popup that has no reward to hand out.
        /// </summary>
        public sealed record Grant(uint? Id);

        public int TimesCollected;

        public static SceneObject Build() => Look.DimmedScreen("Gift").Add(out GiftPopup _);
        public override string ScreenName() => "";
        protected override uint? GetPendingId() => Intent!.Id;

        /// <summary>
        /// Reached for a popup without a reward too, so closing here works in both cases. The
        /// counter reveals a second collection that the inventory might not show.
        /// </summary>
        protected override void OnCollected()
        {
            TimesCollected++;
            Close();
        }
    }

    /// <summary>
    /// Records compare by value, so one assertion covers all three amounts.
    /// </summary>
    sealed record Items(long Coins, long Arrows, long Rotations);

    /// <summary>The pending reward that the popups hand out.</summary>
    static readonly Items reward = new(Coins: 50, Arrows: 2, Rotations: 1);

    static readonly Items nothing = new(0, 0, 0);

    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;

    static Items Inventory => new(
        Economy.GetItemAmount<CoinsData>(),
        Economy.GetItemAmount<PowerupDataArrow>(),
        Economy.GetItemAmount<RotatePowerUpData>());

    uint grant;
    Items atStart = nothing;

    /// <summary>What the player has received since the start of the test.</summary>
    Items Received
    {
        // Subtracting the start inventory removes what a player owns from the beginning, such as
        // the initial coins. atStart belongs to the test, so the difference stays valid across a
        // restart.
        get
        {
            var now = Inventory;
            return new(now.Coins - atStart.Coins, now.Arrows - atStart.Arrows, now.Rotations - atStart.Rotations);
        }
    }

    void Start()
    {
        // The template is registered as part of the launch, so navigation can find GiftPopup when
        // a test pushes it.
        Program.Start(static _ => Templates.Register<GiftPopup>("GiftPopup", GiftPopup.Build));
        Host.Run(2);

        // Recorded before the reward is prepared, so anything credited from then on counts as
        // received.
        atStart = Inventory;
        grant = Economy.PrepareReward(
            new([
                new(RewardType.Coins, reward.Coins),
                new(RewardType.Arrow, reward.Arrows),
                new(RewardType.Rotate, reward.Rotations),
            ]),
            new("Test", "gift"),
            default)!.Value;
        Host.Run(0.1);
    }

    /// <summary>
    /// Both popups get the same id, so the tests can treat them alike through the common screen
    /// type.
    /// </summary>
    UIScreenWithoutIntent Open(bool isChest)
    {
        var navigation = ZorvaneNavigation.Instance!;
        if (!isChest) return navigation.Push<GiftPopup, GiftPopup.Grant>(new(grant), animated: true);

        ChestRewardPopup.ChestRewardPopupIntent intent = new(grant, FlyTarget: null);
        return navigation.Push<ChestRewardPopup, ChestRewardPopup.ChestRewardPopupIntent>(intent, animated: true);
    }

    /// <summary>Moments while the rewards of a chest or a gift are shown, in seconds.</summary>
    public static TheoryData<bool, double> Moments =>
    [
        .. from isChest in (bool[])[true, false]
           from moment in (double[])[0, 0.2, 0.45, 0.9, 1.35, 1.8, 2.6]
           select (isChest, moment),
    ];

    /// <summary>
    /// Runs 2 popups at 7 moments, 14 cases in all, from the first instant to 2.6 seconds into the
    /// display.
    /// </summary>
    [Theory, MemberData(nameof(Moments))]
    public void Pressing_Escape_at_any_moment_still_credits_every_reward_once(bool isChest, double moment)
    {
        Start();
        var popup = Open(isChest);
        if (!isChest) ((GiftPopup)popup).OnCollectClick();
        Host.Run(moment);

        // Presses Escape every 0.13 seconds until the popup closes, at most 20 times or about 2.6
        // seconds. A popup that never closes then fails the checks below instead of hanging the
        // test.
        for (var presses = 0; presses < 20 && !popup.CloseTask.IsCompleted; presses++) PressEscape(0.13);
        Host.Run(3);

        Assert.Equal(reward, Received);
        // The id must be used up as well, or the same reward could be credited again at the next
        // launch.
        Assert.False(Economy.HasReward(grant));
        Assert.IsAssignableFrom<ILobbyScreen>(RunningGame.CurrentScreen);
        // The wallet appears while coins are handed out and must be completely hidden again
        // afterwards.
        Assert.Equal(0, Scene.Container.Resolve<WalletView>().walletScreenAnimator.Get<CanvasGroup>()!.Alpha);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
        AssertNothingFailed();
    }

    [Theory, MemberData(nameof(Moments))]
    public void Rewards_interrupted_by_a_kill_are_credited_at_the_next_launch(bool isChest, double moment)
    {
        Start();
        var popup = Open(isChest);
        // The chest starts handing out its reward on Escape, the gift on its collect button. Both
        // are therefore under way when the game is killed.
        if (isChest) PressEscape(0.5);
        else ((GiftPopup)popup).OnCollectClick();
        Host.Run(moment);

        Restart();
        Program.Start();
        Host.Run(3);
        Assert.Equal(reward, Received);
    }

    [Fact]
    public void Rewards_are_shown_one_by_one_in_reverse_order()
    {
        Start();
        var popup = (GiftPopup)Open(isChest: false);
        Host.Run(0.5);
        popup.OnCollectClick();
        // The second click comes while the first is being handled and must not collect again;
        // TimesCollected is checked below.
        popup.OnCollectClick();

        List<string> shown = [];
        // Samples the screen every 0.1 seconds for 15 seconds. A reward stays visible over several
        // samples, so its text is added just the first time.
        for (var time = 0; time < 150; time++)
        {
            Host.Run(0.1);
            if (RunningGame.CurrentScreen is not SimpleRewardAnimationScreen { Intent: { } intent } screen) continue;

            var item = $"{screen.itemAmount.Text} {intent.RewardType}";
            if (!shown.Contains(item)) shown.Add(item);
        }

        // The reward was prepared as coins, arrows, rotations, and the popup shows it from the
        // end.
        Assert.Equal(["+1 Rotate", "+2 Arrow", "+50 Coins"], shown);
        Assert.Equal(reward, Received);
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
        // Pushed without a popup behind it and with a callback that does nothing, so the screen
        // has to close by itself within the 4 seconds below.
        var screen = ZorvaneNavigation.Instance!.Push<SimpleRewardAnimationScreen, CollectibleRewardIntent>(
            new(new CoinsData(amount), static () => { }),
            animated: true);
        // An amount of 3 shows 3 tokens, while 400 is capped at 5. Tokens that are no longer alive
        // are left out of the count.
        Assert.Equal(tokens, screen.tokens.Count(static token => token.Alive()));

        Host.Run(4);
        Assert.True(screen.CloseTask.IsCompleted);
    }

    [Fact]
    public void A_popup_without_a_pending_reward_can_be_closed()
    {
        Start();
        var popup = ZorvaneNavigation.Instance!.Push<GiftPopup, GiftPopup.Grant>(new(null), animated: true);
        Host.Run(1);
        PressEscape();
        Assert.Equal(1, popup.TimesCollected);
        Assert.Equal(nothing, Received);
        AssertNothingFailed();
    }

    [Fact]
    public void A_chest_whose_reward_is_already_collected_can_be_closed()
    {
        Start();
        // The reward is credited before the chest opens, so Received already equals it and the
        // chest must add nothing.
        Economy.CollectAllReward(grant);
        var chest = Open(isChest: true);
        Host.Run(1);
        PressEscape();
        Assert.True(chest.CloseTask.IsCompleted);
        Assert.Equal(reward, Received);
    }

    [Fact]
    public void Rewards_whose_animation_fails_are_credited_all_the_same()
    {
        Start();
        var chest = (ChestRewardPopup)Open(isChest: true);
        // Takes away the animation that would carry the rewards to the wallet. Crediting them and
        // closing the chest must not depend on it.
        chest.rewards.rewardedFlyAnimation = null;
        Host.Run(1);
        PressEscape();

        Assert.True(chest.CloseTask.IsCompleted);
        Assert.Equal(reward, Received);
    }
}
