using System.Collections;
using System.Numerics;

/// <summary>
/// Aligns a tooltip horizontally with the element it explains, but does not let it leave the screen sideways.
/// </summary>
public partial class TooltipPositioner : Component
{
    public Rectangle? target;
    /// <summary>The object to move.</summary>
    public Rectangle? bodyContainer;
    /// <summary>The area that must fit between the left and right edges of the screen.</summary>
    public Rectangle? body;
    /// <summary>The tail, which points at the target even if the tooltip is shifted to fit on the screen.</summary>
    public Rectangle? tail;
    /// <summary>
    /// The tail at the side. It replaces <see cref="tail"/> if the tooltip keeps its position from the template.
    /// </summary>
    public Rectangle? sideTail;
    public bool isAdjustable = true;

    Rectangle BoundsArea => Canvas.Of(this)!.Root.Rectangle;

    protected override void OnEnabled()
    {
        if (tail is not null) tail.Object.SetActive(isAdjustable);
        if (sideTail is not null) sideTail.Object.SetActive(!isAdjustable);
        if (isAdjustable && target is not null) Run(Position());
    }

    /// <summary>Moves the tooltip to a position in canvas units, relative to the centre of the screen.</summary>
    public void SetPixelPosition(float x, float y) =>
        bodyContainer!.WorldPosition = new Vector3(x, y, 0) * BoundsArea.LocalScale.Y;

    /// <summary>Positions the tooltip immediately, and again after the next layout.</summary>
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

        var x = target.WorldCenter.X;
        bodyContainer!.WorldPosition = bodyContainer.WorldPosition with { X = x };
        UIHelpers.ClampTransformXToBounds(
            bodyContainer, BoundsArea, body!, startingPoint: bodyContainer, bodyContainer.AnchoredPosition);
        if (tail is not null) tail.WorldPosition = tail.WorldPosition with { X = x };
    }
}
