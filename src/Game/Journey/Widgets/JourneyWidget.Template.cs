/*
 * Builds the two variants of the widget in code and hands their elements to the fields that
 * Refresh and Show later fill. Build makes the large one, with path, heading, stations and play
 * button; BuildButton makes the small one, which assigns only the progress text and the running
 * state. Both must assign the progress text, because Show writes to it without a null check, while
 * it skips a missing title, timer or play button.
 */
using System.Numerics;
using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class JourneyWidget
{
    const string Route =
        "M130 525C150 500 160 480 196 448C270 380 340 344 421 341"
        + "C520 338 570 350 642 318C740 270 740 200 872 119";

    /// <summary>The level positions on the path, relative to the meadow's upper left corner.</summary>
    static readonly Vector2[] places = [new(196, 448), new(421, 341), new(642, 318), new(812, 172)];

    /// <summary>Builds a meadow with the journey's path, and the button for the next level.</summary>
    public static SceneObject Build()
    {
        var root = Box("JourneyWidget").Fill().Add(out JourneyWidget widget);

        var path = Art(Brush.Shared("Way", static () => Sprite.Draw(984, 560, DrawPath))).Fill();
        var heading = Heading(widget).Pin(Align.TopLeft, 60, 40);
        var meadow = MeadowButton("Journey")
            .Pin(Align.Center, y: 255)
            .OnClick(widget, static w => w.OpenMap())
            .With(path, heading);

        // The number of places decides how many levels are visible, and their order must follow
        // the path. With four stations, ten levels and five won, ShowStations starts at index 3,
        // so the next level, index 5, lands on the third place.
        widget.stations = new JourneyStation[places.Length];
        for (var i = 0; i < places.Length; i++)
        {
            // The pin is 54 up and left of the place, so the first station is pinned at 142, 394.
            var station = JourneyStation.Build()
                .Pin(Align.TopLeft, places[i].X - 54, places[i].Y - 54)
                .Get(out widget.stations[i]);
            meadow.With(station);
        }

        var playButton = ProgressionEventsPlayButtonView.Build()
            .Pin(Align.Center, y: -135)
            .Get(out widget.playButton)
            .OnClick(widget, static w => w.PlayNextLevel());
        return root.With(meadow, playButton);
    }

    static void DrawPath(SKCanvas canvas) => canvas.Line(Route, 24, Paper.ToSkia());

    /// <summary>Builds the journey's name, with its remaining time and the player's progress below.</summary>
    static SceneObject Heading(JourneyWidget widget)
    {
        var title = Title("Journey")
            .Fitted()
            .Width(864)
            .Aligned(Align.Left)
            .Term("Journey/Title")
            .Get(out widget.title);

        var timer = TimerView.Build().Get(out widget.timer);
        var time = Row(timer, Text("·")).AsRow(spacing: 12);
        // The dot belongs to the same row as the timer, so both disappear together when the
        // journey shows no time.
        widget.hasTimer = new() { { Bool.True, time }, { Bool.False } };

        var progress = Text("0 of 0").Term("Journey/Progress");
        widget.progress = progress.Add<TextParameters>();

        var details = Row(time, progress).AsRow(spacing: 12);
        return Column(title, details).AsColumn(spacing: 0, align: Align.TopLeft);
    }

    /// <summary>Builds a small button that shows the player's progress and opens the map.</summary>
    public static SceneObject BuildButton()
    {
        var root = Box("JourneyWidget").Size(0, 106).Add(out JourneyWidget widget);

        var flag = Art(Icons.Flag).Tinted(Leaf).Size(54, 54);
        var progress = Title("0 of 0", Normal).Term("Journey/Progress");
        widget.progress = progress.Add<TextParameters>();

        var button = Raised(ButtonStyle.Quiet, "OpenJourney")
            .Size(312, 106)
            .Pin(Align.Center)
            .OnClick(widget, static w => w.OpenMap())
            .With(flag, progress);
        // The false state lists no elements, so the button is shown only while the journey is
        // running.
        widget.journeyRunningState = new() { { Bool.True, button }, { Bool.False } };
        return root.With(button);
    }
}
