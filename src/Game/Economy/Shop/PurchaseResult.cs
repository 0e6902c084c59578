namespace Zorvane.Scripts.Managers;

/// <param name="RewardId">The grant that holds what was bought; none when nothing was.</param>
public readonly record struct PurchaseResult(uint? RewardId)
{
    public static PurchaseResult FailedPurchase => new();

    public bool Success => RewardId is not null;
}
