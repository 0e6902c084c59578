using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Numbers and dates that follow what is kept elsewhere.</summary>
static class WidgetBadges
{
    [Demo("widget/badges", Script = "wait 0.1; picture; click Finish; wait 0.1; picture counting; wait 0.5; picture counted")]
    static SceneObject Badges()
    {
        var page = Page("Badges").Add(out Player player).With(Column(
            Named("Games played", Title("").Add(out CountOfGamesNotificationDisplayer _)),
            Named("Best score ever", Title("").Counting().Add(out MaxScoreCurrencyNotificationDisplayer ever).Get(out ever.valueLabel)),
            Named("Best score today", Title("").Add(out UserStatsScoreNotificationDisplayer today)),
            Named("This month", Title("").Add(out DateTimeLocalizedViewer month)),
            MainButton("Finish a game").Named("Finish").OnClick(player, static p => p.Finish())).AsColumn(spacing: 60));
        today.scoreType = ScoreInfo.ScoreType.Today;
        month.patternTerm = "Common/Patterns/Month";
        return page;
    }

    static SceneObject Named(string name, SceneObject value) => Row(Text(name).Width(420), value.Width(480));

    sealed class Player : Component
    {
        public void Finish()
        {
            SavesManager.UserInfo.ChangeValue(static user =>
            {
                user.CountOfGames++;
                user.MaxScore += 12_345;
            });
            SavesManager.StatsInfo.ChangeValue(static scores => scores.CheckScoreAndSave(12_345));
        }
    }
}
