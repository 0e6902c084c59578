/*
 * Follows the items of a component pool from creation through release to reuse, including the
 * limit on how many it keeps.
 */
namespace Zorvane.Game.Tests;

public sealed class PoolTests : GameTest
{
    sealed class Node : Component;

    sealed class Nodes(SceneObject parent, Node template) : AbstractComponentPoolsManager<Node, int>(parent)
    {
        /// <summary>
        /// The key is ignored: all items share the pool of the one template.
        /// </summary>
        public override Node GetItem(int key) => GetPoolForItem(template).Get();
        public int InactiveCount => GetPoolForItem(template).CountInactive;
    }

    [Fact]
    public void A_pool_keeps_up_to_twenty_released_items()
    {
        var parent = SceneObject.Create("pool");
        var nodes = new Nodes(parent, new SceneObject("Node").Add<Node>());
        var items = Enumerable.Range(0, 25).Select(nodes.GetItem).ToList();

        items[0].Object.SetParent(null);   // released items return to their parent
        foreach (var item in items) nodes.ReleaseItem(item);
        // Of the 25 items, 5 exceed the limit. A frame passes before the children are counted, so
        // that these are gone.
        Host.Frame();
        Assert.Equal(20, nodes.InactiveCount);
        Assert.Equal(20, parent.Children.Count);
        Assert.Equal(0, parent.ActiveChildCount());

        // A second release throws, so an item cannot be handed out to two users.
        Assert.Throws<InvalidOperationException>(() => nodes.ReleaseItem(items[0]));
        Assert.True(nodes.GetItem(0).Object.ActiveSelf);
    }
}
