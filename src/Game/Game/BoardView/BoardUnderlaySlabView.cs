using System.Numerics;

namespace Zorvane.Scripts.Game.BoardModule.Views;

/// <summary>The background of a single cell. Its pivot is the lower left corner.</summary>
public sealed class BoardUnderlaySlabView : Component
{
    public void Initialize(Vector2 position, Vector2 size)
    {
        Rectangle.AnchorMin = Vector2.Zero;
        Rectangle.AnchorMax = Vector2.Zero;
        Rectangle.AnchoredPosition = position;
        Rectangle.SizeDelta = size;
    }
}
