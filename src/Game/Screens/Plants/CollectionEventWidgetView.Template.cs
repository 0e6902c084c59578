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
        var whole = Box("CollectionEvent").AsColumn(spacing: 0).Add(out CollectionEventWidgetView widget);
        var card = Raised(ButtonStyle.Quiet, "Plants", corner: 40).Size(Width, Height).Hidden()
            .OnClick(widget, static w => w.OnClickWidgetButton());
        widget.shownState = new() { { Bool.False }, { Bool.True, card } };

        var plant = Box("Plant").Size(plantWidth, plantHeight).Floating().Pin(Align.BottomLeft, 12, 12)
            .Get(out widget.plantHolder);
        var info = BuildInfo(widget, Width - plantWidth - 60).Floating().Pin(Align.Right, 36, 5);
        return whole.With(card.With(plant, info));
    }

    /// <summary>Creates a smaller version for a corner of the journey's map.</summary>
    public static SceneObject BuildSmall()
    {
        const float width = 240;
        const float height = 142;
        const float plantHeight = 186;
        const float barWidth = 112;
        var whole = Box("CollectionEvent").Size(width, height).Add(out CollectionEventWidgetView widget);
        var card = Raised(ButtonStyle.Quiet, "Plants", corner: 40).Fill().Hidden()
            .OnClick(widget, static w => w.OnClickWidgetButton());
        widget.shownState = new() { { Bool.False }, { Bool.True, card } };

        var plant = Box("Plant").Size(plantHeight * 0.6f, plantHeight).Floating().Pin(Align.BottomLeft, 6, 54)
            .Get(out widget.plantHolder);
        var icon = Art(Tiles.CollectionEventItems[0], "Icon").Size(48, 48).Pin(Align.Top, 0, 4).Get(out widget.icon);
        var bar = Progress(height: 24).Width(barWidth).Pin(Align.Top, 0, 56).Add(out widget.progressBar);
        var timer = TimerView.Build(Small).Floating().Pin(Align.Bottom, 0, ButtonStyle.Lip)
            .Get(out widget.timerView);
        widget.timerView.timeType = TimerView.TimeType.Utc;

        var info = Box("Info").Size(barWidth, height - ButtonStyle.Lip).Floating().Pin(Align.TopRight, 18)
            .With(icon, bar);
        return whole.With(card.With(plant, info, timer));
    }

    /// <summary>
    /// Creates the version for the plant room, where the plant stands apart from the card with its progress.
    /// </summary>
    /// <param name="above">The distance between the top of the card and the bottom of the plant.</param>
    public static SceneObject BuildForRoom(float plantHeight, float above)
    {
        var whole = Box("CollectionEvent").Size(Width, Height).Add(out CollectionEventWidgetView widget);
        var card = Card("Progress").Fill().Hidden().With(BuildInfo(widget, Width - 96).Pin(Align.Center));

        var plant = Box("Plant").Size(plantHeight * 0.85f, plantHeight).Hidden().Get(out widget.plantHolder);
        plant.Rectangle.AnchorMin = new(0.5f, 1);
        plant.Rectangle.AnchorMax = new(0.5f, 1);
        plant.Rectangle.Pivot = new(0.5f, 0);
        plant.Rectangle.AnchoredPosition = new(0, above);

        var nothing = Title("No seeds right now.", Medium).Term("Plants/None")
            .Wrapped().Width(Width).Aligned(Align.Center).Pin(Align.Center).Hidden();
        widget.shownState = new() { { Bool.False, nothing }, { Bool.True, card, plant } };
        return whole.With(card, plant, nothing);
    }

    /// <summary>Creates the state, the timer and the progress, which are shown on the larger cards.</summary>
    static SceneObject BuildInfo(CollectionEventWidgetView widget, float width)
    {
        var state = Title("", Normal).FillRest().Fitted().Aligned(Align.Left).Add(out widget.stateText);
        var timerText = Note("").Add(out widget.timerText);
        var timer = TimerView.Build(Small).Get(out widget.timerView);
        widget.timerView.timeType = TimerView.TimeType.Utc;
        var heading = Row(state, Row(timerText, timer).AsRow(spacing: 12)).Width(width).Pin(Align.Top);

        var icon = Art(Tiles.CollectionEventItems[0], "Icon").Fill(9).Get(out widget.icon);
        var tile = Art(Tiles.Plain, "Tile").Size(TileSide, TileSide).Pin(Align.BottomLeft, 0, 10).With(icon);
        var bar = ProgressBarWithDividers.Build(width - TileSide - 24 - 42).Pin(Align.BottomRight, 42, 46)
            .Get(out widget.progressBar);
        return Box("Info").Size(width, InfoHeight).With(heading, tile, bar);
    }
}
