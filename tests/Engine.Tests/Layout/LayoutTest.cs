namespace Zorvane.Engine.Tests;

/// <summary>Base class for layout tests: a canvas of 1080 × 1920 units, and helpers that place boxes on it.</summary>
public abstract class LayoutTest : HostTest
{
    protected readonly Rectangle Canvas;

    protected LayoutTest() => Canvas = AddCanvas().Rectangle;

    protected static Rectangle Box(Rectangle parent, float width, float height, string name = "box")
    {
        var box = new SceneObject(name).Rectangle;
        box.SizeDelta = new(width, height);
        box.Object.SetParent(parent.Object);
        return box;
    }

    protected static T AddBox<T>(Rectangle parent, float width, float height) where T : Component, new() =>
        Box(parent, width, height, typeof(T).Name).Object.Add<T>();

    /// <summary>Returns the child's area, measured from the upper left corner of its parent.</summary>
    protected static Area AreaOf(Rectangle child)
    {
        var parent = child.Parent!.Local;
        var own = child.Local;
        var at = child.LocalPosition;

        var left = at.X + own.X - parent.X;
        var top = parent.Y + parent.Height - (at.Y + own.Y + own.Height);
        return new(MathF.Round(left, 2), MathF.Round(top, 2), MathF.Round(own.Width, 2), MathF.Round(own.Height, 2));
    }

    /// <summary>
    /// Simulates wrapping text: its preferred width is its length, its preferred height depends on its actual width.
    /// </summary>
    protected sealed class Words : Component, ILayoutSize
    {
        const float LineHeight = 50;

        float length;

        public float Length
        {
            get => length;
            set
            {
                length = value;
                Layout.Invalidate(Object);
            }
        }

        public float Min(Axis axis) => -1;

        public float Preferred(Axis axis) =>
            axis == Axis.Horizontal ? Length : MathF.Ceiling(Length / Rectangle.Size.X) * LineHeight;

        public float Flexible(Axis axis) => -1;
    }
}
