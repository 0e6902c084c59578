/*
 * Builds the popup's object tree in code and the clip that plays while the chest opens. Build
 * assigns the fields that the popup's logic reads, and calls BuildChest, which in turn calls
 * BuildRewards. GrowChest moves and scales the "Place" box, while the clip animates only objects
 * inside the "Chest" box, so the two motions do not disturb each other. The clip finds its objects
 * by name, so the names given here must match its paths. It also calls the popup's sound methods,
 * which invoke the events wired in Build and BuildChest.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ChestRewardPopup
{
    /// <summary>
    /// How long the wallet stays visible while the last coins land and the balance finishes counting.
    /// </summary>
    const float WalletHideDelaySeconds = 0.9f;

    // The times at which the chest lands, its lock falls off, and its lid opens, in seconds.
    const float Landed = 0.5f;
    /// <summary>
    /// The lock swings between Landed and this moment. Its sound plays 0.05 seconds earlier, at
    /// 0.9.
    /// </summary>
    const float Unlocked = 0.95f;
    /// <summary>
    /// The closed lid starts to shrink here. The open lid and the rewards follow 0.1 seconds later,
    /// at 1.25.
    /// </summary>
    const float Opened = 1.15f;

    /// <summary>
    /// Exceeds 1 at three quarters of the growth, so the chest grows slightly too large, then
    /// settles at its real size.
    /// </summary>
    static readonly Curve overshoot = new(new(0, 0, 0, 2.4f), new(0.75f, 1.07f), new(1, 1));

    static readonly AnimatorGraph opening = new AnimatorGraph("Opening")
        .State("Opening", BuildOpeningClip())
        .State("Open")
        .Go("Opening", "Open");

    /// <summary>
    /// Counted from the moment the button is enabled. It stays at scale zero until 1.65, peaks at
    /// 1.85 and settles at 2.05, so it appears as the rewards finish rising at 1.73.
    /// </summary>
    static readonly Clip buttonEntrance = new Clip("Comes", Opened + 0.9f)
        .Scale("", new(0, 0), new(Opened + 0.5f, 0), new(Opened + 0.7f, 1.06f), new(Opened + 0.9f, 1, Ease.InOutQuad));

    public static SceneObject Build()
    {
        var root = Stage("ChestRewardPopup").Add(out ChestRewardPopup popup)
            .Add(out ClosePopupOnTapBehaviour _).Add(out popup.coinReward);
        popup.Transparent = true;
        popup.chestScaleEaseCurve = overshoot;
        // Matches the wait before CollectRemaining to the coins' arrival, so the balance does not
        // change before a coin reaches the wallet. Without coins, the same wait follows the
        // closing of the popup.
        popup.collectRewardAnimationDelay = ShopCoinReward.ArrivalSeconds;

        // Has no size or picture, because only its position is used, as the target for rewards
        // other than coins.
        var nextGames = Box("Next games").Size(0, 0).Pin(Align.Center, 0, -640);
        var place = Box("Place").Size(360, 340).Pin(Align.Center, 0, -160).Get(out popup.chestRootContainer)
            .With(BuildChest(popup));
        var panel = Box("Panel").Size(900, 900).Pin(Align.Center, 0, -60).With(place);
        // Must come after BuildChest, which assigns popup.rewards.
        popup.rewards.SetFlyTarget(nextGames);

        // CollectPendingRewards hides this button through tapToCollectButton as soon as collecting
        // starts.
        var collectButton = MainButton("Collect").Term("Rewards/Collect").Width(420).Pin(Align.Center, 0, -580)
            .Get(out popup.tapToCollectButton).OnClick(popup, static p => p.OnCollectClick())
            .Add(out ClipPlayer buttonPlayer);
        buttonPlayer.PlayOnEnable = buttonEntrance;

        popup.onPadlockOpened.Wire(popup, static _ => Sounds.Clack.Play());
        popup.onCoinSparkleMove.Wire(popup, static _ => Sounds.Pop.Play());
        return root.With(nextGames, panel, collectButton);
    }

    /// <summary>Builds the chest with its lock, and the rewards inside.</summary>
    static SceneObject BuildChest(ChestRewardPopup popup)
    {
        // The animator sits here and not on "Place", so the clip's paths, such as "Lock/Shackle",
        // start below this box.
        var chest = Box("Chest").Fill().Add(out Animator animator);
        animator.Graph = opening;

        var rays = Rays(1100).Pin(Align.Center, 0, 200).Add(out CanvasGroup _);
        var openLid = Art(Chest.OpenLid, "OpenLid").Pin(Align.Bottom, 0, 186);
        var rewards = BuildRewards().Get(out popup.rewards);
        var body = Art(Chest.Body, "Body").Pin(Align.Bottom);
        var lid = Art(Chest.Lid, "Lid").Pin(Align.Bottom, 0, 178);

        var shackle = Art(Chest.Shackle, "Shackle").Pin(Align.Center, 0, 40);
        var padlock = Art(Chest.Padlock, "Padlock").Pin(Align.Center);
        // Groups both parts so that they turn, fall and fade together, while the shackle can still
        // spring up on its own. The offset of 148 equals the clip's first Y key for "Lock".
        var chestLock = Box("Lock").Size(88, 76).Pin(Align.Bottom, 0, 148).Add(out CanvasGroup _)
            .With(shackle, padlock);

        var sparks = Sparks(30).Pin(Align.Center, 0, 60).Get(out ParticleSystem particles);
        particles.StartSpeed = 700;
        particles.StartSize = 56;
        particles.StartLifetime = 0.9f;
        // Invoked by the clip at 1.21 seconds, just after the lid starts to open.
        popup.onChestOpened.Wire(particles, static particles =>
        {
            particles.Play();
            Sounds.Win.Play();
        });

        // Later children are drawn above earlier ones. The rewards come before the body, so they
        // seem to rise from inside the chest.
        return chest.With(rays, openLid, rewards, body, lid, chestLock, sparks);
    }

    /// <summary>Builds a row with a slot for each type of reward.</summary>
    static SceneObject BuildRewards()
    {
        // Every known type gets a slot, because the template is built before the rewards are
        // known. OnScreenLoaded later deactivates the slots that have no matching reward.
        var slots = Enum.GetValues<RewardType>()
            .Where(static type => type != RewardType.Unknown)
            .Select(static type => RewardAnimationItem.Build(type))
            .ToArray();
        // The canvas group lets the clip fade the whole row, and 150 is the height at which the
        // clip starts to raise it.
        return RewardedItemsView.Build(slots).AsRow(spacing: 0).Pin(Align.Bottom, 0, 150).Add(out CanvasGroup _);
    }

    /// <summary>
    /// Landed equals chestTweenDuration, so the lock starts swinging when the chest stops growing;
    /// change them together. The last movement ends at Opened + 0.58, or 1.73 seconds, within the
    /// clip's length of 2.
    /// </summary>
    static Clip BuildOpeningClip() => new Clip("Opening", 2)
        // The lock swings until it springs open, then it falls.
        .Turn(
            "Lock",
            new(0, 0),
            new(Landed, 0),
            new(Landed + 0.08f, 13),
            new(Landed + 0.2f, -13, Ease.InOutQuad),
            new(Landed + 0.32f, 9, Ease.InOutQuad),
            new(Unlocked - 0.03f, 0, Ease.InOutQuad),
            new(Unlocked + 0.3f, -50, Ease.InQuad))
        .Y("Lock/Shackle", new(0, 40), new(Unlocked - 0.12f, 40), new(Unlocked - 0.04f, 62))
        .Y(
            "Lock",
            new(0, 148),
            new(Unlocked, 148),
            new(Unlocked + 0.06f, 158),
            new(Unlocked + 0.34f, -130, Ease.InQuad))
        .Alpha("Lock", new(0, 1), new(Unlocked + 0.16f, 1), new(Unlocked + 0.32f, 0))
        // The closed lid shrinks, and the open one grows in its place.
        .Height("Lid", new(0, 132), new(Opened, 132), new(Opened + 0.1f, 0, Ease.InQuad))
        .Height(
            "OpenLid",
            new(0, 0),
            new(Opened + 0.1f, 0),
            new(Opened + 0.24f, 146),
            new(Opened + 0.34f, 132, Ease.InOutQuad))
        .Alpha("Rays", new(0, 0), new(Opened + 0.08f, 0), new(Opened + 0.4f, 1))
        .Scale("Rays", new(0, 0.3f), new(Opened + 0.08f, 0.3f), new(Opened + 0.55f, 1))
        // The rewards rise out of the chest.
        .Alpha("Rewards", new(0, 0), new(Opened + 0.1f, 0), new(Opened + 0.16f, 1))
        .Scale(
            "Rewards",
            new(0, 0.2f),
            new(Opened + 0.1f, 0.2f),
            new(Opened + 0.4f, 1.1f),
            new(Opened + 0.55f, 1, Ease.InOutQuad))
        .Y(
            "Rewards",
            new(0, 150),
            new(Opened + 0.1f, 150),
            new(Opened + 0.4f, 520),
            new(Opened + 0.58f, 490, Ease.InOutQuad))
        .Call<ChestRewardPopup>(Unlocked - 0.05f, static p => p.PlayPadlockOpenedSound())
        .Call<ChestRewardPopup>(Opened + 0.06f, static p => p.PlayChestOpenedSound());
}
