/*
 * Builds the node's object tree and the animation that switches its look. Build creates the parts
 * and stores in the controller's fields those that setup and award placement change later. Clips
 * address the parts by name, and the graph chooses a clip from flags named after the State values,
 * which SetStateInternal sets and Reset clears. The bloom clip calls back into Play for the sound
 * and the particles.
 */
using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.BundleObject;

public sealed partial class ProgressionEventNodeController
{
    const float Size = 176;

    /// <summary>
    /// Static fields are initialised in textual order, so the clips must stay above the graph that
    /// takes them.
    /// </summary>
    static readonly Clip waitingPose = Pose("Waits", "Stone");
    static readonly Clip nextPose = Pose("IsNext", "Next", "Light");
    static readonly Clip bloomingPose = Pose("IsInBloom", "Heart", "Blossom");
    /// <summary>
    /// Ends at full scale and opacity with the same parts shown as in nextPose, so the change to
    /// IsNext does not jump.
    /// </summary>
    static readonly Clip lightUpClip = Pose("LightsUp", length: 0.5f, "Next", "Light")
        .Scale("Next", new(0, 0.55f), new(0.26f, 1.12f), new(0.5f, 1, Ease.InOutQuad))
        .Alpha("Light", new(0, 0), new(0.4f, 1));
    /// <summary>
    /// The blossom stays small and turned until 0.12 seconds, when it begins to open and Play is
    /// called. No other clip shows the petals.
    /// </summary>
    static readonly Clip bloomClip = Pose("Blooms", length: 0.75f, "Heart", "Blossom", "Petals")
        .Scale("Heart", new(0, 1.5f), new(0.2f, 0.86f), new(0.42f, 1.08f, Ease.InOutQuad), new(0.6f, 1, Ease.InOutQuad))
        .Scale("Blossom", new(0, 0.25f), new(0.12f, 0.25f), new(0.45f, 1.14f), new(0.75f, 1, Ease.InOutQuad))
        .Turn("Blossom", new(0, -100), new(0.12f, -100), new(0.6f, 0))
        .Call<ProgressionEventNodeController>(0.12f, static node => node.Play());

    /// <summary>
    /// The parameter names must match those hashed for SetStateInternal and Reset. Flags add up: a
    /// level that goes from Off to Available has both set and moves from Waits through LightsUp to
    /// IsNext. Completed then leads through Blooms to IsInBloom, and only the Reset trigger leads
    /// back.
    /// </summary>
    static readonly AnimatorGraph graph = new AnimatorGraph("Start")
        .Trigger("Reset")
        .Bool(nameof(State.Off))
        .Bool(nameof(State.Available))
        .Bool(nameof(State.Completed))
        .Bool(nameof(State.Awarding))
        .State("Start", waitingPose)
        .State("Waits", waitingPose)
        .State("IsNext", nextPose)
        .State("IsInBloom", bloomingPose)
        .State("LightsUp", lightUpClip)
        .State("Blooms", bloomClip)
        .Go(AnimatorGraph.Any, "Start", When.Trigger("Reset"))
        // A new or reused node goes straight to its state, without animation.
        .Go("Start", "IsInBloom", When.Is(nameof(State.Completed)))
        .Go("Start", "IsInBloom", When.Is(nameof(State.Awarding)))
        .Go("Start", "IsNext", When.Is(nameof(State.Available)))
        .Go("Start", "Waits", When.Is(nameof(State.Off)))
        .Go("Waits", "Blooms", When.Is(nameof(State.Completed)))
        .Go("Waits", "LightsUp", When.Is(nameof(State.Available)))
        .Go("LightsUp", "Blooms", When.Is(nameof(State.Completed)))
        .Go("LightsUp", "IsNext")
        .Go("IsNext", "Blooms", When.Is(nameof(State.Completed)))
        .Go("Blooms", "IsInBloom");

