/*
 * Answers with a default-constructed config and a default purchase result, and ignores requests to
 * apply a newer config.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>Disables power-ups in test games.</summary>
public sealed class StubPowerUpManager : IPowerupManager
{
    public PowerupsConfig Config { get; } = new();
    public void ApplyLatestConfig() { }
    public PurchaseControllerData GetPurchaseControllerData(RewardType powerupType, int amountOfPurchases) => default;
}
