using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Finds the object under the pointer.</summary>
static class HitTest
{
    /// <summary>Returns the topmost object that can be hit at a pixel, or null if there is none.</summary>
    public static SceneObject? At(Vector2 pixel)
    {
        var drawn = Canvas.DrawingOrder;
        for (var i = drawn.Count - 1; i >= 0; i--)
        {
            var graphic = drawn[i];
            if (!graphic.TakesHits || !graphic.IsActiveAndEnabled) continue;
            if (graphic.IsHit(pixel) && IsReachable(graphic.Object)) return graphic.Object;
        }
        return null;
    }

    static bool IsReachable(SceneObject o)
    {
        for (var at = o; at is not null; at = at.Parent)
        {
            foreach (var component in at.ComponentSpan)
            {
                if (component is Raycaster { Enabled: false, IsDestroyed: false }) return false;
            }
        }
        return CanvasGroup.At(o).TakesHits;
    }
}
