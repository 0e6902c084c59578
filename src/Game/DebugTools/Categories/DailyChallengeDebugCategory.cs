/*
 * Opens the debug calendar, starts random daily challenge levels and wins past days for their
 * gems. For a random level, one set of rules is created for the score mode, given a seed and
 * initialized, and then shared by the game info, the level info and the challenge of the intent.
 */
namespace Zorvane.Scripts.DebugTools;

public sealed class DailyChallengeDebugCategory(
    IZorvaneNavigation navigation, IDailyChallengeManager challenges, IBestLevelDataProvider bestLevels)
    : BaseDebugCategory(navigation)
{
    const int BankId = 1;
    const int MonthsOfYear = 12;

    public override string ScreenName => "Daily Challenge";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Action("DC Calendar", ShowDailyChallengeCalendar),
        DebugItem.Action(
            "DC Launch Random MultiCollect", () => GenerateRandomEventForType(GameLogic.ScoreMode.TilesCollect)),
        DebugItem.Action(
            "DC Launch Random TargetScore", () => GenerateRandomEventForType(GameLogic.ScoreMode.TargetScore)),
        DebugItem.Toggle("Force old DC logic", DebugOptions.ForceOldDcLogic),
        DebugItem.Action("DC Collect gems for the year", CollectAllGemsForTheYear),
    ];

    void ShowDailyChallengeCalendar() =>
        Navigation.Push<DebugDailyCalendarScreen, CalendarIntent>(new(isDebug: true), animated: true);

    /// <summary>Opens a randomly generated level that is not tied to any date.</summary>
    void GenerateRandomEventForType(GameLogic.ScoreMode mode)
    {
        var rules = AbstractGameLogicComponentsProvider.CreateDebugConfig(mode);
        // Next excludes its upper bound, so int.MaxValue is the one int that is not drawn. The
        // seed and figure set are assigned first, so they are in place when Initialize runs.
        rules.Seed = RandomExtensions.Random.Next(int.MinValue, int.MaxValue);
        rules.SetFigureSet(ZorvaneConfig.DailyChallengeFigureSet);
        rules.Initialize("DailyChallenge debug", GameLogic.GameMode.DailyChallenge);

        var info = new GameInfo(rules, mode, bestLevels)
        {
            LevelInfo = new(rules.LevelConfigId, BankId, new() { Config = rules }),
        };
        var intent = new GameIntent
        {
            Info = info,
            Challenge = new(default, 0, info),
            GemsConfig = ZorvaneDailyChallengeGemsHolder.GetGemsConfig(),
        };
        Navigation.PushNewGame(intent, placement: "", onAdWatched: null, skipOfflineBlockCheck: false);
    }

    void CollectAllGemsForTheYear()
    {
        // Covers the current month and the eleven before it, not a calendar year: in March, it
        // goes back to April of the previous year.
        for (var back = 0; back < MonthsOfYear; back++)
        {
            // The last target is taken as the number of days for all gems: with targets of 5, 10
            // and 20 it would be 20. An empty list would throw here.
            var daysForAllGems = challenges.MonthGemsTargets[^1];
            DebugDailyChallenge.WinDays(CalendarModel.Today.AddMonths(-back), daysForAllGems);
        }
        Close();
    }
}
