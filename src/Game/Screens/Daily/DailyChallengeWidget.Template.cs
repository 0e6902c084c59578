using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class DailyChallengeWidget
{
    /// <summary>A card with today's challenge and the gems of the month, or what there is to win for who has none yet.</summary>
    public static SceneObject BuildCard()
    {
        var card = Card("Daily").Size(984, 318).Add(out DailyChallengeWidget widget).With(
            DailyProgressView.Build(888, gemSize: 84, out var days).Pin(Align.Bottom, 0, 18)
                .Get(out SceneObject progress).Get(out widget.progressView),
            Column(Title("Daily", Medium).Term("Lobby/Daily"), days.Width(376)).AsColumn(spacing: 0, align: Align.Left).Pin(Align.TopLeft, 48, 30)
                .Get(out SceneObject heading),
            Box("Gem").Size(186, 186).Pin(Align.Left, 48).Get(out SceneObject gem),
            Column(
                Title("Daily", Medium).Term("Lobby/Daily"),
                Text("").Term("Daily/EveryDay").Width(390).Wrapped().Aligned(Align.TopLeft)
            ).AsColumn(spacing: 12, align: Align.TopLeft).Pin(Align.Left, 282, 12).Get(out SceneObject invitation),
            Row(
                RoundButton(Icons.Gem).OnClick(widget, static w => w.OnClickCollectionsButton()).Get(out SceneObject gems),
                RoundButton(Icons.Calendar).OnClick(widget, static w => w.OnClickCalendarButton()).Get(out SceneObject calendar),
                QuietButton("Play").Named("PlayDaily").Term("Lobby/Play").Height(106).Get(out SceneObject play)
                    .OnClick(widget, static w => w.OnClickPlayButton()),
                Row(Art(Icons.Check).Tinted(Leaf).Size(60, 60), TimerView.Build().Get(out widget.nextChallenge))
                    .AsRow(spacing: 12).Height(106).Get(out SceneObject done)
            ).AsRow(spacing: 18).Pin(Align.TopRight, 36, 30));
        widget.gemParents = [gem];
        widget.challengeAvailableState = new() { { Bool.False, done }, { Bool.True, play } };
        widget.gemsState = new() { { Bool.False, gem, invitation }, { Bool.True, progress, heading, gems, calendar } };
        return card;
    }

    /// <summary>Stands in the place of the button once the day is won.</summary>
    public static SceneObject BuildDone(out TimerView nextChallenge) => Row(
        Art(Icons.Check).Tinted(Leaf).Size(72, 72),
        Column(
            Title("Won today", Medium).Term("Daily/Done"),
            Row(Text("The next one:").Term("Daily/Next"), TimerView.Build().Get(out nextChallenge)).AsRow(spacing: 12)
        ).AsColumn(spacing: 0, align: Align.Left)).Named("Done");
}
