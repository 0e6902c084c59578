namespace Zorvane.Scripts.Game;

/// <summary>Knows the terms for power-ups.</summary>
public interface IPowerupManager
{
    /// <param name="amountOfPurchases">In this game: the price follows it.</param>
    PurchaseControllerData GetPurchaseControllerData(RewardType powerupType, int amountOfPurchases);
}
