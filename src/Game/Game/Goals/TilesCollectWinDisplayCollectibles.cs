using System.Runtime.CompilerServices;

namespace Zorvane.Scripts.Managers.ProgressEvents.TilesCollect;

/// <summary>Keeps the items in two rows balanced: both rows have the same number, or the lower one has one more.</summary>
public sealed class TilesCollectWinDisplayCollectibles : Component
{
    public SceneObject topContainer = null!, bottomContainer = null!;

    /// <summary>Identifies the set of items in the rows, regardless of their order.</summary>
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
            bottomContainer.GetFirstActiveChild()!.SetParent(topContainer);
        lastSortedHash = hash;
    }

    static int HashOf(SceneObject container)
    {
        var hash = 0;
        foreach (var child in container.Children)
            if (child.Alive()) hash ^= RuntimeHelpers.GetHashCode(child);
        return hash;
    }
}
