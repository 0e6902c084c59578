/*
 * Tests what buttons report and how their faces move when a press takes an unusual course. Each
 * test shows one button on a bare canvas through Show, then drives the pointer with Press, Move
 * and Release, which run the host for a moment so that the input takes effect.
 */
using Corvantis.UI;
using Zorvane.Engine;
using Zorvane.Scripts;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests;

public sealed class ControlTests : GameTest
{
    readonly SceneObject canvas;

    public ControlTests()
    {
        SceneObject.Create("Camera").Add<Camera>();
        canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();
        canvas.Add<Raycaster>();
    }

    /// <summary>
    /// Returns the first component of this type on the canvas, so a test should show just one such
    /// control.
    /// </summary>
    T Show<T>(SceneObject control) where T : Component
    {
        var shown = canvas.With(control).GetInChildren<T>()!;
        Host.Run(0.2);
        return shown;
    }

    void Press(bool onControl = true)
    {
        Move(onControl);
        InputFeed.Press();
        Host.Run(0.2);
    }

    void Move(bool onControl)
    {
        // The first point has to lie on the shown control and the second, near the corner, beside
        // it. A control placed elsewhere would not be hit.
        InputFeed.Move(onControl ? new(270, 480) : new(5, 5));
        Host.Run(0.2);
    }

    void Release()
    {
        InputFeed.Release();
        Host.Run(0.2);
    }

    [Fact]
    public void A_button_tells_each_step_of_a_press()
    {
        var button = Show<CorvantisButton>(MainButton("Play"));
        List<string> calls = [];
        button.onPointerDown += () => calls.Add("down");
        button.onPointerUp += () => calls.Add("up");
        button.onFingerMoveOutWhilePressed += movedOut => calls.Add(movedOut ? "out" : "back");
        button.onSetInteractable += on => calls.Add(on ? "on" : "off");
        button.Clicked.Add(() => calls.Add("click"));
        Press();
        Move(onControl: false);
        Move(onControl: true);
        Release();
        button.Interactable = false;
        button.Interactable = true;
        // The pointer is back on the button when it is released, so a click follows the up.
        Assert.Equal(["down", "out", "back", "up", "click", "off", "on"], calls);
    }

    [Fact]
    public void A_pressed_button_that_is_switched_off_comes_back_at_rest()
    {
        var button = Show<CorvantisButton>(MainButton("Play"));
        var face = button.Get<GlazedFace>()!.Face!.Rectangle;
        // Two frames catch the face on its way down. Press would run much longer. The upper limit
        // of -0.1 proves that it has begun to sink.
        InputFeed.Move(new(270, 480));
        InputFeed.Press();
        Host.Frames(2);
        Assert.InRange(face.AnchoredPosition.Y, -Glaze.Lip, -0.1f);
        // The pointer is never released, so the button has to forget the press by itself when it
        // is switched off.
        button.Object.SetActive(false);
        Host.Frame();
        button.Object.SetActive(true);
        Host.Run(0.3);
        Assert.Equal(0, face.AnchoredPosition.Y);
    }

    [Fact]
    public void A_button_that_its_own_click_disables_comes_up_and_is_greyed()
    {
        var button = Show<CorvantisButton>(MainButton("Play"));
        var skin = button.Get<GlazedFace>()!;
        // Disables the button while its face is still down, so greying and rising have to happen
        // together.
        button.Clicked.Add(() => button.Interactable = false);
        Press();
        Release();
        Host.Run(0.3);
        Assert.True(skin.IsGreyed);
        Assert.Equal(0, skin.Face!.Rectangle.AnchoredPosition.Y);
    }
}
