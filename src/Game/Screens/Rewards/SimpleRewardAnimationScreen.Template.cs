/*
 * Builds the templates that present a single reward, one for each type, and the animation that
 * drives them. Each template has an animator that waits, with everything hidden, for a trigger
 * named after the amount. The chosen clip then shows the reward, holds it until its exit time and
 * removes it. On the way it calls Celebrate, EndPresentation and the event helper, so these calls
 * keep time with the picture.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class SimpleRewardAnimationScreen
{
    /// <summary>How long it takes from the start of the coins' flight until the last coin is counted.</summary>
    const float CoinsSeconds = ShopCoinReward.ArrivalSeconds + 0.55f;
    /// <summary>How long a reward other than coins takes to drop down at the end.</summary>
    const float DropSeconds = 0.42f;

    /// <summary>
    /// Two graphs serve all templates, because only coins leave differently.
    /// </summary>
    static readonly AnimatorGraph coinMotion = BuildGraph(isCoins: true);
    static readonly AnimatorGraph otherMotion = BuildGraph(isCoins: false);

    /// <summary>Creates the template for coins, which also holds the templates for the other reward types.</summary>
    public static SceneObject Build()
    {
        var coins = Build(RewardType.Coins, out var screen);
        // Unknown is included here and gets the gift picture.
        screen.screenVariants =
        [
            .. from type in Enum.GetValues<RewardType>()
               where type != RewardType.Coins
               select new RewardAnimationScreenVariants(type, Build(type, out _)),
        ];
        return coins;
    }

    static SceneObject Build(RewardType type, out SimpleRewardAnimationScreen screen)
    {
        var isCoins = type == RewardType.Coins;
        var root = Stage($"Reward{type}").Add(out screen).Add(out ClosePopupOnTapBehaviour _);
        // Only the coin template gets this component, so coinReward stays unassigned by this
        // method for other types.
        if (isCoins) root.Add(out screen.coinReward);
        screen.Transparent = true;

        // The animator is on this box, so the clips' paths "Rays", "Tokens", "Picture" and
        // "Amount" must be its direct children.
        var reward = Box("Reward").Size(600, 600).Pin(Align.Center, 0, 60)
            .Add(out screen.CollectAnimator).Add(out screen.eventHelper);
        screen.CollectAnimator.Graph = isCoins ? coinMotion : otherMotion;

        var rays = Rays(900).Pin(Align.Center).Add(out CanvasGroup _);
        var tokens = BuildTokens(type, screen.tokens);

        // The clips scale this outer box, so the picture inside can have its own size without
        // affecting the keys.
        var picture = Box("Picture").Size(320, 320).Pin(Align.Center)
            .With(RewardPicture.Build(type, size: isCoins ? 300 : 240).Pin(Align.Center));

        var amount = Title("+0", 72).Get(out screen.itemAmount);
        var plate = Card("Plate").AsRow(around: 12).Padded(42, 42, 6, 6).Pin(Align.Center).With(amount);
        var amountArea = Box("Amount").Size(300, 100).Pin(Align.Center, 0, -240).With(plate);

        var sparks = Sparks(28).Pin(Align.Center).Get(out ParticleSystem particles);
        particles.StartSpeed = 640;
        particles.StartSize = 56;
        particles.StartLifetime = 0.9f;

        return root.With(reward.With(rays, tokens, picture, amountArea, sparks));
    }

    /// <summary>Builds small copies of the reward and adds them to <paramref name="list"/>.</summary>
    static SceneObject BuildTokens(RewardType type, List<SceneObject> list)
    {
        const int radius = 236;
        var size = type == RewardType.Coins ? 96 : 84;
        var tokens = Box("Tokens").Pin(Align.Center);

        // Ordered from the top centre outwards, because small rewards show only the first ones.
        ReadOnlySpan<float> angles = [90, 35, 145, -10, 190];
        foreach (var angle in angles)
        {
            // Converts degrees to a point on the circle: 90 gives (0, 236) straight above the
            // centre, and 35 gives about (193, 135) at the upper right.
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            var token = RewardPicture.Build(type, size).Pin(Align.Center, radius * cos, radius * sin);
            tokens.With(token);
            list.Add(token);
        }
        return tokens;
    }

    /// <summary>Creates the animation. Larger amounts are shown at a larger size and for longer.</summary>
    static AnimatorGraph BuildGraph(bool isCoins) => new AnimatorGraph("Waiting")
        .Trigger("small").Trigger("medium").Trigger("big")
        .State("Waiting", HideAll(new Clip("Waiting", 0)))
        .State("small", BuildClip("small", size: 0.8f, exitTime: 1.05f, isCoins))
        .State("medium", BuildClip("medium", size: 1, exitTime: 1.2f, isCoins))
        .State("big", BuildClip("big", size: 1.2f, exitTime: 1.4f, isCoins))
        .Go("Waiting", "small", When.Trigger("small"))
        .Go("Waiting", "medium", When.Trigger("medium"))
        .Go("Waiting", "big", When.Trigger("big"));

    /// <summary>
    /// A single key at time 0 holds each part invisible until a trigger arrives, so nothing flashes
    /// up before the amount is known.
    /// </summary>
    static Clip HideAll(Clip clip) => clip
        .Alpha("Rays", new ClipKey(0, 0))
        .Scale("Picture", new ClipKey(0, 0))
        .Scale("Amount", new ClipKey(0, 0))
        .Scale("Tokens", new ClipKey(0, 0));

    /// <summary>
    /// The Amount keys settle at 0.62 seconds and then hold until after exitTime, so exitTime must
    /// be later than that to keep the keys in order.
    /// </summary>
    static Clip BuildClip(string name, float size, float exitTime, bool isCoins)
    {
        // The moment the event helper is notified. For a small reward other than coins it is 1.05
        // + 0.42 = 1.47 seconds.
        var arrivalTime = exitTime + (isCoins ? ShopCoinReward.ArrivalSeconds : DropSeconds);
        // Runs past the notification, by 0.55 seconds for coins, so that the last one is counted,
        // and by 0.1 for other rewards.
        var length = exitTime + (isCoins ? CoinsSeconds : DropSeconds + 0.1f);
        var clip = new Clip(name, length)
            .Alpha("Rays", new(0, 0), new(0.12f, 0), new(0.4f, 1), new(exitTime, 1), new(exitTime + 0.25f, 0))
            .Scale(
                "Rays",
                new(0, 0.4f),
                new(0.12f, 0.4f),
                new(0.5f, size),
                new(exitTime + 0.25f, size * 1.1f, Ease.Linear))
            .Scale(
                "Tokens",
                new(0, 0),
                new(0.2f, 0),
                new(0.42f, size * 1.12f),
                new(0.56f, size, Ease.InOutQuad),
                new(exitTime, size),
                new(exitTime + 0.14f, 0, Ease.InQuad))
            .Scale(
                "Amount",
                new(0, 0),
                new(0.34f, 0),
                new(0.5f, 1.15f),
                new(0.62f, 1, Ease.InOutQuad),
                new(exitTime + 0.05f, 1),
                new(exitTime + 0.2f, 0, Ease.InQuad))
            .Call<SimpleRewardAnimationScreen>(0.14f, static s => s.Celebrate())
            .Call<SimpleRewardAnimationScreen>(exitTime, static s => s.EndPresentation())
            .Call<AnimationEventHelper>(arrivalTime, static e => e.OnAnimationEvent());

        // Overshoots by 16 percent, settles, then holds. The last key repeats the size at
        // exitTime; without it, the picture would drift towards the first exit key during the
        // hold.
        ClipKey[] entrance =
        [
            new(0, 0),
            new(0.06f, 0),
            new(0.26f, size * 1.16f),
            new(0.42f, size, Ease.InOutQuad),
            new(exitTime, size),
        ];
        // The picture of coins disappears when the coins start flying to the wallet. All other rewards drop down.
        ClipKey[] exit = isCoins
            ? [new(exitTime + 0.07f, size * 1.12f), new(exitTime + 0.24f, 0, Ease.InQuad)]
            : [new(exitTime + 0.12f, size * 1.08f), new(arrivalTime, size * 0.4f, Ease.InQuad)];
        // The exit keys all lie after exitTime, so joining the lists keeps the times ascending. A
        // small coin picture goes from 0.8 to about 0.9 at 1.12 seconds, then to 0 at 1.29.
        clip.Scale("Picture", [.. entrance, .. exit]);
        if (isCoins) return clip;

        // The picture hops up by 40 before it falls, and reaches the bottom at arrivalTime,
        // together with its last scale key.
        return clip.Y(
            "Picture",
            new(0, 0),
            new(exitTime, 0),
            new(exitTime + 0.12f, 40),
            new(arrivalTime, -1150, Ease.InQuad));
    }

    /// <summary>
    /// Called by the clip at 0.14 seconds, while the picture is growing. The sparks are found below
    /// the animator, so they must stay inside the "Reward" box.
    /// </summary>
    void Celebrate()
    {
        CollectAnimator.GetInChildren<ParticleSystem>()!.Play();
        Sounds.Unfold.Play();
    }
}
