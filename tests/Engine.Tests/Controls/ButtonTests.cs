namespace Zorvane.Engine.Tests;

public sealed class ButtonTests : PointerTest
{
    sealed class RecordingButton : Button
    {
        public readonly List<string> Calls = [];

        protected override void OnStateChanged(ControlState state, bool instant)
        {
            base.OnStateChanged(state, instant);
            Calls.Add(instant ? $"{state}!" : $"{state}");
        }

        protected override void OnStateCleared()
        {
            base.OnStateCleared();
            Calls.Add("cleared");
        }

        public string Take()
        {
            var all = string.Join(' ', Calls);
            Calls.Clear();
            return all;
        }
    }

    readonly RecordingButton button;
    int clicks;

    public ButtonTests()
    {
        button = Box(Root, 100, 100).Add<RecordingButton>();
        button.Clicked.Add(() => clicks++);
        button.Take();
    }

    [Fact]
    public void Dragging_off_and_back_shows_highlighted_and_pressed_again()
    {
        Move(150, 150);
        Assert.Equal("Highlighted", button.Take());

        Press(150, 150);
        Move(300, 300);
        Move(150, 150);
        Release();
        Assert.Equal("Pressed Highlighted Pressed Selected", button.Take());
        Assert.Equal(1, clicks);

        Click(300, 300);
        Assert.Equal("Normal", button.Take());
    }

    [Fact]
    public void A_disabled_parent_group_disables_the_button_but_keeps_its_own_setting()
    {
        var group = Root.Add<CanvasGroup>();
        group.Interactable = false;

        Click(150, 150);
        Assert.True(button.Interactable);
        Assert.False(button.IsInteractable());
        Assert.Equal(0, clicks);

        group.Interactable = true;
        Assert.Equal("Disabled Highlighted", button.Take());
    }

    [Fact]
    public void Moving_under_a_disabled_group_disables_the_button()
    {
        var panel = Box(Root, 0, 0, 1, 1);
        panel.Add<CanvasGroup>().Interactable = false;
        button.Object.SetParent(panel);
        Host.Frame();
        Assert.Equal("Disabled", button.Take());
    }

    [Fact]
    public void Enabling_shows_the_current_state_without_a_transition()
    {
        button.Object.SetActive(false);
        button.Object.SetActive(true);
        button.Interactable = false;
        button.Object.SetActive(false);
        button.Object.SetActive(true);

        Assert.Equal("cleared Normal! Disabled cleared Disabled!", button.Take());
    }

    [Fact]
    public void Losing_window_focus_releases_a_held_button()
    {
        Press(150, 150);
        button.Take();

        InputFeed.FocusLost();
        Host.Frame();
        Assert.Equal("cleared Selected", button.Take());
        Assert.Equal(0, clicks);

        Press(150, 150);
        Assert.Equal("Pressed", button.Take());
    }

    [Fact]
    public void Only_the_left_button_clicks()
    {
        InputFeed.Move(new(150, 150));
        InputFeed.Press(PointerButton.Right);
        InputFeed.Release(PointerButton.Right);
        Host.Frame();

        Assert.Equal(0, clicks);
    }

    [Fact]
    public void The_image_reflects_the_state_and_then_returns_to_its_original_look()
    {
        var original = new Color(1, 0.5f, 0);
        var pressed = Sprite.Draw(10, 10, static _ => { });
        var image = button.Get<Image>()!;
        button.TargetImage = image;
        image.Color = original;
        button.Sprites = new(Pressed: pressed);

        Press(150, 150);
        Assert.Same(pressed, image.OverrideSprite);
        Release();
        Assert.Null(image.OverrideSprite);

        button.Interactable = false;
        Assert.Equal(new(0.78f, 0.39f, 0, 0.5f), image.Color);

        var copy = button.Instantiate();
        button.Interactable = true;
        copy.Interactable = true;
        Assert.Equal(original, image.Color);
        Assert.Equal(original, copy.TargetImage!.Color);

        button.Interactable = false;
        Assert.NotEqual(original, image.Color);
    }

    [Fact]
    public void Disabling_or_hiding_a_control_removes_its_focus()
    {
        Focus.Set(button);
        Assert.Same(button, Focus.Current);

        button.Interactable = false;
        button.Interactable = true;
        Assert.Null(Focus.Current);

        button.Interactable = false;
        Focus.Set(button);
        Assert.Null(Focus.Current);

        button.Interactable = true;
        Focus.Set(button);
        button.Object.SetActive(false);
        Assert.Null(Focus.Current);
    }
}
