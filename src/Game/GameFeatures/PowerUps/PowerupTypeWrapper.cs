namespace Zorvane.Scripts.Game;

/// <summary>A power-up with its identifiers in the config, in rewards, in the UI and in the inventory.</summary>
public sealed record PowerupTypeWrapper(string Key, RewardType RewardType, PowerUpType UiType, Type InventoryType)
{
    public static IReadOnlyList<PowerupTypeWrapper> All { get; } =
    [
        new("single_tile", RewardType.Tile, PowerUpType.SingleTile, typeof(PowerupDataSingleTile)),
        new("row_clear", RewardType.Arrow, PowerUpType.Arrow, typeof(PowerupDataArrow)),
        new("column_clear", RewardType.Cannon, PowerUpType.Cannon, typeof(PowerupDataCannon)),
    ];

    /// <summary>Returns the power-up with this key, or null if this version of the game does not support it.</summary>
    public static PowerupTypeWrapper? Find(string key) => All.FirstOrDefault(powerup => powerup.Key == key);

    public override string ToString() => Key;
}
