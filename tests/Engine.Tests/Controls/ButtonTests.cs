/*
 * Checks the states, clicks, colors and focus of a button by feeding it pointer input.
 * RecordingButton notes its state changes in CallLog, and a test takes these notes after each
 * step, so a leftover note would spoil the next comparison. The constructor places the button on
 * the square from 100 to 200 in both directions, counts its clicks and gives it a colored target
 * image.
 */
namespace Zorvane.Engine.Tests;

public sealed class ButtonTests : PointerTest
{
    sealed class RecordingButton : Button
    {
        protected override void OnStateChanged(ControlState state, bool instant)
        {
            base.OnStateChanged(state, instant);
            // "at once" marks a change without a transition, so the tests can tell both kinds
            // apart.
            CallLog.Note(instant ? $"{state} at once" : $"{state}");
        }

        protected override void OnStateCleared()
        {
            base.OnStateCleared();
            CallLog.Note("cleared");
        }
    }

    /// <summary>
    /// Not white, so a tint that multiplies this color can be told from one that replaces it.
    /// </summary>
    static readonly Color ownColor = new(1, 0.5f, 0);

    readonly RecordingButton button;
    readonly Image image;
    int clicks;

    public ButtonTests()
    {
        button = Box(Root, x: 100, y: 100, width: 100, height: 100).Add<RecordingButton>();
        button.Clicked.Add(() => clicks++);
        image = button.Get<Image>()!;
        image.Color = ownColor;
        button.TargetImage = image;
        // Drops the notes that the setup itself has caused, so a test starts with an empty log.
        CallLog.Take();
    }

    void MoveOntoButton() => Move(150, 150);
    void MoveOffButton() => Move(300, 300);
    void PressButton() => Press(150, 150);

    [Fact]
    public void A_button_shows_what_the_pointer_does()
    {
        MoveOntoButton();
        Assert.Equal("Highlighted", CallLog.Take());

        PressButton();
        Assert.Equal("Pressed", CallLog.Take());

        Release();
        // The pointer is still over the button, but after a click Selected takes precedence over
        // Highlighted.
        Assert.Equal("Selected", CallLog.Take());

        // A click beside the button takes the selection away, which leads back to Normal.
        Click(300, 300);
        Assert.Equal("Normal", CallLog.Take());
    }

    [Fact]
    public void Dragging_off_and_back_shows_highlighted_and_pressed_again()
    {
        PressButton();
        CallLog.Take();

        // While the button is held, leaving it shows Highlighted and not Normal. Releasing after
        // the return still counts as one click.
        MoveOffButton();
        Assert.Equal("Highlighted", CallLog.Take());

        MoveOntoButton();
        Assert.Equal("Pressed", CallLog.Take());

        Release();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_disabled_parent_group_disables_the_button_but_keeps_its_own_setting()
    {
        var group = Root.Add<CanvasGroup>();
        group.Interactable = false;

        PressButton();
        Release();
        Assert.Equal(0, clicks);
        Assert.Equal("Disabled", CallLog.Take());
        // Interactable is the button's own setting, whereas IsInteractable() also takes the groups
        // above it into account.
        Assert.True(button.Interactable);
        Assert.False(button.IsInteractable());

        group.Interactable = true;
        // The pointer still rests on the button, so it becomes Highlighted as soon as the group is
        // enabled, without another frame. The press made while it was disabled has no late effect.
        Assert.Equal("Highlighted", CallLog.Take());
    }

    [Fact]
    public void Moving_under_a_disabled_group_disables_the_button()
    {
        var panel = Box(Root, 0, 0, 1, 1);
        panel.Add<CanvasGroup>().Interactable = false;
        button.Object.SetParent(panel);
        Host.Frame();
        Assert.Equal("Disabled", CallLog.Take());
    }

    [Fact]
    public void Enabling_shows_the_current_state_without_a_transition()
    {
        button.Object.SetActive(false);
        button.Object.SetActive(true);
        Assert.Equal("cleared, Normal at once", CallLog.Take());

        button.Interactable = false;
        Assert.Equal("Disabled", CallLog.Take());

        button.Object.SetActive(false);
        button.Object.SetActive(true);
        Assert.Equal("cleared, Disabled at once", CallLog.Take());
    }

    [Fact]
    public void Losing_window_focus_releases_a_held_button()
    {
        PressButton();
        CallLog.Take();

        InputFeed.FocusLost();
        Host.Frame();
        // The hold is cancelled and not completed: the state is cleared, no click is counted, and
        // the button keeps its selection.
        Assert.Equal("cleared, Selected", CallLog.Take());
        Assert.Equal(0, clicks);

        PressButton();
        Assert.Equal("Pressed", CallLog.Take());
    }

    [Fact]
    public void Only_the_left_button_clicks()
    {
        MoveOntoButton();
        InputFeed.Press(PointerButton.Right);
        InputFeed.Release(PointerButton.Right);
        Host.Frame();

        Assert.Equal(0, clicks);
    }

    [Fact]
    public void A_button_has_another_sprite_while_it_is_pressed()
    {
        var pressed = Sprite.Draw(10, 10, static _ => { });
        // Only the pressed state gets a sprite. Leaving that state resets the override to null, so
        // the image shows its own sprite again.
        button.Sprites = new(Pressed: pressed);

        PressButton();
        Assert.Same(pressed, image.OverrideSprite);
        Release();
        Assert.Null(image.OverrideSprite);
    }

    [Fact]
    public void A_disabled_button_is_dimmed_until_it_is_enabled_again()
    {
        button.Interactable = false;
        Assert.Equal(new(0.78f, 0.39f, 0, 0.5f), image.Color);   // 78 % as bright and half transparent

        button.Interactable = true;
        Assert.Equal(ownColor, image.Color);

        // Dims a second time, because restoring the color must not use up the tint.
        button.Interactable = false;
        Assert.NotEqual(ownColor, image.Color);
    }

    [Fact]
    public void A_copy_of_a_disabled_button_gets_its_original_color_when_it_is_enabled()
    {
        // The copy is made while the image is dimmed. It has to take over the remembered color, or
        // it would treat the dimmed one as its own and never get back to ownColor.
        button.Interactable = false;
        var copy = button.Instantiate();
        copy.Interactable = true;
        Assert.Equal(ownColor, copy.TargetImage!.Color);
    }

    [Fact]
    public void Disabling_a_control_removes_its_focus()
    {
        Focus.Set(button);
        Assert.Same(button, Focus.Current);

        button.Interactable = false;
        // Enabling the button again does not bring the focus back.
        button.Interactable = true;
        Assert.Null(Focus.Current);
    }

    [Fact]
    public void Hiding_a_control_removes_its_focus()
    {
        Focus.Set(button);
        button.Object.SetActive(false);
        Assert.Null(Focus.Current);
    }

    [Fact]
    public void A_disabled_control_cannot_get_the_focus()
    {
        button.Interactable = false;
        Focus.Set(button);
        Assert.Null(Focus.Current);
    }
}
