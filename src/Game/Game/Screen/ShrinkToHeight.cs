namespace Zorvane.Scripts.Game;

/// <summary>Shrinks its object, which fills the screen, where the window is too low for what lies in it.</summary>
public sealed class ShrinkToHeight : Component
{
    public float neededHeight;

    protected override void OnRectangleChanged() => Rectangle.LocalScale = new(Math.Min(1, Rectangle.Size.Y / neededHeight));
}
