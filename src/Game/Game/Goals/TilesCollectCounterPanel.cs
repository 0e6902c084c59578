using System.Numerics;

namespace Zorvane.Scripts.Managers.ProgressEvents.TilesCollect;

/// <summary>Shows a counter for each kind of item that the player must collect to win the level.</summary>
public sealed partial class TilesCollectCounterPanel : GameProgressView
{
    const float TextFadeSeconds = 0.4f;
    /// <summary>On panels that can have two rows, more counters than this are spread over both.</summary>
    const int MaxInOneRow = 3;

    /// <summary>How long each counter's icon waits before flying to another panel, in seconds.</summary>
    static readonly float[] flyDelays = [0.2f, 0.3f, 0.1f, 0.3f, 0.2f];

    public TileCounter tilesCounterTemplate = null!;
    public MultiTileTextSizer? tileCounterTextSizer;
    /// <summary>The container of all counters.</summary>
    public Rectangle view = null!;
    /// <summary>Spreads the counters over two rows; null on panels that only have one row.</summary>
    public TilesCollectWinDisplayCollectibles? rows;
    public TileCreator.ViewType viewType = TileCreator.ViewType.Light;
    public GameViewAnimatorHelper gameViewAnimatorHelper = null!;

    readonly OrderedDictionary<int, TileCounter> tileCounters = [];
    ITileCounterFactory tileCounterFactory = null!;

    [Inject]
    void Construct(ITileCounterFactory tileCounterFactory) => this.tileCounterFactory = tileCounterFactory;

    /// <summary>
    /// Creates the counters. If there is a start animation, the icons stay hidden until they have flown in from a
    /// popup.
    /// </summary>
    public void Initialize(
        TileCreator tileCreator,
        IReadOnlyDictionary<int, int> tilesWinCondition,
        IReadOnlyDictionary<int, int> tilesCollected,
        bool showStartAnimation)
    {
        foreach (var id in tilesWinCondition.Keys)
        {
            var counter = tileCounterFactory.Create(tilesCounterTemplate, tilesCounterTemplate.Object.Parent!);
            counter.Object.SetActive(true);
            counter.CreateTile(tileCreator, id, viewType);
            tileCounters.Add(id, counter);
        }
        tilesCounterTemplate.Object.SetActive(false);

        SetTextSize(hasTwoDigits: tilesWinCondition.Values.Any(static required => required > 9));
        ResetViewValues(tilesWinCondition, tilesCollected);
        if (rows.Alive())
        {
            rows.Enabled = tileCounters.Count > MaxInOneRow;
            rows.bottomContainer.SetActive(rows.Enabled);
            if (rows.Enabled) rows.RefreshContainers();
        }
        FitWidth();

        foreach (var counter in tileCounters.Values) counter.SetItemVisibility(!showStartAnimation);
        gameViewAnimatorHelper.Initialize(showStartAnimation: false);
        Object.SetActive(tileCounters.Count > 0);
    }

    void SetTextSize(bool hasTwoDigits)
    {
        if (!tileCounterTextSizer.Alive()) return;

        var texts = tileCounters.Values.Select(static counter => counter.counterText).OfType<TextLabel>();
        var type = hasTwoDigits ? MultiTileTextSizer.ScalingType.TwoDigit : MultiTileTextSizer.ScalingType.OneDigit;
        tileCounterTextSizer.UpdateConnectedTexts(texts, type);
    }

    /// <summary>
    /// Scales the counters down to fit the width of the panel, or narrows the panel if the counters need less space.
    /// </summary>
    void FitWidth()
    {
        Layout.RebuildNow(view);
        var scale = Math.Min(1, Rectangle.Size.X / view.Size.X);
        Rectangle.LocalScale = new(scale);
        SetWidth(Object, scale * view.Size.X);
    }

    /// <summary>Sets a fixed width, which layout groups do not reduce.</summary>
    static void SetWidth(SceneObject root, float width) => root.Width(width).Get<LayoutElement>()!.MinWidth = width;

    public void ResetViewValues(
        IReadOnlyDictionary<int, int> tileCounterData, IReadOnlyDictionary<int, int> tilesCollected)
    {
        foreach (var (id, required) in tileCounterData)
        {
            if (!tileCounters.TryGetValue(id, out var counter)) continue;
            counter.SetValue(tilesCollected.GetValueOrDefault(id), required);
        }
    }

    /// <summary>Makes the icons fly to the matching counters on another panel.</summary>
    public void FlyItemsTowards(TilesCollectCounterPanel to, float flyDuration, bool overrideSorting)
    {
        foreach (var (index, (id, counter)) in tileCounters.Index())
        {
            var target = to.GetTileCounter(id);
            if (target is null) continue;

            var item = counter.GetFlyItem(overrideSorting);
            item.animationDuration = flyDuration;
            var delay = flyDelays[index % flyDelays.Length];
            item.StartFlyAnimation(target, () => target.SetItemVisibility(true), delay);
            if (counter.counterText.Alive()) Tweens.Fade(counter.counterText, 0, TextFadeSeconds);
        }
    }

    public TileCounter? GetTileCounter(int tileId) => tileCounters.GetValueOrDefault(tileId);

    public override void OnFlyFinished() { }
    public override Vector2? TargetSize() => null;
}
