/*
 * Demonstrates labels that follow saved data rather than being written to directly. In Badges,
 * Player.Finish changes the saved user and score data, and the displayers on the labels pick up
 * the result. In Balance, the buttons credit or debit the Seeds currency, and SeedsDisplayer plays
 * a clip that shows the change first and updates the balance partway through.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Labels that display scores, balances and dates.</summary>
static class WidgetBadges
{
    [Demo("widget/badges", Script = """
        wait 0.1; picture; click Finish; wait 0.1; picture counting; wait 0.5; picture counted
        """)]
    static SceneObject Badges()
    {
        var bestScore = Title("").Counting()
            .Add(out MaxScoreCurrencyNotificationDisplayer displayer)
            .Get(out displayer.valueLabel);

        var page = Page("Badges").Add(out Player player).With(Column(
            Named("Games played", Title("").Add(out CountOfGamesNotificationDisplayer _)),
            Named("Best score ever", bestScore),
            Named("Best score today", Title("").Add(out UserStatsScoreNotificationDisplayer today)),
            Named("This month", Title("").Add(out DateTimeLocalizedViewer month)),
            MainButton("Finish a game").Named("Finish").OnClick(player, static p => p.Finish()))
            .AsColumn(spacing: 60));

        today.scoreType = ScoreInfo.ScoreType.Today;
        month.patternTerm = "Common/Patterns/Month";
        return page;
    }

    /// <summary>
    /// From the default of 12, two Finds and one Sow give 12 + 5 + 5 - 3 = 19.
    /// </summary>
    sealed class Seeds : AbstractPrefsCurrency<Seeds>
    {
        public override int DefaultBalance => 12;
        protected override string PrefsKey => "GallerySeeds";
    }

    /// <summary>First shows the total of recent changes beside the balance, then updates the balance.</summary>
    sealed class SeedsDisplayer : AbstractCurrencyDisplayer<Seeds>
    {
        public void Find() => Seeds.Instance.CreditBalance(5);
        public void Sow() => Seeds.Instance.DebitBalance(3);
    }

    [Demo("widget/balance", Script = """
        wait 0.1; picture; click Find; wait 0.2; click Find; wait 0.3; picture found; wait 1; picture counted
        click Sow; wait 0.4; picture sown
        """)]
    static SceneObject Balance()
    {
        const string change = "Change";

        var balance = Pill(Icons.Plants, "").Add(out SeedsDisplayer seeds).Add(out seeds.motion);
        // Looks up the label while the pill holds just its own content. Once the change box has
        // joined, there is a second TextLabel below it.
        seeds.valueText = seeds.GetInChildren<TextLabel>();
        // Leaves the balance text to the clip, whose call to ShowValue at 0.7 is what updates it.
        // That is the moment the change starts to fade, so the new balance appears as the change
        // leaves.
        seeds.changeValueByAnimationEvent = true;
        seeds.changeClip = new Clip(change, 1)
            .Alpha(change, new(0, 0), new(0.15f, 1), new(0.7f, 1), new(1, 0))
            .Scale(change, new(0, 0.6f), new(0.2f, 1))
            .Call<SeedsDisplayer>(0.7f, static s => s.ShowValue());

        var changeText = Title("", Medium).Tinted(Leaf).Get(out TextLabel changeLabel).Pin(Align.Left);
        seeds.changeTexts = [changeLabel];

        // The clip addresses this box by its name, so both use the same constant. The zero alpha
        // set next hides it until the clip first plays.
        var changeHolder = Box(change).Floating().Size(0, 0).Pin(Align.Right, -18).Add(out CanvasGroup group);
        group.Alpha = 0;

        var findButton = MainButton("Find 5").Named("Find").OnClick(seeds, static s => s.Find());
        var sowButton = QuietButton("Sow 3").Named("Sow").OnClick(seeds, static s => s.Sow());
        return Page("Balance").With(
            Column(balance.With(changeHolder.With(changeText)), Row(findButton, sowButton)).AsColumn(spacing: 90));
    }

    /// <summary>
    /// The widths add up to 900 in every row, which keeps names and values aligned. The
    /// one-argument Named called on the buttons is a different method; it sets the name that the
    /// scripts click.
    /// </summary>
    static SceneObject Named(string name, SceneObject value) => Row(Text(name).Width(420), value.Width(480));

    sealed class Player : Component
    {
        public void Finish()
        {
            SavesManager.UserInfo.ChangeValue(static user =>
            {
                user.CountOfGames++;
                // Adds to the best score instead of comparing, so each press raises it and the
                // label has something to count. The score of the day is checked against the same
                // 12,345 every time.
                user.MaxScore += 12_345;
            });
            SavesManager.StatsInfo.ChangeValue(static scores => scores.CheckScoreAndSave(12_345));
        }
    }
}
