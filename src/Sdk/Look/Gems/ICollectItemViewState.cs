namespace Zorvane.BundleObject;

/// <summary>Shows what is collected, or leaves its place empty until it comes.</summary>
public interface ICollectItemViewState
{
    void SetItemVisibility(bool visible);
}
