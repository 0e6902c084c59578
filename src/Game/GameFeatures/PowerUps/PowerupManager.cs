namespace Zorvane.Scripts.Game;

public interface IPowerupManager
{
    /// <summary>The config of the current game. Only changes when <see cref="ApplyLatestConfig"/> is called.</summary>
    PowerupsConfig Config { get; }
    /// <summary>Switches to the most recently received config.</summary>
    void ApplyLatestConfig();
    PurchaseControllerData GetPurchaseControllerData(RewardType powerupType, int amountOfPurchases);
}

/// <summary>Provides the power-up config and grants the initial amounts.</summary>
public sealed class PowerupManager(
    IEconomyInitializeHelper economyInitializeHelper,
    EconomyManager economy,
    IRemoteConfig remoteConfig,
    GameServer gameServer) : IPowerupManager, IInitializable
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

    /// <summary>Grants the free initial amount, unless the player has ever owned the power-up.</summary>
    void AwardFreeAmount(PowerupTypeWrapper powerup)
    {
        var amount = latest.GetPowerupConfig(powerup.Key).InitialAmount;
        if (amount <= 0 || economy.HasRewardData(powerup.InventoryType)) return;

        var reward = SimpleRewardCreator.GetFactoryForType(powerup.RewardType).CreateReward(amount);
        economy.StoreReward(reward, purchaseSource: "in_game");
    }
}
