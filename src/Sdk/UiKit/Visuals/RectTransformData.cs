using System.Numerics;

namespace Zorvane.Scripts.Helpers.UIState;

/// <summary>The position, size, rotation and scale of a rectangle, which can be stored and applied to another one.</summary>
public sealed class RectTransformData
{
    public Vector3 localPosition;
    public Vector2 anchoredPosition, sizeDelta, anchorMin, anchorMax, pivot;
    public Vector3 scale = Vector3.One;
    public Quaternion rotation = Quaternion.Identity;

    public static RectTransformData Of(Rectangle rect)
    {
        var data = new RectTransformData();
        data.PullFromTransform(rect);
        return data;
    }

    public void PushToTransform(Rectangle rect)
    {
        rect.LocalPosition = localPosition;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (anchorMin, anchorMax, pivot);
        // Replaces the anchored position that was calculated from the local position and the previous anchors.
        (rect.AnchoredPosition, rect.SizeDelta) = (anchoredPosition, sizeDelta);
        (rect.LocalRotation, rect.LocalScale) = (rotation, scale);
    }

    public void PullFromTransform(Rectangle rect)
    {
        localPosition = rect.LocalPosition;
        (anchorMin, anchorMax, pivot) = (rect.AnchorMin, rect.AnchorMax, rect.Pivot);
        (anchoredPosition, sizeDelta) = (rect.AnchoredPosition, rect.SizeDelta);
        (rotation, scale) = (rect.LocalRotation, rect.LocalScale);
    }
}
