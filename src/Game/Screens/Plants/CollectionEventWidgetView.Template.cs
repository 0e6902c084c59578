using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.CollectionEvents;

public sealed partial class CollectionEventWidgetView
{
    const float Width = 984;
    const float Height = 214;
    const float InfoHeight = 172;
    const float TileSide = 84;

    /// <summary>
    /// Creates a card that opens the plant room. The plant stands on the card and extends above it. Hidden if there is
    /// nothing to show.
    /// </summary>
    public static SceneObject Build()
    {
        const float plantHeight = 300;
        const float plantWidth = 250;
        var widget = Box("CollectionEvent").AsColumn(spacing: 0).Add(out CollectionEventWidgetView w);
        var card = Raised(ButtonStyle.Quiet, "Plants", corner: 40).Size(Width, Height).OnClick(w, static w => w.OnClickWidgetButton()).With(
            Box("Plant").Size(plantWidth, plantHeight).Floating().Pin(Align.BottomLeft, 12, 12).Get(out w.plantHolder),
            BuildInfo(w, Width - plantWidth - 60).Floating().Pin(Align.Right, 36, 5));
        w.shownState = new() { { Bool.False }, { Bool.True, card } };
        return widget.With(card.Hidden());
    }

    /// <summary>Creates a smaller version for a corner of the journey's map.</summary>
    public static SceneObject BuildSmall()
    {
        const float width = 240;
        const float height = 142;
        const float plantHeight = 186;
        const float barWidth = 112;
        var widget = Box("CollectionEvent").Size(width, height).Add(out CollectionEventWidgetView w);
        var card = Raised(ButtonStyle.Quiet, "Plants", corner: 40).Fill().OnClick(w, static w => w.OnClickWidgetButton()).With(
            Box("Plant").Size(plantHeight * 0.6f, plantHeight).Floating().Pin(Align.BottomLeft, 6, 12).Get(out w.plantHolder),
            Box("Info").Size(barWidth, height - ButtonStyle.Lip).Floating().Pin(Align.TopRight, 18).With(
                Art(Tiles.CollectionEventItems[0], "Icon").Size(48, 48).Pin(Align.Top, 0, 8).Get(out w.icon),
                Progress().Size(barWidth, 24).Pin(Align.Top, 0, 62).Add(out w.progressBar),
                TimerView.Build(Small).Pin(Align.Bottom, 0, 4).Get(out w.timerView)));
        w.timerView.timeType = TimerView.TimeType.Utc;
        w.shownState = new() { { Bool.False }, { Bool.True, card } };
        return widget.With(card.Hidden());
    }

    /// <summary>
    /// Creates the version for the plant room, where the plant stands apart from the card with its progress.
    /// </summary>
    /// <param name="above">The distance between the top of the card and the bottom of the plant.</param>
    public static SceneObject BuildForRoom(float plantHeight, float above)
    {
        var widget = Box("CollectionEvent").Size(Width, Height).Add(out CollectionEventWidgetView w);
        var card = Card("Progress").Fill().With(BuildInfo(w, Width - 96).Pin(Align.Center));
        var plant = Box("Plant").Size(plantHeight * 0.85f, plantHeight).Get(out w.plantHolder);
        plant.Rectangle.AnchorMin = new(0.5f, 1);
        plant.Rectangle.AnchorMax = new(0.5f, 1);
        plant.Rectangle.Pivot = new(0.5f, 0);
        plant.Rectangle.AnchoredPosition = new(0, above);
        var nothing = Title("No seeds right now.", Medium).Term("Plants/None")
            .Wrapped().Width(Width).Aligned(Align.Center).Pin(Align.Center);
        w.shownState = new() { { Bool.False, nothing }, { Bool.True, card, plant } };
        return widget.With(card.Hidden(), plant.Hidden(), nothing.Hidden());
    }

    static SceneObject BuildInfo(CollectionEventWidgetView w, float width)
    {
        var info = Box("Info").Size(width, InfoHeight).With(
            Row(
                Title("", Normal).FillRest().Fitted().Aligned(Align.Left).Add(out w.stateText),
                Row(Note("").Add(out w.timerText), TimerView.Build(Small).Get(out w.timerView)).AsRow(spacing: 12)
            ).Width(width).Pin(Align.Top),
            Art(Tiles.Plain, "Tile").Size(TileSide, TileSide).Pin(Align.BottomLeft, 0, 10)
                .With(Art(Tiles.CollectionEventItems[0], "Icon").Fill(9).Get(out w.icon)),
            ProgressBarWithDividers.Build(width - TileSide - 24 - 42).Pin(Align.BottomRight, 42, 46).Get(out w.progressBar));
        w.timerView.timeType = TimerView.TimeType.Utc;
        return info;
    }
}
