using static Zorvane.Scripts.Game.ScoreInfo.ScoreType;
using static Zorvane.Scripts.Look;
using Standing = Zorvane.Scripts.Game.ScoreCounterScoreView.Standing;

public sealed partial class HighScoreCounter
{
    const float Width = 560, LineHeight = 64;

    static readonly (ScoreInfo.ScoreType Period, string Words)[] lines =
    [
        (Today, "Best today"), (ThisWeek, "Best this week"), (ThisMonth, "Best this month"),
        (ThisYear, "Best this year"), (AllTime, "Best"),
    ];

    public static SceneObject Build()
    {
        var strip = Box("Bests").Size(Width, LineHeight).Add(out HighScoreCounter counter).Add(out BestScoreFlyTarget target);
        counter.flyTarget = target;
        Tray("View").Fill().SetParent(strip);
        var column = Box("Lines").Width(Width).AsColumn(spacing: 12).Pin(Align.Bottom).Get(out counter.verticalLayoutGroup);
        strip.Children[0].With(Box("Window").Fill().Add(out RectMask _).With(column));
        foreach (var (period, words) in lines)
        {
            var line = Row(
                Art(Icons.Crown).Tinted(Gold).Size(40, 40),
                Text(words).Tinted(QuietInk).Term($"Game/Best/{period}").Get(out SceneObject name),
                Title("0", Medium).Get(out SceneObject score))
                .AsRow(spacing: 12).Size(Width, LineHeight).Add(out ScoreCounterScoreView view);
            view.scoreText = score.Get<TextLabel>()!;
            if (period == AllTime)
            {
                line.With(
                    Title("Set your first record", Normal).Term("Game/Best/First").Hidden().Get(out SceneObject first),
                    Title("New record!", Normal).Tinted(Coral).Term("Game/Beaten/AllTime").Hidden().Get(out SceneObject beaten));
                view.standing = new() { { Standing.Below, name, score }, { Standing.First, first }, { Standing.Above, beaten } };
            }
            line.SetParent(column);
            line.MoveFirst();
            counter.scoreLabelsSorted.Add(view);
        }
        strip.AddGoalAnimations(out _, out counter.gameViewAnimatorHelper);
        counter.particleSystemBurst = strip.GetInChildren<ParticleSystem>();
        return strip;
    }
}
