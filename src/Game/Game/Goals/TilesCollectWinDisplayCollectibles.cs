using System.Runtime.CompilerServices;

namespace Zorvane.Scripts.Managers.ProgressEvents.TilesCollect;

/// <summary>Distributes items evenly over two rows. If the number is odd, the lower row has one more.</summary>
public sealed class TilesCollectWinDisplayCollectibles : Component
{
    public SceneObject topContainer = null!;
    public SceneObject bottomContainer = null!;

    /// <summary>A hash of the items in both rows, used to detect changes.</summary>
    int lastSortedHash;

    protected override void OnLateFrame() => RefreshContainers();

    public void RefreshContainers()
    {
        var hash = HashOf(topContainer) ^ HashOf(bottomContainer);
        if (hash == lastSortedHash) return;

        while (bottomContainer.ActiveChildCount() < topContainer.ActiveChildCount())
        {
            var moved = topContainer.GetLastActiveChild()!;
            moved.SetParent(bottomContainer);
            moved.MoveFirst();
        }
        while (bottomContainer.ActiveChildCount() > topContainer.ActiveChildCount() + 1)
        {
            bottomContainer.GetFirstActiveChild()!.SetParent(topContainer);
        }
        lastSortedHash = hash;
    }

    static int HashOf(SceneObject container)
    {
        var hash = 0;
        foreach (var child in container.Children)
        {
            if (child.Alive()) hash ^= RuntimeHelpers.GetHashCode(child);
        }
        return hash;
    }
}
