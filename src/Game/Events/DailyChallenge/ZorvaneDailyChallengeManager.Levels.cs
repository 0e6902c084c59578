namespace Zorvane.Scripts.Managers;

// Provides each day's level, either from the server or generated from the date.
public sealed partial class ZorvaneDailyChallengeManager
{
    const string DcEventsKey = "dc_events";

    readonly LevelBanksConfigLoader configDcEventsLoader = new(DcEventsKey);

    public void Initialize() => SDK.GameServer.RegisterInitCallHandler(async response =>
    {
        if (response.ConfigUrl(DcEventsKey) is { Length: > 0 } url) await configDcEventsLoader.FetchData(url);
    });

    public DailyChallenge GetTodayChallenge() =>
        GetChallenge(DailyChallengesProgressHolder.GetIdByDate(TodayDate), TodayDate);

    public DailyChallenge GetChallenge(int id, DateTime date) => new(date, id, GetGameInfo(id, date));

    public GameInfo GetGameInfo(int id, DateTime date)
    {
        var serverInfo = DebugOptions.ForceOldDcLogic ? null : GetConfigGameInfo(id, date);
        var info = serverInfo ?? GenerateGameInfo(id, date);
        return info.AddGameEndResultCommands(new DailyChallengeWinProcessor(id));
    }

    /// <summary>Starts loading the server's levels on another thread.</summary>
    public void PreloadLevels() => configDcEventsLoader.Preload();

    /// <summary>Returns the server's level for a day, or null if there is none.</summary>
    public GameInfo? GetConfigGameInfo(int id, DateTime date)
    {
        var months = configDcEventsLoader.LoadCachedData()?.Events;
        var month = months?.FirstOrDefault(month => month.StartTime <= date && date <= month.EndTime);
        if (month?.Levels is not { } levels) return null;
        if (levels.ElementAtOrDefault(date.Day - 1) is not { Config: NewGameLogicProvider rules } level) return null;

        rules.Initialize(GetLevelId(id), GameLogic.GameMode.DailyChallenge, level.LevelConfigId);
        return new(rules, rules.GetModeVariant(), bestLevelDataProvider: null)
        {
            LevelInfo = new(month.Id, month.LevelBankId, level),
        };
    }

    /// <summary>Generates a level with the month's gem tiles, using the day's ID as the seed.</summary>
    public GameInfo GenerateGameInfo(int id, DateTime date)
    {
        var rules = new DailyChallengeGameLogicProvider(id, date.Month);
        rules.Initialize(GetLevelId(id), GameLogic.GameMode.DailyChallenge);
        return new(rules, rules.GetModeVariant(), bestLevelDataProvider: null);
    }

    static string GetLevelId(int id) => $"daily_challenge_{id}";
}
