using System.Numerics;

namespace Zorvane.Engine.Tests;

/// <summary>
/// Base class for pointer tests: a canvas of 1080 × 1920 units shown at half size, and helpers that simulate input.
/// </summary>
public abstract class PointerTest : HostTest
{
    protected readonly SceneObject Root;

    protected PointerTest()
    {
        Root = AddCanvas();
        Root.Add<Raycaster>();
    }

    /// <summary>
    /// Creates a box that can be hit, measured in pixels of the initial window from the parent's lower left corner.
    /// </summary>
    protected static SceneObject Box(
        SceneObject parent, float x, float y, float width = 100, float height = 100, string name = "box")
    {
        var box = new SceneObject(name, parent);
        var rectangle = box.Rectangle;
        rectangle.AnchorMin = Vector2.Zero;
        rectangle.AnchorMax = Vector2.Zero;
        rectangle.Pivot = Vector2.Zero;
        rectangle.AnchoredPosition = new Vector2(x, y) * 2;
        rectangle.SizeDelta = new Vector2(width, height) * 2;
        box.Add<Image>();
        return box;
    }

    protected void Move(float x, float y)
    {
        InputFeed.Move(new(x, y));
        Host.Frame();
    }

    protected void Press(float x, float y)
    {
        InputFeed.Move(new(x, y));
        InputFeed.Press();
        Host.Frame();
    }

    protected void Release()
    {
        InputFeed.Release();
        Host.Frame();
    }

    protected void Click(float x, float y)
    {
        Press(x, y);
        Release();
    }

    protected void Key(Key key)
    {
        InputFeed.Key(key, true);
        Host.Frame();
        InputFeed.Key(key, false);
        Host.Frame();
    }
}
