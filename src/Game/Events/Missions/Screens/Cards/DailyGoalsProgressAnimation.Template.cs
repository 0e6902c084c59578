using static Zorvane.Scripts.Look;

namespace Zorvane.Missions;

public sealed partial class DailyGoalsProgressAnimation
{
    const int MaxMissions = 8;

    public static SceneObject Build(float width)
    {
        var bar = Progress(name: "Way").Size(width, 44).Get(out Slider slider).Add(out DailyGoalsProgressAnimation progress).With(
            Halo().Tinted(Gold with { A = 0.6f }).Fill(-HaloReach).Add(out progress.containerGlow));
        progress.slider = slider;
        progress.containerGlow.Object.MoveFirst();
        progress.containerGlow.Alpha = 0;
        progress.dailyGoalsNodes =
        [
            .. Enumerable.Range(0, MaxMissions).Select(static _ => DailyGoalsNodeAnimation.Build(Icons.Check, 54)),
            DailyGoalsNodeAnimation.Build(Icons.Gift, 90),
        ];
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
        Box("Node").Size(size, size).Add(out DailyGoalsNodeAnimation node).With(
            Glow(2 * size).Pin(Align.Center).Add(out node.glow),
            ProgressBarDivider.Build(sign, size).Pin(Align.Center).Get(out node.pip));
        return node;
    }
}
