/*
 * Checks buttons and switches with simulated pointer input. A test puts a control on the canvas,
 * where it lies under the middle of the screen, and records its events in a list. It then presses,
 * moves and releases the pointer at the middle or in an empty corner. Effects that take time, such
 * as the face of a button moving back or a sound ending, are checked after the host has run for a
 * while.
 */
using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests;

public sealed class ControlTests : PageTest
{
    /// <summary>A place on the screen without any control.</summary>
    static readonly Vector2 corner = new(5, 5);

    CorvantisButton ShowButton()
    {
        var button = Canvas.With(MainButton("Play")).GetInChildren<CorvantisButton>()!;
        Host.Run(0.2);
        return button;
    }

    [Fact]
    public void A_button_raises_an_event_for_each_step_of_a_press()
    {
        var button = ShowButton();
        List<string> events = [];
        button.onPointerDown += () => events.Add("down");
        button.onPointerUp += () => events.Add("up");
        button.onFingerMoveOutWhilePressed += movedOut => events.Add(movedOut ? "moved out" : "moved back");
        button.Clicked.Add(() => events.Add("click"));

        Press(Middle);
        Move(corner);
        Move(Middle);
        Release();
        // The release comes before the click, and leaving the button does not cancel the click as
        // long as the pointer is back when released.
        Assert.Equal(["down", "moved out", "moved back", "up", "click"], events);
    }

    [Fact]
    public void A_button_ignores_the_right_mouse_button()
    {
        var button = ShowButton();
        List<string> events = [];
        button.onPointerDown += () => events.Add("down");
        button.onPointerUp += () => events.Add("up");
        button.Clicked.Add(() => events.Add("click"));

        Move(Middle);
        // Fed in directly, because this press needs another button than the usual one. Both steps
        // are handled in the frame below.
        InputFeed.Press(PointerButton.Right);
        InputFeed.Release(PointerButton.Right);
        Host.Frame();
        Assert.Empty(events);
    }

    [Fact]
    public void A_button_raises_an_event_when_it_is_disabled_or_enabled()
    {
        var button = ShowButton();
        List<bool> changes = [];
        button.onSetInteractable += changes.Add;

        button.Interactable = false;
        button.Interactable = true;
        Assert.Equal([false, true], changes);
    }

    [Fact]
    public void A_button_deactivated_while_pressed_is_no_longer_pressed_when_reactivated()
    {
        var button = ShowButton();
        var face = button.Get<ButtonFace>()!.Face!.Rectangle;

        InputFeed.Move(Middle);
        InputFeed.Press();
        Host.Frames(2);
        // The face sinks when pressed, by at most the height of the lip. The upper bound of -0.1
        // proves that it has moved at all.
        Assert.InRange(face.AnchoredPosition.Y, -ButtonStyle.Lip, -0.1f);

        // Deactivated without a release: the pointer is still down when the button returns, yet
        // the face must go back to exactly 0.
        button.Object.SetActive(false);
        Host.Frame();
        button.Object.SetActive(true);
        Host.Run(0.3);
        Assert.Equal(0, face.AnchoredPosition.Y);
    }

    [Fact]
    public void A_switch_plays_its_sound_only_if_it_is_enabled_and_the_pointer_is_released_over_it()
    {
        // A sound being played shows up as an AudioSource below this object, so counting sources
        // tells whether the switch made one.
        var sounds = SceneObject.Create("Sound").Add<SoundManager>();
        Canvas.With(Switch().Get(out Toggle toggle));
        Host.Frame();

        Press(Middle);
        Move(corner);
        Release();
        // Released in the corner, the press does not count, so there is no sound.
        Assert.Empty(sounds.GetAllInChildren<AudioSource>());

        Click(Middle);
        Assert.Single(sounds.GetAllInChildren<AudioSource>());

        toggle.Interactable = false;
        // Gives the sound of the previous click time to end. Its source may still exist, which is
        // why IsPlaying is checked below and not the number of sources.
        Host.Run(0.5);
        Click(Middle);
        Assert.DoesNotContain(sounds.GetAllInChildren<AudioSource>(), static source => source.IsPlaying);
    }

    [Fact]
    public void Long_button_texts_are_shrunk_and_short_ones_regain_their_normal_size()
    {
        var button = QuietButton("Weiter").Width(360);
        var label = Canvas.With(button).GetInChildren<TextLabel>()!;
        Host.Frame();
        var normalSize = label.Size;

        label.Text = "Noch ein Spiel";
        Host.Frame();
        // The text must fit into the button but still fill most of it, hence a range. Making the
        // button 10 units narrower lowers both bounds by 10.
        Assert.InRange(label.TextSize.X, 250, 300);

        button.Width(350);
        Host.Frame();
        Assert.InRange(label.TextSize.X, 240, 290);

        label.Text = "Los";
        Host.Frames(2);
        // The font size must return to the exact value measured before, not just grow again.
        Assert.Equal(normalSize, label.Size);
    }

    [Fact]
    public void A_press_ends_when_the_button_is_deactivated()
    {
        var button = ShowButton();
        List<bool> movedOut = [];
        button.onFingerMoveOutWhilePressed += movedOut.Add;

        Press(Middle);
        button.Object.SetActive(false);
        Release();

        button.Object.SetActive(true);
        // If the press had outlived the deactivation, leaving and re-entering the button would add
        // two entries to the list.
        Move(corner);
        Move(Middle);
        Assert.Empty(movedOut);
    }

    [Fact]
    public void A_button_disabled_by_its_own_click_is_released_and_greyed_out()
    {
        var button = ShowButton();
        var skin = button.Get<ButtonFace>()!;
        // The button is disabled while its click is still being handled, which must not leave the
        // face stuck in its pressed place.
        button.Clicked.Add(() => button.Interactable = false);

        Click(Middle);
        Host.Run(0.3);
        Assert.True(skin.IsGreyed);
        Assert.Equal(0, skin.Face!.Rectangle.AnchoredPosition.Y);
    }
}
