using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Managers.Economy.Rewards;

/// <summary>What a reward consists of: coins, tokens for rotating figures, or one of three power-ups.</summary>
public enum RewardType { Coins, Rotate, Tile, Cannon, Arrow, Unknown }

/// <summary>How large a reward is compared with others of its type.</summary>
public enum RewardAmountType { Small, Medium, Big }

/// <summary>An amount of something that the player can own.</summary>
[JsonConverter(typeof(RewardConverter))]
public interface IReward
{
    RewardType RewardType { get; }
    long Amount { get; set; }
}

/// <summary>Deserializes a reward as the class for its type. Rewards of an unknown type become null.</summary>
sealed class RewardConverter : SubtypeConverter<IReward>
{
    protected override Type? Choose(JObject json)
    {
        var name = (string?)json[nameof(IReward.RewardType)];
        if (!Enum.TryParse<RewardType>(name, out var type)) return null;

        return SimpleRewardCreator.Factories.GetValueOrDefault(type)?.RewardClass;
    }
}
