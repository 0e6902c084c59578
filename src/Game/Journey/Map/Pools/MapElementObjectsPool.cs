/*
 * Extends the pool's handling of a map element when it is handed out and when it is taken back.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>A pool of map elements with the same template.</summary>
public sealed class MapElementObjectsPool(MapElementController template, SceneObject parent)
    : ComponentObjectsPool<MapElementController>(template, parent)
{
    protected override void ActivateItem(MapElementController item)
    {
        base.ActivateItem(item);
        item.Object.MoveFirst();
    }

    protected override void DeactivateItem(MapElementController item)
    {
        // This only empties the node's list; it does not return the awards to their own pools.
        item.NodeElement?.PlacedAwards.Clear();
        item.ReleaseImage();
        base.DeactivateItem(item);
    }
}
