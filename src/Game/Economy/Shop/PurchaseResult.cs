namespace Zorvane.Scripts.Managers;

/// <param name="RewardId">
/// The ID of the pending reward that contains the purchased items, or null if there is none.
/// </param>
public readonly record struct PurchaseResult(uint? RewardId)
{
    public static PurchaseResult FailedPurchase => new();

    public bool Success => RewardId is not null;
}
