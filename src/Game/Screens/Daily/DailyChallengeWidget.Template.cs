using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class DailyChallengeWidget
{
    /// <summary>
    /// Creates a card with today's challenge. It shows an invitation until the player has earned a gem, and then the
    /// month's progress.
    /// </summary>
    public static SceneObject BuildCard()
    {
        var progress = DailyProgressView.Build(888, gemSize: 84, out var days);
        var card = Card("Daily").Size(984, 318).AsColumn(spacing: 0).Padded(48, 36, 18, 18).Add(out DailyChallengeWidget widget).With(
            Row(
                Box("Gem").Size(186, 186).Get(out SceneObject gem),
                Column(
                    Title("Daily", Medium).Term("Lobby/Daily"),
                    days.Grow().Get(out SceneObject month),
                    Text("").Term("Daily/EveryDay").Wrapped().Grow().Aligned(Align.TopLeft).Get(out SceneObject invitation)
                ).AsColumn(spacing: 6, align: Align.Left).FillRest(),
                Row(
                    RoundButton(Icons.Gem).OnClick(widget, static w => w.OnClickCollectionsButton()).Get(out SceneObject gems),
                    RoundButton(Icons.Calendar).OnClick(widget, static w => w.OnClickCalendarButton()).Get(out SceneObject calendar),
                    QuietButton("Play").Named("PlayDaily").Term("Lobby/Play").Height(106).Get(out SceneObject play)
                        .OnClick(widget, static w => w.OnClickPlayButton()),
                    Column(
                        Row(Art(Icons.Check).Tinted(Leaf).Size(44, 44), Text("Next one in").Term("Daily/Next")).AsRow(spacing: 6),
                        TimerView.Build().Get(out widget.nextChallenge)).AsColumn(spacing: 0, align: Align.Right).Get(out SceneObject done)
                ).AsRow(spacing: 18)
            ).AsRow(spacing: 36).Grow().GrowHeight(),
            progress.Get(out widget.progressView));
        widget.gemParents = [gem];
        widget.challengeAvailableState = new() { { Bool.False, done }, { Bool.True, play } };
        widget.gemsState = new() { { Bool.False, gem, invitation }, { Bool.True, progress, month, gems, calendar } };
        return card;
    }

    /// <summary>Creates the row that replaces the play button once today's challenge is won.</summary>
    public static SceneObject BuildDone(out TimerView nextChallenge) => Row(
        Art(Icons.Check).Tinted(Leaf).Size(72, 72),
        Column(
            Title("Won today!", Medium).Term("Daily/Done"),
            Row(Text("Next one in").Term("Daily/Next"), TimerView.Build().Get(out nextChallenge)).AsRow(spacing: 12)
        ).AsColumn(spacing: 0, align: Align.Left)).Named("Done");
}
