using Zorvane.Engine;
using Zorvane.Scripts.Game;
using static Zorvane.Scripts.Look;

public sealed partial class HighScoreCounter
{
    static readonly (ScoreInfo.ScoreType Period, string Words)[] lines =
    [
        (ScoreInfo.ScoreType.Today, "Best today"), (ScoreInfo.ScoreType.ThisWeek, "Best this week"), (ScoreInfo.ScoreType.ThisMonth, "Best this month"),
        (ScoreInfo.ScoreType.ThisYear, "Best this year"), (ScoreInfo.ScoreType.AllTime, "Best"),
    ];

    public static SceneObject Build()
    {
        var strip = Box("Bests").Size(700, 48).Add(out HighScoreCounter counter).Add(out RectMask _).With(
            Box("Lines").Size(700, 48 * lines.Length).Pin(Align.Top).AsColumn(spacing: 0).Get(out counter.content));
        foreach (var (period, words) in lines)
        {
            counter.content.Object.With(Row(
                Text(words).Tinted(QuietInk).Term($"Game/Best/{period}"),
                Text("0").Tinted(QuietInk).Get(out TextLabel score)).Height(counter.lineHeight));
            counter.scoreLabelsSorted.Add(score);
        }
        return strip;
    }
}
