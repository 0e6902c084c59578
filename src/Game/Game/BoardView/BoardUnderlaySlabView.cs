using System.Numerics;

namespace Zorvane.Scripts.Game.BoardModule.Views;

/// <summary>The ground under one cell. Its pivot is its lower left corner.</summary>
public sealed class BoardUnderlaySlabView : Component
{
    public void Initialize(Vector2 position, Vector2 size)
    {
        Rectangle.AnchorMin = Rectangle.AnchorMax = Vector2.Zero;
        (Rectangle.AnchoredPosition, Rectangle.SizeDelta) = (position, size);
    }
}
