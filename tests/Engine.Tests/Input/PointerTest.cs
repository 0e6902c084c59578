using System.Numerics;

namespace Zorvane.Engine.Tests;

/// <summary>A test with a canvas of 1080 × 1920 units in a picture half as large, and a hand on the pointer.</summary>
public abstract class PointerTest : HostTest
{
    protected readonly SceneObject Paper;

    protected PointerTest()
    {
        Paper = AddCanvas();
        Paper.Add<Raycaster>();
    }

    /// <summary>A box that takes hits, with its lower left corner at this pixel.</summary>
    protected static SceneObject Box(SceneObject parent, float x, float y, float width = 100, float height = 100, string name = "box")
    {
        var box = new SceneObject(name, parent);
        var rectangle = box.Rectangle;
        rectangle.AnchorMin = rectangle.AnchorMax = rectangle.Pivot = Vector2.Zero;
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
