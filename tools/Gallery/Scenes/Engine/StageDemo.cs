/*
 * Puts a box of 120 by 120 in each corner of a root that fills its parent, and one in the middle.
 */
using System.Numerics;

namespace Zorvane.Gallery.Scenes;

static class StageDemo
{
    [Demo("stage/corners")]
    static SceneObject Corners()
    {
        var root = new SceneObject("Corners");
        root.Rectangle.AnchorMin = Vector2.Zero;
        root.Rectangle.AnchorMax = Vector2.One;
        root.Rectangle.SizeDelta = Vector2.Zero;
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(0, 0), new(0, 1), new(1, 1), new(1, 0), new(0.5f, 0.5f)])
        {
            var box = new SceneObject("Box", root);
            // Anchors and pivot are the same point, so a box touches its corner from the inside:
            // at (1, 1) its own top right corner lies on that of the root.
            box.Rectangle.AnchorMin = box.Rectangle.AnchorMax = box.Rectangle.Pivot = corner;
            box.Rectangle.SizeDelta = new(120, 120);
            box.Add<Image>().Color = new(0.27f, 0.75f, 0.65f);
        }
        return root;
    }
}
