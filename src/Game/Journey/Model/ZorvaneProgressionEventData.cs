namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>A journey event, with methods to query its data.</summary>
public sealed class ZorvaneProgressionEventData(ProgressionEvent eventData)
{
    public ProgressionEvent EventData => eventData;

    SocialValidationDataProvider? OtherPlayers => eventData.SocialValidationDataProvider;

    public List<int> GetLevelsIndexes() => eventData.Levels.ConvertAll(static level => level.Number);

    public Level<IGameLogicComponentsProvider>? GetLevelInfo(int levelNumber) =>
        eventData.Levels.Find(level => level.Number == levelNumber);

    /// <summary>
    /// Returns the number of the level after the given one. If the given level is the last, returns its number plus
    /// one, or its number unchanged if <paramref name="useClampCheck"/> is true.
    /// </summary>
    public int GetNextLevelNumber(int nextToLevelNumber, bool useClampCheck)
    {
        var numbers = GetLevelsIndexes();
        var next = numbers.IndexOf(nextToLevelNumber) + 1;
        if (next < numbers.Count) return numbers[next];

        var last = numbers[^1];
        return useClampCheck ? last : last + 1;
    }

    /// <summary>
    /// Gets the number of levels to win for the next medallion. Returns false if there are no medallions left.
    /// </summary>
    /// <param name="startIndex">The list index of the next level to play.</param>
    public bool TryCalculateLevelsUntilNextAssetReward(int startIndex, out int levelsUntilNextReward)
    {
        var levels = eventData.Levels;
        var start = Math.Min(startIndex, levels.Count);
        var index = levels.FindIndex(start, static level => level.Rewards.HasReward(LevelReward.Medallion));
        var isFound = index >= 0;
        levelsUntilNextReward = isFound ? index - startIndex + 1 : 0;
        return isFound;
    }

    public int GetPlayersPlayingAmount(int level) => OtherPlayers?.GetPlayersPlayingAmount(level) ?? 0;
    public int GetPlayersRetryingAmount(int level) => OtherPlayers?.GetPlayersRetryingAmount(level) ?? 0;
    /// <summary>Returns the probability that the number of other players is shown at the end of a level.</summary>
    public float GetSocialValidationStickerShowInfoRate() => OtherPlayers?.ShowInfoRate() ?? 0;
    public bool HasSocialValidationData() => OtherPlayers?.HasParsedData() ?? false;
}
