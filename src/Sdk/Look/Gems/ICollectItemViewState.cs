namespace Zorvane.BundleObject;

/// <summary>Displays a collectible item. While it is hidden, its place remains empty.</summary>
public interface ICollectItemViewState
{
    void SetItemVisibility(bool visible);
}
