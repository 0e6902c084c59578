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
        var card = Card("Daily").Size(984, 318).AsColumn(spacing: 0).Padded(48, 36, 18, 18)
            .Add(out DailyChallengeWidget widget);
        var progress = DailyProgressView.Build(888, gemSize: 84, out var days).Get(out widget.progressView);
        var gem = Box("Gem").Size(186, 186);
        widget.gemParents = [gem];

        var title = Title("Daily", Medium).Term("Lobby/Daily").Grow().Fitted();
        var invitation = Text("").Term("Daily/EveryDay").Wrapped().Grow().Aligned(Align.TopLeft);
        var texts = Column(title, days.Grow(), invitation).AsColumn(spacing: 6, align: Align.Left).FillRest();

        var gemsButton = RoundButton(Icons.Gem).OnClick(widget, static w => w.OnClickCollectionsButton());
        var calendarButton = RoundButton(Icons.Calendar).OnClick(widget, static w => w.OnClickCalendarButton());
        var playButton = QuietButton("Play").Named("PlayDaily").Term("Lobby/Play").Height(106)
            .OnClick(widget, static w => w.OnClickPlayButton());
        var done = BuildSmallDone(out widget.nextChallenge);
        var buttons = Row(gemsButton, calendarButton, playButton, done).AsRow(spacing: 18);

        widget.challengeAvailableState = new() { { Bool.False, done }, { Bool.True, playButton } };
        widget.gemsState = new()
        {
            { Bool.False, gem, invitation },
            { Bool.True, progress, days, gemsButton, calendarButton },
        };

        var content = Row(gem, texts, buttons).AsRow(spacing: 36).Grow().GrowHeight();
        return card.With(content, progress);
    }

    /// <summary>
    /// Creates the version of <see cref="BuildDone"/> for the card, which only shows the time until the next challenge.
    /// </summary>
    static SceneObject BuildSmallDone(out TimerView nextChallenge)
    {
        var check = Art(Icons.Check).Tinted(Leaf).Size(44, 44);
        var text = Text("Next one in").Term("Daily/Next");
        var timer = TimerView.Build().Get(out nextChallenge);
        return Column(Row(check, text).AsRow(spacing: 6), timer).AsColumn(spacing: 0, align: Align.Right);
    }

    /// <summary>Creates the row that replaces the play button once today's challenge is won.</summary>
    public static SceneObject BuildDone(out TimerView nextChallenge)
    {
        var check = Art(Icons.Check).Tinted(Leaf).Size(72, 72);
        var title = Title("Won today!", Medium).Term("Daily/Done");
        var text = Text("Next one in").Term("Daily/Next");
        var timer = TimerView.Build().Get(out nextChallenge);

        var texts = Column(title, Row(text, timer).AsRow(spacing: 12)).AsColumn(spacing: 0, align: Align.Left);
        return Row(check, texts).Named("Done");
    }
}