    /// <param name="awardSide">The side with more room for awards: 1 for right, -1 for left.</param>
    public static SceneObject Build(int awardSide)
    {
        // The controller has to exist before the parts, because Number and the Get calls below
        // write to its fields.
        var whole = Box("Node")
            .Size(Size, Size)
            .Add(out ProgressionEventNodeController node)
            .Add(out node.animation);
        node.animation.Graph = graph;

        var light = Glow(430).Named("Light");
        // Drawn in white, so that the colour set by Customize shows unchanged.
        var blossom = Art(BlossomSprite()).Named("Blossom").Size(250, 250).Get(out node.glowImage);
        var petals = Sparks(12).Named("Petals").Get(out node.glowVfxParticleSystem);
        node.glowVfxParticleSystem.StartSpeed = 420;
        node.glowVfxParticleSystem.StartLifetime = 0.8f;

        // Clips do not switch the flame or the prize ring. Both stay hidden until RefreshState
        // selects their entry.
        var flame = Flame().Pin(Align.Top, 0, -74).Hidden();
        node.specialStyleState = new()
        {
            { SpecialLevelConfig.StyleVariant.None, [] },
            { SpecialLevelConfig.StyleVariant.Fire, flame },
        };
        var prize = Art(PrizeSprite(), "Prize").Hidden();
        node.awardPresentState = new() { { Bool.False, [] }, { Bool.True, prize } };

        // Stone, button and heart each carry a label, as every pose shows just one of them.
        // InitNode writes the number to all three.
        var stone = Disc("Stone", size: 140, top: 0xFBF7EC, bottom: 0xE9E0CB).With(Number(Medium, QuietInk, node));
        // The map element is looked up on each click, so the node can be built before it has a
        // parent.
        var next = Raised(ButtonStyle.Main, "Next")
            .Size(Size, Size + ButtonStyle.Lip)
            .OnClick(node, static n => n.GetInParents<MapElementController>()?.OnClickLevel())
            .With(Number(64, Bright, node));
        var heart = Disc("Heart", size: 118, top: 0xFFDC86, bottom: 0xF5B43C).With(Number(Medium, Ink, node));
        // The button is left out, because OnEnabled turns hits off for these images unless the
        // debug option is set.
        node.discs = [stone.Get<Image>()!, heart.Get<Image>()!];

        var waitingPlace = Box("Waiting").Size(160, 160).Pin(Align.Center, awardSide * 206, 56);
        var wonPlace = Box("Won").Size(160, 160).Pin(Align.Center, awardSide * 206, 56);
        // MoveAwardToStatePlace searches this list with First, after mapping Available to Off, so
        // any other state used for a medallion needs its own entry.
        node.medallionPlaces = [new(State.Off, waitingPlace), new(State.Completed, wonPlace)];

        var chest = Box("Chest").Size(120, 106).Pin(Align.Center).Get(out node.chestContainer);
        // With awardSide 1, a lone chest sits at x = 158. If a medallion takes that side, at 206,
        // RefreshState moves the chest across to -162.
        node.chestPosition = new(awardSide * 158, -18);
        node.chestPositionBesideMedallion = new(awardSide * -162, -18);

        return whole.With(light, blossom, petals, flame, prize, stone, next, heart, waitingPlace, wonPlace, chest);
    }

    static Sprite BlossomSprite() => Brush.Shared("Blossom", static () => Sprite.Draw(
        250, 250, static canvas => canvas.RoundRect(new(0, 0, 250, 250), corner: 125, SKColors.White)));

    /// <summary>The ring around a level that awards a medallion.</summary>
    static Sprite PrizeSprite() => Brush.Shared("Prize", static () => Sprite.Draw(
        164, 164, static canvas => canvas.Rim(new(0, 0, 164, 164), 82, width: 9, Opaque(0xFFD774), Opaque(0xF2A933))));

    static SceneObject Disc(string name, float size, uint top, uint bottom)
    {
        // The static lambda cannot capture the parameters, so size and colours reach it through
        // the tuple.
        var sprite = Brush.Shared(
            name, (size, top, bottom), static disc => DrawDisc(disc.size, disc.top, disc.bottom));
        return Art(sprite, name);
    }

    static Sprite DrawDisc(float size, uint top, uint bottom)
    {
        return Sprite.Draw(size, size, Draw, bleed: 20);

        void Draw(SKCanvas canvas)
        {
            var box = new SKRect(0, 0, size, size);
            // Half the size as corner radius turns the square into a circle: 70 for the 140 stone.
            var corner = size / 2;
            canvas.Shadow(box, corner, below: 3, blur: 4, strength: 0.3f);
            canvas.RoundRect(box, corner, Opaque(top), Opaque(bottom));
            canvas.Rim(box, corner, width: 4, SKColors.White.WithAlpha(200), SKColors.White.WithAlpha(0));
        }
    }

    static SceneObject Number(float size, Color color, ProgressionEventNodeController node)
    {
        var number = Title("0", size).Tinted(color).Pin(Align.Center).Get(out TextLabel label);
        // Registers the label for InitNode; an unregistered one would keep showing 0.
        node.levelNumberTexts.Add(label);
        return number;
    }

    static Clip Pose(string name, params ReadOnlySpan<string> shown) => Pose(name, length: 0, shown);

    static Clip Pose(string name, float length, params ReadOnlySpan<string> shown)
    {
        var clip = new Clip(name, length);
        // Each clip sets all six parts, shown or not, so nothing remains visible from the clip
        // before. A new animated part must be listed here under the name it has in Build.
        foreach (var part in (ReadOnlySpan<string>)["Light", "Blossom", "Petals", "Stone", "Next", "Heart"])
        {
            clip.Active(part, (0, shown.Contains(part)));
        }
        return clip;
    }
}
