/*
 * Builds the strip of records in code: a masked window over a column of lines, one per period,
 * wired to the fields that the scrolling half of the class reads. Build must finish before
 * Initialize, which fills the lines with records.
 */
using static Zorvane.Scripts.Game.ScoreInfo.ScoreType;
using static Zorvane.Scripts.Look;
using Standing = Zorvane.Scripts.Game.ScoreCounterScoreView.Standing;

public sealed partial class HighScoreCounter
{
    const float Width = 560;
    const float LineHeight = 64;

    /// <summary>
    /// Initialize pairs these lines with the sorted scores by position, so both must keep the same
    /// order.
    /// </summary>
    static readonly (ScoreInfo.ScoreType Period, string Words)[] lines =
    [
        (Today, "Best today"),
        (ThisWeek, "Best this week"),
        (ThisMonth, "Best this month"),
        (ThisYear, "Best this year"),
        (AllTime, "Best"),
    ];

    public static SceneObject Build()
    {
        var strip = Box("Bests")
            .Size(Width, LineHeight)
            .Add(out HighScoreCounter counter)
            .Add(out BestScoreFlyTarget flyTarget);
        counter.flyTarget = flyTarget;

        // Pinned to the bottom, the column shows today's line at scroll position 0. Each further
        // line is 64 + 12 = 76 lower, so index 4 is at -304.
        var column = Box("Lines")
            .Width(Width)
            .AsColumn(spacing: 12)
            .Pin(Align.Bottom)
            .Get(out counter.verticalLayoutGroup);
        foreach (var (period, words) in lines)
        {
            var line = BuildLine(period, words);
            line.Object.SetParent(column);
            line.Object.MoveFirst();   // longer periods stand above shorter ones
            // The list runs from today to all time, opposite to the order of the children.
            counter.scoreLabelsSorted.Add(line);
        }

        var window = Box("Window").Fill().Add(out RectMask _).With(column);
        var view = Tray("View").Fill().With(window);
        // Needs the child named "View" in place, and adds the particle system that the next line
        // looks up.
        strip.With(view).AddGoalAnimations(out _, out counter.gameViewAnimatorHelper);
        counter.particleSystemBurst = strip.GetInChildren<ParticleSystem>();
        return strip;
    }

    /// <summary>Builds the line with the record of a period.</summary>
    static ScoreCounterScoreView BuildLine(ScoreInfo.ScoreType period, string words)
    {
        var crown = Art(Icons.Crown).Tinted(Gold).Size(40, 40);
        var name = Text(words).Tinted(QuietInk).Term($"Game/Best/{period}");
        var score = Title("0", Medium);
        var line = Row(crown, name, score)
            .AsRow(spacing: 12)
            .Size(Width, LineHeight)
            .Add(out ScoreCounterScoreView view);
        view.scoreText = score.Get<TextLabel>()!;

        // Other periods keep a null standing, which UpdateDisplayedValue skips.
        if (period == AllTime)
        {
            var first = Title("Set your first record", Normal).Term("Game/Best/First").Fitted().Hidden();
            var beaten = Title("New record!", Normal).Tinted(Coral).Term("Game/Beaten/AllTime").Fitted().Hidden();
            line.With(first, beaten);
            // Below the record, the name and number show; otherwise one of the two messages,
            // hidden at first, replaces them.
            view.standing = new()
            {
                { Standing.Below, name, score },
                { Standing.First, first },
                { Standing.Above, beaten },
            };
        }
        return view;
    }
}
