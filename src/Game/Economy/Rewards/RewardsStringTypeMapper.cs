namespace Zorvane.Scripts.Managers.Economy.Rewards;

/// <summary>Maps the reward types to their names in levels and server responses.</summary>
public static class RewardsStringTypeMapper
{
    static readonly (string Name, RewardType Type)[] names =
    [
        ("coins", RewardType.Coins),
        ("rotate_tokens", RewardType.Rotate),
        ("single_tile", RewardType.Tile),
        ("column_clear", RewardType.Cannon),
        ("row_clear", RewardType.Arrow),
    ];

    public static RewardType GetRewardTypeValue(string? name)
    {
        foreach (var (known, type) in names)
        {
            if (known == name) return type;
        }
        return RewardType.Unknown;
    }

    /// <summary>Returns the name of a reward type, or an empty string if the type is unknown.</summary>
    public static string GetRewardStringValue(RewardType type) =>
        names.FirstOrDefault(known => known.Type == type).Name ?? "";

    public static bool IsValidRewardName(string? name) => GetRewardTypeValue(name) != RewardType.Unknown;
}
