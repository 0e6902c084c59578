using Newtonsoft.Json;
using RewardPlace = Zorvane.Scripts.Managers.Economy.EconomyManager.RewardPlace;

namespace Zorvane.Scripts.Managers.Economy;

/// <summary>When the coins of a game are earned.</summary>
public enum AwardMoment { OnAdWatched, OnGameEnd }

/// <summary>What finished games have earned, until the next game of their mode hands it over.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class GameRewardControllerData
{
    /// <summary>What the last game of a mode pays for.</summary>
    [JsonProperty("pendingGameModeRewards")]
    public Dictionary<GameLogic.GameMode, RewardPlace> PendingGameModeRewards { get; private set; } = [];
    /// <summary>The grants made of it that are still to be collected.</summary>
    [JsonProperty("preparedGameModeRewards")]
    public Dictionary<GameLogic.GameMode, uint> PreparedGameModeRewards { get; private set; } = [];
}

/// <summary>Keeps the coins that a game earns for the next game of its mode, where the player sees them fly into the wallet.</summary>
public sealed class GameRewardsController
{
    const string FileName = "GameRewardControllerData";

    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;

    SimpleStorageSavedValue<GameRewardControllerData> saved = new(FileName, new());

    /// <summary>Reads what the games before have left.</summary>
    public void Initialize() => saved = new(FileName, new());

    public static AwardMoment GetCoinsRewardMoment() =>
        Economy.Config.CoinsRewardMoment == "interstitial" ? AwardMoment.OnAdWatched : AwardMoment.OnGameEnd;

    /// <summary>Notes what a game has earned, if the moment is the one that counts. The first such game of a mode stays.</summary>
    public void AddPendingGameModeReward(GameLogic.GameMode mode, GameFinalResult result, AwardMoment moment)
    {
        if (GetRewardPlaceByGameData(mode, result) is not { } place
            || moment != GetCoinsRewardMoment() || !Economy.RewardPlaceConfigured(place)) return;
        if (!saved.Value!.PendingGameModeRewards.TryAdd(mode, place))
            ZorvaneLogger.Log(
                $"Can't add reward to pending list. Reason: game mode already has pending reward, rewardPlace: {place}, game mode: {mode}",
                ZorvaneLogger.Context.Economy);
        Save();
        ZorvaneLogger.Log($"Add reward to pending list, rewardPlace: {place}, game mode: {mode}", ZorvaneLogger.Context.Economy);
    }

    /// <summary>The game goes on, so its end pays later.</summary>
    public void RemovePendingGameModeReward(GameLogic.GameMode mode)
    {
        if (saved.Value!.PendingGameModeRewards.Remove(mode)) Save();
    }

    /// <summary>The rewards that the mode has for the player; until they are collected they are the same each time.</summary>
    public IReadOnlyList<IReward> PreparePendingGameModeReward(GameLogic.GameMode mode)
    {
        var data = saved.Value!;
        if (data.PreparedGameModeRewards.TryGetValue(mode, out var prepared) && Economy.HasReward(prepared))
            return Economy.GetRewardInfo(prepared);
        if (!data.PendingGameModeRewards.Remove(mode, out var place)) return [];
        var id = Economy.PrepareReward(place, DateTime.MaxValue);
        if (id is { } made) data.PreparedGameModeRewards[mode] = made;
        Save();
        return id is null ? [] : Economy.GetRewardInfo(id.Value);
    }

    public void CollectGameModeReward(GameLogic.GameMode mode)
    {
        if (!saved.Value!.PreparedGameModeRewards.Remove(mode, out var id)) return;
        // The coins of a game that was left at once may still be on their way when the next one brings them again.
        if (Economy.HasReward(id)) Economy.CollectAllReward(id);
        Save();
        ZorvaneLogger.Log($"Pending game mode reward collected, pendingRewardId: {id}, game mode: {mode}", ZorvaneLogger.Context.Economy);
    }

    public void Save() => saved.Save();

    /// <summary>What the end of a game pays for; null when that is nothing.</summary>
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
        _ => throw new NotImplementedException($"Games of the mode {mode} earn nothing that is defined"),
    };
}
