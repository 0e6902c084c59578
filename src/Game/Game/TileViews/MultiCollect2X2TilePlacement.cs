using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>One of the item layouts of a 2x2 tile.</summary>
public sealed class MultiCollect2X2TilePlacement : Component
{
    const float DropHeight = 100;
    const float ShakeStrength = 10;
    const float ShakeSeconds = 0.5f;
    const float MoveSeconds = 0.3f;

    public List<Rectangle> collectiblePlaces = [];

    /// <summary>
    /// Creates an item in each slot, up to the given number. Animated items drop in one after another.
    /// </summary>
    public List<FlyItem> CreateCollectibles(FlyItem template, int count, bool animated)
    {
        List<FlyItem> items = [];
        var n = Math.Min(count, collectiblePlaces.Count);
        for (var i = 0; i < n; i++)
        {
            items.Add(template.Instantiate(collectiblePlaces[i].Object));
            if (animated) AnimateCollectible(collectiblePlaces[i], items[i].Rectangle, 1f / n, i);
        }
        return items;
    }

    /// <summary>Makes a slot drop into place and fade in while its item shakes.</summary>
    static void AnimateCollectible(Rectangle place, Rectangle item, float seconds, int index)
    {
        var delay = seconds / 2 * index;
        var finalPosition = place.AnchoredPosition;
        var group = place.Object.Get<CanvasGroup>() ?? place.Object.Add<CanvasGroup>();
        Tweens.MoveAnchored(place, finalPosition, seconds).From(new Vector3(finalPosition.X, finalPosition.Y + DropHeight, 0)).Delay(delay);
        Tweens.Fade(group, 1, seconds / 2).From(0).Delay(delay);
        Tweens.ShakeAnchored(item, seconds / 2, new(ShakeStrength)).Delay(delay);
    }

    /// <summary>Takes over existing items, as many as fit. Each item shakes briefly, then moves to its slot.</summary>
    public void AdoptCollectibles(List<FlyItem> flyItems)
    {
        var first = Math.Max(0, flyItems.Count - collectiblePlaces.Count);
        for (var i = first; i < flyItems.Count; i++)
        {
            var item = flyItems[i].Rectangle;
            var place = collectiblePlaces[i - first];
            Tweens.Kill(item);
            item.Object.SetParent(place.Object, keepWorld: true);
            Tweens.ShakeAnchored(item, ShakeSeconds, new(ShakeStrength))
                .OnComplete(() => Tweens.MoveWorld(item, place.WorldPosition, MoveSeconds).Ease(Ease.OutCubic));
        }
    }
}
