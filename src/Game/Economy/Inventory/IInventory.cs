namespace Zorvane.Scripts.Managers.Economy.Inventory;

/// <summary>An inventory that holds at most one item of each class.</summary>
public interface IInventory<TItem>
{
    void AddItem(TItem item);
    /// <summary>Deducts an amount. The caller must make sure that there is enough.</summary>
    void UseItem(TItem item);
    TItem? GetItem(Type itemClass);
    /// <summary>
    /// Sets the maximum amounts of some reward types. They are not saved, so the owner has to set them at every launch.
    /// </summary>
    IInventory<TItem> SetItemsLimits(IReadOnlyDictionary<RewardType, long> limits);
}

public static class InventoryExtension
{
    public static long GetItemAmount(this IInventory<IReward> inventory, Type itemClass) =>
        inventory.GetItem(itemClass)?.Amount ?? 0;

    public static TItemToFind? GetItemByType<TItemToFind, TInventoryItem>(this IInventory<TInventoryItem> inventory)
        where TItemToFind : class, TInventoryItem => inventory.GetItem(typeof(TItemToFind)) as TItemToFind;

    public static TItem? GetSameItem<TItem>(this IInventory<TItem> inventory, TItem item) where TItem : notnull =>
        inventory.GetItem(item.GetType());
}
