using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class JourneyWidget
{
    const string Route = "M130 525C150 500 160 480 196 448C270 380 340 344 421 341C520 338 570 350 642 318C740 270 740 200 872 119";

    /// <summary>The level positions on the path, relative to the meadow's upper left corner.</summary>
    static readonly Vector2[] places = [new(196, 448), new(421, 341), new(642, 318), new(812, 172)];

    /// <summary>Builds a meadow with the journey's path, and the button for the next level.</summary>
    public static SceneObject Build()
    {
        var meadow = MeadowButton("Journey");
        var widget = Box("JourneyWidget").Fill().Add(out JourneyWidget w).With(
            meadow.Pin(Align.Center, 0, 255).OnClick(w, static w => w.OpenMap()).With(
                Art(Brush.Shared("Way", static () => Sprite.Draw(984, 560, static canvas => canvas.Line(Route, 24, Paper.ToSkia()))))
                    .Fill(),
                Column(
                    Title("Journey").Fitted().Width(864).Aligned(Align.Left).Term("Journey/Title").Get(out w.title),
                    Row(
                        Row(TimerView.Build().Get(out w.timer), Text("·")).AsRow(spacing: 12).Get(out SceneObject time),
                        Text("0 of 0").Term("Journey/Progress").Get(out SceneObject progress)).AsRow(spacing: 12)
                ).AsColumn(spacing: 0, align: Align.TopLeft).Pin(Align.TopLeft, 60, 40)),
            ProgressionEventsPlayButtonView.Build().Pin(Align.Center, 0, -135).Get(out w.playButton)
                .OnClick(w, static w => w.PlayNextLevel()));
        w.progress = progress.Add<TextParameters>();
        w.hasTimer = new() { { Bool.True, time }, { Bool.False } };
        w.stations = new JourneyStation[places.Length];
        for (var i = 0; i < places.Length; i++)
        {
            var station = JourneyStation.Build().Get(out w.stations[i]);
            meadow.With(station);
            station.Pin(Align.TopLeft, places[i].X - 54, places[i].Y - 54);
        }
        return widget;
    }

    /// <summary>Builds a small button that shows the player's progress and opens the map.</summary>
    public static SceneObject BuildButton()
    {
        var place = Box("JourneyWidget").Size(0, 106).Add(out JourneyWidget w).With(
            Raised(ButtonStyle.Quiet, "OpenJourney").Size(312, 106).Pin(Align.Center).OnClick(w, static w => w.OpenMap()).With(
                Art(Icons.Flag).Tinted(Leaf).Size(54, 54), Title("0 of 0", Normal).Term("Journey/Progress").Get(out SceneObject progress))
                .Get(out SceneObject button));
        w.progress = progress.Add<TextParameters>();
        w.journeyRunningState = new() { { Bool.True, button }, { Bool.False } };
        return place;
    }
}
