using State = Zorvane.Scripts.UI.BundleObject.ProgressionEventNodeController.State;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.BundleObject;

// The end of the path: a glasshouse that lights up when the player arrives.
public sealed partial class MapElementController
{
    /// <summary>The distance from the last level up to the door.</summary>
    public const float DoorHeight = 290;
    /// <summary>
    /// The height of the end element. It leaves room for the whole glasshouse between the buttons at the top of the
    /// screen and the last level, even in low windows.
    /// </summary>
    const float EndHeight = 1250;

    static readonly Clip dark = new Clip("Dark", 0).Alpha("Light", new ClipKey(0, 0));
    static readonly Clip lit = new Clip("Lit", 0).Alpha("Light", new ClipKey(0, 1));
    /// <summary>The light flickers before it stays on.</summary>
    static readonly Clip lightsUp = new Clip("LightsUp", 1.1f)
        .Alpha(
            "Light",
            new(0, 0),
            new(0.08f, 0.6f),
            new(0.16f, 0.15f),
            new(0.26f, 0.7f),
            new(0.36f, 0.35f),
            new(0.7f, 1))
        .Scale("House", new(0, 1), new(0.36f, 1), new(0.5f, 1.035f), new(0.8f, 1, Ease.InOutQuad))
        .Call<ProgressionEventNodeController>(0.36f, static node => node.Play());

    static readonly AnimatorGraph arrival = new AnimatorGraph("Start")
        .Trigger("Reset")
        .Bool(nameof(State.Off))
        .Bool(nameof(State.Available))
        .Bool(nameof(State.Completed))
        .Bool(nameof(State.Awarding))
        .State("Start")
        .State("Dark", dark)
        .State("Lit", lit)
        .State("LightsUp", lightsUp)
        .Go(AnimatorGraph.Any, "Start", When.Trigger("Reset"))
        .Go("Start", "Lit", When.Is(nameof(State.Completed)))
        .Go("Start", "LightsUp", When.Is(nameof(State.Available)))
        .Go("Start", "Dark", When.Is(nameof(State.Off)))
        .Go("Dark", "LightsUp", When.Is(nameof(State.Available)))
        .Go("LightsUp", "Lit");

    public static MapElementController BuildEnd()
    {
        var node = Box("Node")
            .Size(Glasshouse.Width, Glasshouse.Height)
            .Pin(Align.Bottom, 0, DoorHeight - 16)
            .Add(out ProgressionEventNodeController controller)
            .Add(out controller.animation);
        controller.animation.Graph = arrival;

        var house = Art(Glasshouse.House, "House").Pin(Align.Bottom);
        var light = Art(Glasshouse.Light, "Light").Pin(Align.Bottom);
        var sparks = Sparks(60).Pin(Align.Center, 0, 160).Get(out controller.glowVfxParticleSystem);
        controller.glowVfxParticleSystem.StartSpeed = 900;
        controller.glowVfxParticleSystem.StartLifetime = 1.6f;
        controller.glowVfxParticleSystem.Gravity = 700;
        node.With(house, light, Garland(), sparks);

        CreateElement("End", EndHeight, out var element).With(node);
        element.elementLevel = controller;
        element.themeImageContainerParent = element.Object;
        return element;
    }

    /// <summary>Builds the garland, which stays hidden unless the journey provides a texture.</summary>
    static SceneObject Garland()
    {
        var whole = CorvantisUILine.Build(Color.White, thickness: 84).Named("Garland").Get(out CorvantisUILine line);
        ReadOnlySpan<(float X, float Y)> points = [(-392, 6), (-200, -40), (0, -56), (200, -40), (392, 6)];
        foreach (var (x, y) in points)
        {
            whole.With(Box("Point").Size(0, 0).Pin(Align.Center, x, y));
        }

        line.controlPoints = [.. whole.Children.Select(static point => point.Rectangle)];
        line.optimised = true;
        line.headCap = 0;
        line.tailCap = 0;
        return whole.Hidden();
    }
}
