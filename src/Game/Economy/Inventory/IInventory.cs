namespace Zorvane.Scripts.Managers.Economy.Inventory;

/// <summary>What somebody owns: at most one item of each class.</summary>
public interface IInventory<TItem>
{
    void AddItem(TItem item);
    /// <summary>The caller looks first whether there is enough.</summary>
    void UseItem(TItem item);
    TItem? GetItem(Type itemClass);
}

public static class InventoryExtension
{
    public static long GetItemAmount(this IInventory<IReward> inventory, Type itemClass) => inventory.GetItem(itemClass)?.Amount ?? 0;
}
