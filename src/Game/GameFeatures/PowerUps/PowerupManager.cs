namespace Zorvane.Scripts.Game;

public interface IPowerupManager
{
    /// <summary>The config for the current game. It stays the same until the next one begins.</summary>
    PowerupsConfig Config { get; }
    /// <summary>Applies the latest config that was received.</summary>
    void ApplyLatestConfig();
    PurchaseControllerData GetPurchaseControllerData(RewardType powerupType, int amountOfPurchases);
}

/// <summary>Provides the config of the power-ups, and gives every player the initial amounts.</summary>
public sealed class PowerupManager(
    IEconomyInitializeHelper economyInitializeHelper, EconomyManager economy, IRemoteConfig remoteConfig, GameServer gameServer)
    : IPowerupManager, IInitializable
{
    PowerupsConfig latest = new();

    public PowerupsConfig Config { get; private set; } = new();

    public void Initialize()
    {
        ReadConfig();
        ApplyLatestConfig();
        gameServer.RegisterInitCallHandler(_ => OnGameServerInitCallCompleted());
    }

    public void ApplyLatestConfig() => Config = latest;

    public PurchaseControllerData GetPurchaseControllerData(RewardType powerupType, int amountOfPurchases) =>
        new(Config.PurchaseType(), Config.AdType(), Config.GetCoinsCost(powerupType, amountOfPurchases));

    void ReadConfig() => latest = remoteConfig.GetObject<PowerupsConfig>("power_up_config") ?? new();

    void OnGameServerInitCallCompleted()
    {
        ReadConfig();
        if (latest.PurchaseType() == PurchaseType.Coins) economyInitializeHelper.ActivateEconomy();
        foreach (var powerup in PowerupTypeWrapper.All) AwardFreeAmount(powerup);
    }

    /// <summary>Gives the player the initial amount for free, unless they have ever had the power-up before.</summary>
    void AwardFreeAmount(PowerupTypeWrapper powerup)
    {
        var amount = latest.GetPowerupConfig(powerup.Key).InitialAmount;
        if (amount <= 0 || economy.HasRewardData(powerup.InventoryType)) return;
        economy.StoreReward(SimpleRewardCreator.GetFactoryForType(powerup.RewardType).CreateReward(amount), purchaseSource: "in_game");
    }
}
