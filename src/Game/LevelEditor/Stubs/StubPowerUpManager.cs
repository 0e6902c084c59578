namespace Zorvane.Scripts.LevelEditor;

/// <summary>Levels are tried out without power-ups.</summary>
public sealed class StubPowerUpManager : IPowerupManager
{
    public PowerupsConfig Config { get; } = new();
    public void BeginGame() { }
    public PurchaseControllerData GetPurchaseControllerData(RewardType powerupType, int amountOfPurchases) => default;
}
