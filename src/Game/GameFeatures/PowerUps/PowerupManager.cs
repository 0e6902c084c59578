namespace Zorvane.Scripts.Game;

public interface IPowerupManager
{
    /// <summary>The terms of the game that is played; they stay the same until the next one.</summary>
    PowerupsConfig Config { get; }
    /// <summary>Takes over the terms that came meanwhile.</summary>
    void BeginGame();
    PurchaseControllerData GetPurchaseControllerData(RewardType powerupType, int amountOfPurchases);
}

/// <summary>Knows the terms for power-ups, and gives every player the first ones.</summary>
public sealed class PowerupManager(
    IEconomyInitializeHelper economyInitializeHelper, EconomyManager economy, IRemoteConfig remoteConfig, GameServer gameServer)
    : IPowerupManager, IInitializable
{
    PowerupsConfig latest = new();

    public PowerupsConfig Config { get; private set; } = new();

    public void Initialize()
    {
        ReadConfig();
        BeginGame();
        gameServer.RegisterInitCallHandler(_ => OnGameServerInitCallCompleted());
    }

    public void BeginGame() => Config = latest;

    public PurchaseControllerData GetPurchaseControllerData(RewardType powerupType, int amountOfPurchases) =>
        new(Config.PurchaseType(), Config.AdType(), Config.GetCoinsCost(powerupType, amountOfPurchases));

    void ReadConfig() => latest = remoteConfig.GetObject<PowerupsConfig>("power_up_config") ?? new();

    void OnGameServerInitCallCompleted()
    {
        ReadConfig();
        if (latest.PurchaseType() == PurchaseType.Coins) economyInitializeHelper.ActivateEconomy();
        foreach (var powerup in PowerupTypeWrapper.All) AwardFreeAmount(powerup);
    }

    /// <summary>Gives the first charges for free. A player who has ever had the power-up gets none, even if all are used up.</summary>
    void AwardFreeAmount(PowerupTypeWrapper powerup)
    {
        var amount = latest.GetPowerup(powerup.Key).InitialAmount;
        if (amount <= 0 || economy.HasRewardData(powerup.InventoryType)) return;
        economy.StoreReward(SimpleRewardCreator.GetFactoryForType(powerup.RewardType).CreateReward(amount), purchaseSource: "in_game");
    }
}
