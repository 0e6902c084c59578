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
        var itemCount = Math.Min(count, collectiblePlaces.Count);
        for (var i = 0; i < itemCount; i++)
        {
            var place = collectiblePlaces[i];
            var item = template.Instantiate(place.Object);
            items.Add(item);
            if (animated) AnimateCollectible(place, item.Rectangle, seconds: 1f / itemCount, i);
        }
        return items;
    }

    /// <summary>Makes a slot drop into place and fade in while its item shakes.</summary>
    static void AnimateCollectible(Rectangle place, Rectangle item, float seconds, int index)
    {
        var delay = seconds / 2 * index;
        var end = place.AnchoredPosition;
        var start = new Vector3(end.X, end.Y + DropHeight, 0);
        var group = place.Object.Get<CanvasGroup>() ?? place.Object.Add<CanvasGroup>();

        Tweens.MoveAnchored(place, end, seconds).From(start).Delay(delay);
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
