using System.Numerics;

namespace Zorvane.Game.Tests;

/// <summary>
/// Base class for UI tests: an empty canvas, 1080 units wide and shown at half size, and helpers that simulate input.
/// </summary>
public abstract class PageTest : GameTest
{
    protected readonly SceneObject Canvas;

    protected PageTest()
    {
        SceneObject.Create("Camera").Add<Camera>();

        Canvas = SceneObject.Create("Canvas");
        Canvas.Add<Canvas>();
        Canvas.Add<CanvasScaler>();
        Canvas.Add<Raycaster>();
    }

    protected static Vector2 Middle { get; } = new(270, 480);

    protected void Move(Vector2 pixel)
    {
        InputFeed.Move(pixel);
        Host.Run(0.2);
    }

    protected void Press(Vector2 pixel)
    {
        InputFeed.Move(pixel);
        InputFeed.Press();
        Host.Run(0.2);
    }

    protected void Release()
    {
        InputFeed.Release();
        Host.Run(0.2);
    }

    protected void Click(Vector2 pixel)
    {
        Press(pixel);
        Release();
    }
}
