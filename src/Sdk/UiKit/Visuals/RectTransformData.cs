using System.Numerics;

namespace Zorvane.Scripts.Helpers.UIState;

/// <summary>
/// The position, size, rotation and scale of a rectangle, which can be stored and applied to another one.
/// </summary>
public sealed class RectTransformData
{
    public Vector3 localPosition;
    public Vector2 anchoredPosition;
    public Vector2 sizeDelta;
    public Vector2 anchorMin;
    public Vector2 anchorMax;
    public Vector2 pivot;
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
        rect.AnchorMin = anchorMin;
        rect.AnchorMax = anchorMax;
        rect.Pivot = pivot;
        // Replaces the anchored position that was calculated from the local position and the previous anchors.
        rect.AnchoredPosition = anchoredPosition;
        rect.SizeDelta = sizeDelta;
        rect.LocalRotation = rotation;
        rect.LocalScale = scale;
    }

    public void PullFromTransform(Rectangle rect)
    {
        localPosition = rect.LocalPosition;
        anchorMin = rect.AnchorMin;
        anchorMax = rect.AnchorMax;
        pivot = rect.Pivot;
        anchoredPosition = rect.AnchoredPosition;
        sizeDelta = rect.SizeDelta;
        rotation = rect.LocalRotation;
        scale = rect.LocalScale;
    }
}
