namespace Zorvane.Scripts.Managers.Economy.Inventory;

/// <summary>What somebody owns: at most one item of each class.</summary>
public interface IInventory<TItem>
{
    void AddItem(TItem item);
    /// <summary>The caller looks first whether there is enough.</summary>
    void UseItem(TItem item);
    TItem? GetItem(Type itemClass);
    /// <summary>The most that can be owned of these kinds. They are not saved: the owner sets them at each start.</summary>
    IInventory<TItem> SetItemsLimits(IReadOnlyDictionary<RewardType, long> limits);
}

public static class InventoryExtension
{
    public static long GetItemAmount(this IInventory<IReward> inventory, Type itemClass) => inventory.GetItem(itemClass)?.Amount ?? 0;

    public static TItemToFind? GetItemByType<TItemToFind, TInventoryItem>(this IInventory<TInventoryItem> inventory)
        where TItemToFind : class, TInventoryItem => inventory.GetItem(typeof(TItemToFind)) as TItemToFind;

    public static TItem? GetSameItem<TItem>(this IInventory<TItem> inventory, TItem item) where TItem : notnull =>
        inventory.GetItem(item.GetType());
}
