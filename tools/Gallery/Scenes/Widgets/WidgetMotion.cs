/*
 * Demonstrates swinging, typing, hopping, a counting reward animation and rows of reward slots.
 * Each scene method builds a tree and passes the parts that must act later to a small component
 * through out arguments: Hopping starts its clips on a click, while Reporting and Giving connect
 * or fill their parts on the first frame. The two static fields hold animations that are built
 * once and used by the scenes. Names in the clips must match names in the trees.
 */
using Corvantis.TechArt;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Small animations and reward slots.</summary>
static class WidgetMotion
{
    /// <summary>
    /// Rises by 40 within 0.15 seconds and is back at 0 after 0.4, so a gem ends where it began and
    /// can hop again.
    /// </summary>
    static readonly Clip hop = new Clip("Hop", 0.4f).Y("", new(0, 0), new(0.15f, 40), new(0.4f, 0, Ease.InQuad));
    static readonly AnimatorGraph show = CreateShow();

    [Demo("widget/motion", Script = """
        wait 0.1; picture; wait 0.1; picture typing; wait 0.3; picture typed
        click Hop; wait 0.3; picture hopping; wait 1; picture hopped
        """)]
    static SceneObject Motion()
    {
        var page = Page("Motion").Add(out Hopping hopping);

        var coin = Art(Tiles.Coin).Size(160, 160);
        var swing = Box("Swinging").Add(out Joggle joggle).Get(out joggle.mover).With(coin);
        joggle.speed = 3;
        // The coin is both inside the swinging box and listed here, so Joggle knows the mover and
        // its child separately.
        joggle.children = [coin.Rectangle];

        const string text =
            "Once all leaves of a plant have grown, it moves into the glasshouse and stays there, whatever comes.";
        var typedText = Paragraph(text).Width(800).Pin(Align.Center, 0, 10).Add(out TypewriterEffect _);

        var gems = Row();
        for (var i = 0; i < hopping.Items.Length; i++)
        {
            // The new player goes straight into the array that Hop plays later. The row arranges
            // the boxes, not the gems, so a hop moves a gem within its own box without disturbing
            // the row.
            var gem = Art(Tiles.Gem(i + 1)).Size(120, 120).Add(out hopping.Items[i]);
            gems.With(Box("Place").Size(120, 120).With(gem));
        }

        return page.With(
            Rays().Pin(Align.Center, 0, 400).With(swing),
            typedText,
            gems.Pin(Align.Center, 0, -190),
            Text("Waiting").Pin(Align.Center, 0, -330).Get(out hopping.Done),
            MainButton("Hop").Pin(Align.Center, 0, -480).OnClick(hopping, static h => h.Hop()));
    }

    sealed class Hopping : Component
    {
        public ClipPlayer[] Items = new ClipPlayer[5];
        public TextLabel? Done;

        /// <summary>
        /// The label changes in the callback and not right after PlayOn, which only starts the
        /// hops.
        /// </summary>
        public void Hop() => new UIAnimationForSet(hop, 0.08f).PlayOn(Items, () => Done!.Text = "All have hopped");
    }

    static AnimatorGraph CreateShow()
    {
        // The coin grows from nothing for the full two seconds. Meanwhile the count to 250 starts
        // at 0.5 seconds and the helper's event comes at 1.8, shortly before the state ends. The
        // reward in Show therefore needs a child named "Coin" and both of the called components.
        var opening = new Clip("Opening", 2)
            .Scale("Coin", new(0, 0), new(2, 1))
            .Call<AnimateValueLabel>(0.5f, static l => l.AnimateLabel(250))
            .Call<AnimationEventHelper>(1.8f, static h => h.OnAnimationEvent());
        // The turn is 0 at the start and at the end, so the loop repeats without a jump.
        var idle = new Clip("Idle", 1, loop: true)
            .Turn("Coin", new(0, 0), new(0.25f, 8), new(0.75f, -8), new(1, 0));

        // Opening leads to Idle, and nothing leads back. Only Idle has a behaviour attached, so
        // Opening has none that could report its start.
        return new AnimatorGraph("Opening")
            .State("Opening", opening)
            .State("Idle", idle, behaviour: static () => new AnimatorStateBehaviour())
            .Go("Opening", "Idle");
    }

