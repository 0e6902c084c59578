namespace Zorvane.BundleObject;

/// <summary>The view of a collectible item, which can be hidden.</summary>
public interface ICollectItemViewState
{
    void SetItemVisibility(bool visible);
}
