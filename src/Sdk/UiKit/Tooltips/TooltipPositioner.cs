using System.Collections;
using System.Numerics;

/// <summary>Puts a bubble over the thing that it explains, as far as the screen has room for it.</summary>
public partial class TooltipPositioner : Component
{
    public Rectangle? target;
    /// <summary>Is moved as a whole.</summary>
    public Rectangle? bodyContainer;
    /// <summary>Has to stay on the screen.</summary>
    public Rectangle? body;
    /// <summary>Points at the target, also when the body had to give way.</summary>
    public Rectangle? tail;
    /// <summary>Shown instead of the tail when the bubble stays where the template has it.</summary>
    public Rectangle? sideTail;
    public bool isAdjustable = true;

    Rectangle BoundsArea => Canvas.Of(this)!.Root.Rectangle;

    protected override void OnEnabled()
    {
        if (tail is not null) tail.Object.SetActive(isAdjustable);
        if (sideTail is not null) sideTail.Object.SetActive(!isAdjustable);
        if (isAdjustable && target is not null) Run(Position());
    }

    /// <summary>In canvas units from the middle of the screen.</summary>
    public void SetPixelPosition(float x, float y) => bodyContainer!.WorldPosition = new Vector3(x, y, 0) * BoundsArea.LocalScale.Y;

    /// <summary>At once, so that the bubble never shows in the wrong place, and again when the layout of a new screen is done.</summary>
    IEnumerator Position()
    {
        UIHelpers.RebuildLayout(bodyContainer!);
        PointAtTarget();
        yield return null;
        PointAtTarget();
    }

    void PointAtTarget()
    {
        if (!target!.Object.Alive()) return;
        var x = target.WorldMiddle.X;
        bodyContainer!.WorldPosition = bodyContainer.WorldPosition with { X = x };
        UIHelpers.ClampTransformXToBounds(bodyContainer, BoundsArea, body!, bodyContainer, bodyContainer.AnchoredPosition);
        if (tail is not null) tail.WorldPosition = tail.WorldPosition with { X = x };
    }
}
