using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Managers.Economy.Rewards;

public enum RewardType { Coins, Rotate, Tile, Cannon, Arrow, Unknown }

/// <summary>How much a reward is for its kind.</summary>
public enum RewardAmountType { Small, Medium, Big }

/// <summary>So much of something that the player can own.</summary>
[JsonConverter(typeof(RewardConverter))]
public interface IReward
{
    RewardType RewardType { get; }
    long Amount { get; set; }
}

/// <summary>Reads a saved reward as the class of its kind; one of an unknown kind as none.</summary>
sealed class RewardConverter : SubtypeConverter<IReward>
{
    protected override Type? Choose(JObject json) => (string?)json[nameof(IReward.RewardType)] switch
    {
        nameof(RewardType.Coins) => typeof(CoinsData),
        nameof(RewardType.Rotate) => typeof(RotatePowerUpData),
        nameof(RewardType.Tile) => typeof(PowerupDataSingleTile),
        nameof(RewardType.Cannon) => typeof(PowerupDataCannon),
        nameof(RewardType.Arrow) => typeof(PowerupDataArrow),
        _ => null,
    };
}
