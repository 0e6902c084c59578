using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Managers.ProgressEvents.TilesCollect;

public sealed partial class TilesCollectCounterPanel
{
    static readonly Clip collected = new Clip("Collected", 0.24f)
        .Scale("Count", new(0, 1), new(0.08f, 1.25f), new(0.24f, 1, Ease.InOutQuad));

    /// <param name="maxWidth">The maximum width of all counters together.</param>
    /// <param name="y">The vertical offset of the counters from the middle of the panel.</param>
    /// <param name="isOnCard">Whether the panel is placed on a card and needs no background of its own.</param>
    public static SceneObject Build(float maxWidth = 700, float y = 0, bool isOnCard = false)
    {
        var view = isOnCard ? Box("View").AsRow(spacing: 36) : Card("View").AsRow(spacing: 36, around: 24);
        view.Pin(Align.Center, 0, y);
        return Build(maxWidth, view, counters: view, out _);
    }

    /// <summary>Builds a panel that spreads its counters over two rows if there are many.</summary>
    public static SceneObject BuildInRows(float maxWidth)
    {
        var view = Box("View").AsColumn(spacing: 24).Pin(Align.Center);
        view.Add(out TilesCollectWinDisplayCollectibles rows);
        var upperRow = Row().AsRow(spacing: 36).Get(out rows.topContainer);
        var lowerRow = Row().AsRow(spacing: 36).Get(out rows.bottomContainer);
        view.With(upperRow, lowerRow);

        var root = Build(maxWidth, view, counters: upperRow, out var panel);
        panel.rows = rows;
        return root;
    }

    static SceneObject Build(float maxWidth, SceneObject view, SceneObject counters, out TilesCollectCounterPanel panel)
    {
        var root = Box("TilesToCollect").Height(200).Add(out panel).Add(out panel.tileCounterTextSizer).With(view);
        SetWidth(root, maxWidth);
        panel.view = view.Rectangle;
        panel.tileCounterTextSizer.styling = new([Normal, Normal, Normal, Normal, Small]);
        panel.delayBeforeWinAnimationInSec = 0.75f;   // gives the last tile time to land
        panel.delayAfterWinAnimationInSec = 0.1f;

        counters.With(BuildCounter(out panel.tilesCounterTemplate));
        return root.AddGoalAnimations(out panel.animator, out panel.gameViewAnimatorHelper);
    }

    static SceneObject BuildCounter(out TileCounter counter)
    {
        var root = Box("Counter").AsColumn(spacing: 6).Add(out counter).Add(out counter.collectAnimTarget);
        counter.collectClip = collected;
        counter.FlyAnimationTime = 0.45f;
        counter.flyTowardsPanelFx = BuildLandingSparks();

        var mark = Art(Icons.Check, "Collected").Size(76, 76).Pin(Align.Center).Hidden();
        counter.collectedTileState = new() { { Bool.True, mark }, { Bool.False, [] } };
        var tile = Box("Tile").Size(100, 100).Get(out counter.tileParent).With(mark);
        var count = Title("0/0", Normal).Named("Count").Height(48).Get(out counter.counterText);
        return root.With(tile, count);
    }

    /// <summary>Builds sparks that play once and then destroy themselves.</summary>
    static SceneObject BuildLandingSparks()
    {
        var sparks = Sparks(10).Floating().Get(out ParticleSystem particles);
        particles.PlayOnEnable = true;
        particles.Stopped.Wire(sparks, static s => s.Destroy());
        return sparks;
    }
}
