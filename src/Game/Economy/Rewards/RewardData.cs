using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Zorvane.Scripts.Managers.Economy.Rewards;

/// <summary>
/// A serializable reward. Each reward type has its own class, because the inventory tells rewards apart by their class.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class RewardData(RewardType rewardType, long amount) : IReward
{
    [JsonProperty(Order = 0)]
    public long Amount { get; set; } = amount;

    [JsonProperty(Order = 1), JsonConverter(typeof(StringEnumConverter))]
    public RewardType RewardType => rewardType;
}

public sealed class CoinsData(long amount) : RewardData(RewardType.Coins, amount)
{
    public CoinsData() : this(0) { }
}

/// <summary>Tokens for rotating a figure.</summary>
public sealed class RotatePowerUpData(long amount) : RewardData(RewardType.Rotate, amount)
{
    public RotatePowerUpData() : this(0) { }
}

/// <summary>Power-ups that place a single tile on the board.</summary>
public sealed class PowerupDataSingleTile(long amount) : RewardData(RewardType.Tile, amount)
{
    public PowerupDataSingleTile() : this(0) { }
}

/// <summary>Power-ups that clear a column.</summary>
public sealed class PowerupDataCannon(long amount) : RewardData(RewardType.Cannon, amount)
{
    public PowerupDataCannon() : this(0) { }
}

/// <summary>Power-ups that clear a row.</summary>
public sealed class PowerupDataArrow(long amount) : RewardData(RewardType.Arrow, amount)
{
    public PowerupDataArrow() : this(0) { }
}