    /// <summary>An animation that reports its progress and can be sped up with a press.</summary>
    [Demo("widget/speed-up", Script = "wait 0.3; picture; click Faster; wait 0.5; picture fast; wait 0.5; picture end")]
    static SceneObject Show()
    {
        var page = Page("Show").Add(out SpeedUpAnimation faster).Add(out Reporting reporting);

        var reward = Box("Reward").Pin(Align.Center, 0, 200)
            .Add(out Animator animator)
            .Add(out AnimateValueLabel counting)
            .Add(out reporting.Events)
            .Add(out reporting.Helper);
        animator.Graph = show;
        // SpeedUpAnimation gets the object that carries the Animator, not the page it sits on
        // itself.
        faster.animator = reward;

        var amount = Title("0", Huge).Pin(Align.Center, 0, -240).Counting().Get(out counting.label);
        var button = MainButton("Faster").Pin(Align.Bottom, 0, 240)
            .OnClick(faster, static f => f.OnClickSpeedUp())
            .Get(out faster.clickableArea);

        return page.With(
            reward.With(Rays(), Art(Tiles.Coin, "Coin").Size(240, 240), amount),
            Text("").Pin(Align.Center, 0, -300).Get(out reporting.Status),
            Note("Time flies").Pin(Align.Bottom, 0, 260).Hidden().Get(out faster.skipImage),
            button);
    }

    sealed class Reporting : Component
    {
        public AnimatorEventEmitter? Events;
        public AnimationEventHelper? Helper;
        public TextLabel? Status;

        protected override void OnFirstFrame()
        {
            // Both handlers append to the text instead of replacing it, so the label also shows
            // the order of the reports: a full run reads "nearly there, done".
            Helper!.Init(() => Status!.Text += "nearly there, ");
            Events!.OnStateEntered += _ => Status!.Text += "done";
        }
    }

    [Demo("widget/rewards")]
    static SceneObject Rewards()
    {
        var page = Page("Rewards").Add(out Giving giving);
        var column = Column();
        for (var i = 0; i < giving.Views.Length; i++)
        {
            var view = RewardedItemsView.Build(
                RewardAnimationItem.Build(RewardType.Coins),
                RewardAnimationItem.Build(RewardType.Tile),
                RewardAnimationItem.Build(RewardType.Arrow),
                RewardAnimationItem.Build(RewardType.Cannon));
            column.With(view.Get(out giving.Views[i]));
        }
        return page.With(column);
    }

    sealed class Giving : Component
    {
        public RewardedItemsView[] Views = new RewardedItemsView[3];

        protected override void OnFirstFrame()
        {
            for (var i = 0; i < Views.Length; i++)
            {
                // The three views show 2, 3 and 4 slots.
                Views[i].SetNumVisibleRewardedItemSlots(i + 2);
                // All four slots are filled in each view, including those beyond the visible
                // number. In the second view (i = 1) the amounts are 20, 30, 40 and 50, and the
                // amount types are 1, 2, 0 and 1.
                for (var slot = 0; slot < 4; slot++)
                {
                    var reward = new Reward { Amount = 10 * (slot + i + 1) };
                    var amountType = (RewardAmountType)((slot + i) % 3);
                    Views[i].rewardedItemStates[slot].Init(reward, amountType);
                }
            }
        }
    }

    sealed class Reward : IReward
    {
        /// <summary>
        /// The type is the same for each reward, because the kinds of the slots are chosen earlier,
        /// in RewardAnimationItem.Build.
        /// </summary>
        public RewardType RewardType => RewardType.Unknown;
        public long Amount { get; set; }
    }
}
