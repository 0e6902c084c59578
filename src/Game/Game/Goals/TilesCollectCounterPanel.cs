using System.Numerics;

namespace Zorvane.Scripts.Managers.ProgressEvents.TilesCollect;

/// <summary>One counter for each kind of tile that the level asks for.</summary>
public sealed partial class TilesCollectCounterPanel : GameProgressView
{
    const float TextFadeSeconds = 0.4f;
    /// <summary>Of a panel that has two rows; more than these are spread over both.</summary>
    const int MostInOneRow = 3;

    /// <summary>Seconds until the picture of a counter sets out for another panel, by the counter's place.</summary>
    static readonly float[] flyDelays = [0.2f, 0.3f, 0.1f, 0.3f, 0.2f];

    public TileCounter tilesCounterTemplate = null!;
    public MultiTileTextSizer? tileCounterTextSizer;
    /// <summary>Holds all counters.</summary>
    public Rectangle view = null!;
    /// <summary>Where there is room for a second row.</summary>
    public TilesCollectWinDisplayCollectibles? rows;
    public TileCreator.ViewType viewType = TileCreator.ViewType.Light;
    public GameViewAnimatorHelper gameViewAnimatorHelper = null!;

    readonly OrderedDictionary<int, TileCounter> tileCounters = [];
    ITileCounterFactory tileCounterFactory = null!;

    [Inject]
    void Construct(ITileCounterFactory tileCounterFactory) => this.tileCounterFactory = tileCounterFactory;

    /// <summary>Pictures that a popup sends over stay hidden until they land.</summary>
    public void Initialize(
        TileCreator tileCreator, IReadOnlyDictionary<int, int> tilesWinCondition, IReadOnlyDictionary<int, int> tilesCollected,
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
        if (tileCounterTextSizer.Alive())
        {
            var hasTwoDigits = tilesWinCondition.Values.Any(static required => required > 9);
            tileCounterTextSizer.UpdateConnectedTexts(tileCounters.Values.Select(static counter => counter.counterText).OfType<TextLabel>(),
                hasTwoDigits ? MultiTileTextSizer.ScalingType.TwoDigit : MultiTileTextSizer.ScalingType.OneDigit);
        }
        ResetViewValues(tilesWinCondition, tilesCollected);
        if (rows.Alive())
        {
            rows.Enabled = tileCounters.Count > MostInOneRow;
            rows.bottomContainer.SetActive(rows.Enabled);
            if (rows.Enabled) rows.RefreshContainers();
        }
        FitWidth();
        foreach (var counter in tileCounters.Values) counter.SetItemVisibility(!showStartAnimation);
        gameViewAnimatorHelper.Initialize(showStartAnimation: false);
        Object.SetActive(tileCounters.Count > 0);
    }

    /// <summary>Many counters shrink into the room that the template gives them, and few leave what they do not need to others.</summary>
    void FitWidth()
    {
        Layout.RebuildNow(view);
        var scale = Math.Min(1, Rectangle.Size.X / view.Size.X);
        Rectangle.LocalScale = new(scale);
        SetWidth(Object, scale * view.Size.X);
    }

    /// <summary>Gives the panel a width that no layout group shrinks.</summary>
    static void SetWidth(SceneObject whole, float width) => whole.Width(width).Get<LayoutElement>()!.MinWidth = width;

    public void ResetViewValues(IReadOnlyDictionary<int, int> tileCounterData, IReadOnlyDictionary<int, int> tilesCollected)
    {
        foreach (var (id, required) in tileCounterData)
            if (tileCounters.TryGetValue(id, out var counter)) counter.SetValue(tilesCollected.GetValueOrDefault(id), required);
    }

    /// <summary>Sends the pictures to the counters of the same tiles on another panel.</summary>
    public void FlyItemsTowards(TilesCollectCounterPanel to, float flyDuration, bool overrideSorting)
    {
        foreach (var (place, (id, counter)) in tileCounters.Index())
        {
            if (to.GetTileCounter(id) is not { } target) continue;
            var item = counter.GetFlyItem(overrideSorting);
            item.animationDuration = flyDuration;
            item.StartFlyAnimation(target, () => target.SetItemVisibility(true), flyDelays[place % flyDelays.Length]);
            if (counter.counterText.Alive()) Tweens.Fade(counter.counterText, 0, TextFadeSeconds);
        }
    }

    public TileCounter? GetTileCounter(int tileId) => tileCounters.GetValueOrDefault(tileId);

    public override void OnFlyFinished() { }
    public override Vector2? TargetSize() => null;
}
