using Newtonsoft.Json;
using RewardPlace = Zorvane.Scripts.Managers.Economy.EconomyManager.RewardPlace;

namespace Zorvane.Scripts.Managers.Economy;

/// <summary>The moment at which a game earns its coins.</summary>
public enum AwardMoment { OnAdWatched, OnGameEnd }

/// <summary>The rewards for finished games, which the player receives in the next game of the same mode.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class GameRewardControllerData
{
    /// <summary>
    /// For each mode, the reward place of a finished game for which no pending reward has been created yet.
    /// </summary>
    [JsonProperty("pendingGameModeRewards")]
    public Dictionary<GameLogic.GameMode, RewardPlace> PendingGameModeRewards { get; private set; } = [];

    /// <summary>For each mode, the ID of the pending reward for the next game.</summary>
    [JsonProperty("preparedGameModeRewards")]
    public Dictionary<GameLogic.GameMode, uint> PreparedGameModeRewards { get; private set; } = [];
}

/// <summary>
/// Holds the coins earned in a game until the next game of the same mode, where they fly into the wallet.
/// </summary>
public sealed class GameRewardsController
{
    const string FileName = "GameRewardControllerData";

    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;

    SimpleStorageSavedValue<GameRewardControllerData> saved = new(FileName, new());

    /// <summary>Makes the next access read the saved rewards again.</summary>
    public void Initialize() => saved = new(FileName, new());

    public static AwardMoment GetCoinsRewardMoment() =>
        Economy.Config.CoinsRewardMoment == "interstitial" ? AwardMoment.OnAdWatched : AwardMoment.OnGameEnd;

    /// <summary>
    /// Records the reward for a finished game, provided that remote config awards coins at the given moment. If the
    /// mode already has a recorded reward, the new one is dropped.
    /// </summary>
    public void AddPendingGameModeReward(GameLogic.GameMode mode, GameFinalResult result, AwardMoment moment)
    {
        if (GetRewardPlaceByGameData(mode, result) is not { } place) return;
        if (moment != GetCoinsRewardMoment() || !Economy.RewardPlaceConfigured(place)) return;

        var isAdded = saved.Value!.PendingGameModeRewards.TryAdd(mode, place);
        if (!isAdded)
        {
            Log("Can't add reward to pending list. Reason: game mode already has pending reward, "
                + $"rewardPlace: {place}, game mode: {mode}");
        }
        Save();
        Log($"Add reward to pending list, rewardPlace: {place}, game mode: {mode}");
    }

    /// <summary>Removes the recorded reward. Called when the player continues the finished game.</summary>
    public void RemovePendingGameModeReward(GameLogic.GameMode mode)
    {
        if (saved.Value!.PendingGameModeRewards.Remove(mode)) Save();
    }

    /// <summary>
    /// Returns the rewards to hand out in the next game of this mode. They stay the same until they are collected.
    /// </summary>
    public IReadOnlyList<IReward> PreparePendingGameModeReward(GameLogic.GameMode mode)
    {
        var data = saved.Value!;
        if (data.PreparedGameModeRewards.TryGetValue(mode, out var prepared) && Economy.HasReward(prepared))
        {
            return Economy.GetRewardInfo(prepared);
        }
        if (!data.PendingGameModeRewards.Remove(mode, out var place)) return [];

        var id = Economy.PrepareReward(place, autoCollectTime: DateTime.MaxValue);
        if (id is not null) data.PreparedGameModeRewards[mode] = id.Value;
        Save();
        return id is null ? [] : Economy.GetRewardInfo(id.Value);
    }

    public void CollectGameModeReward(GameLogic.GameMode mode)
    {
        if (!saved.Value!.PreparedGameModeRewards.Remove(mode, out var id)) return;

        // The coins may already be collected. If the player leaves a game while its coins are flying, the next game
        // shows them again, but the first game still collects them.
        if (Economy.HasReward(id)) Economy.CollectAllReward(id);
        Save();
        Log($"Pending game mode reward collected, pendingRewardId: {id}, game mode: {mode}");
    }

    public void Save() => saved.Save();

    /// <summary>Returns the reward place for the outcome of a game, or null if there is none.</summary>
    static RewardPlace? GetRewardPlaceByGameData(GameLogic.GameMode mode, GameFinalResult result) => mode switch
    {
        GameLogic.GameMode.Classic => result.HighScoreType switch
        {
            ScoreInfo.ScoreType.Today => RewardPlace.ClassicDailyHighScore,
            ScoreInfo.ScoreType.ThisWeek => RewardPlace.ClassicWeeklyHighScore,
            ScoreInfo.ScoreType.ThisMonth => RewardPlace.ClassicMonthlyHighScore,
            ScoreInfo.ScoreType.ThisYear => RewardPlace.ClassicYearlyHighScore,
            ScoreInfo.ScoreType.AllTime => RewardPlace.ClassicAllTimeHighScore,
            _ => RewardPlace.ClassicNoHighScore,
        },
        GameLogic.GameMode.DailyChallenge => result.Success ? RewardPlace.DailyChallengeWin : null,
        GameLogic.GameMode.Journey => result.Success ? RewardPlace.JourneyWin : RewardPlace.JourneyLose,
        GameLogic.GameMode.Minigame => RewardPlace.MinigameWin,
        GameLogic.GameMode.BonusLevel => RewardPlace.BonusLevelWin,
        _ => throw new NotImplementedException($"No rewards are defined for game mode {mode}"),
    };

    static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.Economy);
}
