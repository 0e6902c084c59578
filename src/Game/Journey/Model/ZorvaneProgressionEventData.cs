namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>The event that was chosen, and what is asked of it.</summary>
public sealed class ZorvaneProgressionEventData(ProgressionEvent eventData)
{
    public ProgressionEvent EventData => eventData;

    public List<int> GetLevelsIndexes() => eventData.Levels.ConvertAll(static level => level.Number);

    public Level<IGameLogicComponentsProvider>? GetLevelInfo(int levelNumber) =>
        eventData.Levels.Find(level => level.Number == levelNumber);

    /// <summary>The number that follows another one. After the last it is one more, or the last again if it must name a level.</summary>
    public int GetNextLevelNumber(int nextToLevelNumber, bool useClampCheck)
    {
        var numbers = GetLevelsIndexes();
        var next = numbers.IndexOf(nextToLevelNumber) + 1;
        return next < numbers.Count ? numbers[next]
            : useClampCheck ? numbers[^1]
            : numbers[^1] + 1;
    }

    /// <summary>How many levels are to be won until one gives a medallion, that one included.</summary>
    /// <param name="startIndex">The place in the list of the level to be played next.</param>
    public bool TryCalculateLevelsUntilNextAssetReward(int startIndex, out int levelsUntilNextReward)
    {
        var index = eventData.Levels.FindIndex(
            Math.Min(startIndex, eventData.Levels.Count), static level => level.Rewards.HasReward(LevelReward.Medallion));
        levelsUntilNextReward = index < 0 ? 0 : index - startIndex + 1;
        return index >= 0;
    }

    public int GetPlayersPlayingAmount(int level) => eventData.SocialValidationDataProvider?.GetPlayersPlayingAmount(level) ?? 0;
    public int GetPlayersRetryingAmount(int level) => eventData.SocialValidationDataProvider?.GetPlayersRetryingAmount(level) ?? 0;
    /// <summary>How likely the end of a game tells one of these numbers.</summary>
    public float GetSocialValidationStickerShowInfoRate() => eventData.SocialValidationDataProvider?.ShowInfoRate() ?? 0;
    public bool HasSocialValidationData() => eventData.SocialValidationDataProvider?.HasParsedData() ?? false;
}
