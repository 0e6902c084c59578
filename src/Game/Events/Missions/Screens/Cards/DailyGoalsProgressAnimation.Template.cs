/*
 * Builds the daily goal's bar and its marks, and fills the fields that the animation methods rely
 * on.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Missions;

public sealed partial class DailyGoalsProgressAnimation
{
    const int MaxMissions = 8;

    public static SceneObject Build(float width)
    {
        var bar = Progress(name: "Way").Size(width, 44)
            .Add(out DailyGoalsProgressAnimation progress)
            .Get(out progress.slider);

        var glow = Halo().Tinted(Gold with { A = 0.6f }).Fill(-HaloReach).Add(out progress.containerGlow);
        // Starts hidden to match the initial state, since SetContainerGlowState(false) returns
        // early if nothing changes.
        progress.containerGlow.Alpha = 0;
        bar.With(glow);
        // As the first child, the glow is drawn behind its siblings.
        glow.MoveFirst();

        progress.dailyGoalsNodes =
        [
            .. Enumerable.Range(0, MaxMissions)
                .Select(static _ => DailyGoalsNodeAnimation.Build(Icons.Check, size: 54)),
            DailyGoalsNodeAnimation.Build(Icons.Gift, size: 90),
        ];
        // IDs follow the array order, from 1 to 9. The gift comes last with 9, so sorting by ID
        // keeps the goal at the end.
        foreach (var (index, node) in progress.dailyGoalsNodes.Index())
        {
            node.nodeOrderID = index + 1;
            bar.With(node.Object);
        }
        return bar;
    }
}

public sealed partial class DailyGoalsNodeAnimation
{
    public static DailyGoalsNodeAnimation Build(Sprite sign, float size)
    {
        var box = Box("Node").Size(size, size).Add(out DailyGoalsNodeAnimation node);
        var glow = Glow(2 * size).Pin(Align.Center).Add(out node.glow);
        var pip = ProgressBarDivider.Build(sign, size).Pin(Align.Center).Get(out node.pip);
        box.With(glow, pip);
        return node;
    }
}
