using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Managers.ProgressEvents.TilesCollect;

public sealed partial class TilesCollectCounterPanel
{
    static readonly Clip collected = new Clip("Collected", 0.24f)
        .Scale("Count", new(0, 1), new(0.08f, 1.25f), new(0.24f, 1, Ease.InOutQuad));

    /// <param name="isOnCard">The panel needs no ground of its own, and may have two rows.</param>
    public static SceneObject Build(bool isOnCard = false)
    {
        var whole = Box("TilesToCollect").Size(700, 200).Add(out TilesCollectCounterPanel panel).Add(out panel.tileCounterTextSizer);
        var counter = BuildCounter(out panel.tilesCounterTemplate);
        whole.With(isOnCard
            ? Box("View").AsColumn(spacing: 24).Pin(Align.Center).Get(out panel.view).Add(out panel.rows).With(
                Row(counter).AsRow(spacing: 36).Get(out panel.rows.topContainer), Row().AsRow(spacing: 36).Get(out panel.rows.bottomContainer))
            : Card("View").AsRow(spacing: 36, around: 24).Pin(Align.Center, 0, -56).Get(out panel.view).With(counter));
        panel.tileCounterTextSizer.styling = new([Normal, Normal, Normal, Normal, Small]);
        return whole.MovesAsGoal(out panel.animator, out panel.gameViewAnimatorHelper);
    }

    static SceneObject BuildCounter(out TileCounter counter)
    {
        var whole = Box("Counter").AsColumn(spacing: 6).Add(out counter).Add(out counter.collectAnimTarget).With(
            Box("Tile").Size(100, 100).Get(out counter.tileParent).With(
                Art(Icons.Check, "Collected").Size(76, 76).Pin(Align.Center).Hidden().Get(out SceneObject mark)),
            Title("0/0", Normal).Named("Count").Height(48).Get(out counter.counterText));
        (counter.FlyAnimationTime, counter.flyTowardsPanelFx) = (0.45f, BuildLanding());
        (counter.collectClip, counter.collectedTileState) = (collected, new() { { Bool.True, mark }, { Bool.False, [] } });
        return whole;
    }

    /// <summary>Sparks that fly once and are gone.</summary>
    static SceneObject BuildLanding()
    {
        var sparks = Sparks(10).Apart().Get(out ParticleSystem particles);
        particles.PlayOnEnable = true;
        particles.Stopped.Wire(sparks, static gone => gone.Destroy());
        return sparks;
    }
}
