namespace Zorvane.Scripts.Game;

/// <summary>One power-up by each of its names: in the configuration, in the inventory and on the board.</summary>
public sealed record PowerupTypeWrapper(string Key, RewardType RewardType, PowerUpType UiType, Type InventoryType)
{
    public static IReadOnlyList<PowerupTypeWrapper> All { get; } =
    [
        new("single_tile", RewardType.Tile, PowerUpType.SingleTile, typeof(PowerupDataSingleTile)),
        new("row_clear", RewardType.Arrow, PowerUpType.Arrow, typeof(PowerupDataArrow)),
        new("column_clear", RewardType.Cannon, PowerUpType.Cannon, typeof(PowerupDataCannon)),
    ];

    /// <summary>None for a key that this version does not know.</summary>
    public static PowerupTypeWrapper? Find(string key) => All.FirstOrDefault(powerup => powerup.Key == key);

    public override string ToString() => Key;
}
