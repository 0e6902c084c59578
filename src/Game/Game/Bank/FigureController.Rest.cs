using System.Numerics;

namespace Zorvane.Scripts.Game;

// Where the figure rests in its slot, and how large it is there.
public sealed partial class FigureController
{
    const float ReturnSeconds = 0.1f;
    const float NormalScale = 0.5f;
    const float CrowdedScale = 0.4f;
    const int LargeFigureSize = 5;
    /// <summary>How much a figure is enlarged while the pointer is over it.</summary>
    const float HoverScale = 1.08f;
    /// <summary>How far a figure is raised while the pointer is over it.</summary>
    const float HoverLift = 8;
    const float HoverSeconds = 0.1f;

    /// <summary>
    /// Rectangles that the slot should not overlap. While it overlaps one of them, large figures are displayed smaller.
    /// </summary>
    public List<Rectangle> DontOverlapWithRects = [];
    public float singleTilePowerUpSize = 1.1f;
    /// <summary>
    /// The area that receives presses: the whole slot, or only the figure itself while it lies on the board.
    /// </summary>
    public Rectangle touchArea = null!;

    /// <summary>The figure's position in its slot while the pointer is not over it.</summary>
    Vector2 slotPosition;
    /// <summary>Scales the figure down if the screen has less height for the slots.</summary>
    float sizeMultiplier = 1;
    bool overlapsWithOtherObjects;
    bool isHovered;

    Vector2 RestPosition => isHovered ? slotPosition + new Vector2(0, HoverLift) : slotPosition;

    float RestScale
    {
        get
        {
            var scale = CalculateFigureScale(sizeMultiplier);
            return isHovered ? scale * HoverScale : scale;
        }
    }

    /// <summary>Whether the figure lies still in its slot. False while it moves or lies on the board.</summary>
    bool IsAtRest => !IsDragging && Rectangle.AnchoredPosition == RestPosition;

    /// <summary>Puts the figure back into its slot without animation.</summary>
    public void ResetPosition()
    {
        isHovered = false;
        Rest();
    }

    /// <summary>Animates the figure back into its slot.</summary>
    public void ReturnFigureToFigureBank()
    {
        isHovered = false;
        MoveToRest(ReturnSeconds);

        DisableHighlight();
        UpdateShadow(TileShadowState.Down);
    }

    /// <summary>
    /// Shows the figure as lying on the board, where it can still be picked up. Used in shape-fill games.
    /// </summary>
    public void SetOnGridState()
    {
        UpdateShadow(TileShadowState.PlaceInGrid);

        var size = FigureItem!.GetSizeByCurrentRotation();
        touchArea.AnchorMin = new(0.5f);
        touchArea.AnchorMax = new(0.5f);
        touchArea.SizeDelta = new Vector2(size.X, size.Y) * Tiles[0].Rectangle.SizeDelta;
    }

    /// <summary>
    /// Sets the size multiplier and resizes the figure. A figure outside its slot is only resized when it returns.
    /// </summary>
    public void SetFigureSize(float multiplier)
    {
        AdjustSafeAreaMultiplier(multiplier);
        if (IsAtRest) Rest();
    }

    /// <summary>
    /// Sets the size multiplier without resizing the figure. It applies when the figure next returns to its slot.
    /// </summary>
    public void AdjustSafeAreaMultiplier(float multiplier) => sizeMultiplier = multiplier;

    /// <summary>Returns the scale of the figure in its slot.</summary>
    public float CalculateFigureScale(float multiplier)
    {
        if (IsSingleTilePowerUp) return multiplier * singleTilePowerUpSize;

        var size = FigureItem?.GetSizeByCurrentRotation() ?? default;
        var isLarge = Math.Max(size.X, size.Y) >= LargeFigureSize;
        return multiplier * (isLarge && overlapsWithOtherObjects ? CrowdedScale : NormalScale);
    }

    /// <summary>
    /// Checks for overlaps in every frame, because the other rectangles can appear or move at any time.
    /// </summary>
    protected override void OnLateFrame()
    {
        var overlapsNow = OverlapsOthers();
        if (overlapsNow == overlapsWithOtherObjects) return;

        overlapsWithOtherObjects = overlapsNow;
        if (IsAtRest) Rest();
    }

    /// <summary>
    /// Raises and enlarges the figure slightly while the pointer is over it, and lowers it again afterwards.
    /// </summary>
    void SetHovered(bool on)
    {
        if (isHovered == on || IsDragging) return;

        isHovered = on;
        MoveToRest(HoverSeconds);
    }

    /// <summary>
    /// Animates the figure to its place in the slot. Sets its size again at the end, because the multiplier may have
    /// changed on the way.
    /// </summary>
    void MoveToRest(float seconds)
    {
        StopMoving();
        Tweens.MoveAnchored(Rectangle, RestPosition, seconds);
        Tweens.Scale(Rectangle, RestScale, seconds).OnUpdate(_ => FitTouchAreaToSlot()).OnComplete(Rest);
    }

    void Rest()
    {
        Rectangle.AnchoredPosition = RestPosition;
        Rectangle.LocalScale = new(RestScale);
        FitTouchAreaToSlot();
    }

    /// <summary>Makes the touch area cover the whole slot, whatever the scale of the figure.</summary>
    void FitTouchAreaToSlot()
    {
        var margin = (1 / Rectangle.LocalScale.X - 1) / 2;
        touchArea.AnchorMin = new(-margin);
        touchArea.AnchorMax = new(1 + margin);
        touchArea.SizeDelta = Vector2.Zero;
    }

    bool OverlapsOthers()
    {
        if (DontOverlapWithRects.Count == 0) return false;

        var own = GetSlotArea();
        foreach (var other in DontOverlapWithRects)
        {
            if (other.Object.ActiveInHierarchy && other.WorldArea().Overlaps(own)) return true;
        }
        return false;
    }

    /// <summary>
    /// Returns the slot's area in world space, regardless of the current scale of the figure and its container.
    /// </summary>
    Area GetSlotArea()
    {
        var container = Rectangle.Parent!;
        var parent = container.Parent!;
        var position = container.LocalPosition;
        var area = container.Local;

        var lowerLeft = parent.ToWorld(position + new Vector3(area.X, area.Y, 0));
        var upperRight = parent.ToWorld(position + new Vector3(area.X + area.Width, area.Y + area.Height, 0));
        return new(lowerLeft.X, lowerLeft.Y, upperRight.X - lowerLeft.X, upperRight.Y - lowerLeft.Y);
    }
}
