using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.BundleObject;

public sealed partial class MapProgressElementsController
{
    const float GroundWidth = 92;
    const float LineWidth = 44;

    /// <param name="crossSection">
    /// The cross-section of the path. The sprite's height corresponds to the width of the path.
    /// </param>
    /// <param name="companion">The object at the head of the progress line.</param>
    public static MapProgressElementsController Build(Sprite crossSection, SceneObject companion)
    {
        var whole = Box("Way").Fill().Add(out MapProgressElementsController controller);

        var shadowColor = Hex(0x5B4A2A) with { A = 0.18f };
        var shadow = Line(shadowColor, GroundWidth, CorvantisUILine.Body, out var shadowLine);
        var ground = Line(Color.White, GroundWidth, crossSection.Texture, out var groundLine);
        var progress = CorvantisUILine.BuildFilled(Color.White, LineWidth).Get(out controller.progressLine);
        controller.ground = [shadowLine, groundLine];

        var trail = Box("Trail").Size(0, 0).With(Glow(260).Get(out controller.vfxImage));
        var head = Box("Head").Size(0, 0).With(companion).Get(out controller.head);
        whole.With(shadow, ground, progress, trail, head);

        FollowLine(trail, controller);
        FollowLine(head, controller);
        foreach (var line in (ReadOnlySpan<CorvantisUILine>)[shadowLine, groundLine, controller.progressLine])
        {
            // Positions on the path are relative to the centre of the map's bottom edge.
            line.Object.Fill();
            line.Rectangle.Pivot = new(0.5f, 0);
            line.precision = 3;
        }
        shadow.Rectangle.AnchoredPosition = new(0, -9);
        return controller;
    }

    /// <summary>Keeps an object at the head of the progress line.</summary>
    static void FollowLine(SceneObject follower, MapProgressElementsController controller)
    {
        var follow = controller.Object.Add<ProgressionEventsUIFollow>();
        follow.UILine = controller.progressLine;
        follow.TargetRectTransform = follower.Rectangle;
    }

    static SceneObject Line(Color color, float thickness, Texture texture, out CorvantisUILine line)
    {
        var whole = CorvantisUILine.Build(color, thickness).Get(out line);
        line.texture = texture;
        line.optimised = true;
        line.headCap = 0;
        line.tailCap = 0;
        return whole;
    }
}
