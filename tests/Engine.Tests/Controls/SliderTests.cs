/*
 * Checks the value, the parts and the dragging of a slider that goes from 0 to 5. The bar is 200
 * pixels wide and begins at x = 100, so XOf can turn a value into the pixel where the handle shows
 * it. Every reported change is collected in changes, which reveals missing reports as well as
 * superfluous ones.
 */
using System.Numerics;

namespace Zorvane.Engine.Tests;

public sealed class SliderTests : PointerTest
{
    readonly Slider slider;
    readonly List<float> changes = [];

    public SliderTests()
    {
        slider = Box(Root, x: 100, y: 100, width: 200, height: 20).Add<Slider>();
        slider.Fill = Part("fill");
        slider.Handle = Part("handle");
        // 40 units are 20 pixels, so a press 5 pixels beside the centre still hits the handle.
        slider.Handle.SizeDelta = new(40, 0);
        slider.Max = 5;
        slider.Changed.Add(changes.Add);

        Rectangle Part(string name)
        {
            var part = new SceneObject(name, slider.Object).Rectangle;
            part.AnchorMin = Vector2.Zero;
            part.AnchorMax = Vector2.One;
            return part;
        }
    }

    /// <summary>Presses the bar where the handle shows a value, or some pixels to the right of that place.</summary>
    void PressAt(float value, float pixels = 0) => Press(XOf(value) + pixels, 110);

    /// <summary>Moves the pointer like <see cref="PressAt"/>, but far above the bar.</summary>
    void DragTo(float value, float pixels = 0) => Move(XOf(value) + pixels, 400);

    /// <summary>
    /// One step of the value is 40 pixels wide, so 2 is at 100 + 200 * 2 / 5 = 180.
    /// </summary>
    static float XOf(float value) => 100 + 200 * value / 5;

    [Fact]
    public void The_value_stays_within_the_range()
    {
        slider.Value = 7;
        Assert.Equal([5], changes);

        slider.Max = 3;
        // Narrowing the range moves the value along and reports it like any other change.
        Assert.Equal([5, 3], changes);

        slider.Min = 4;   // even if it exceeds the maximum
        Assert.Equal([5, 3, 4], changes);

        // NaN is neither below nor above a limit, so comparisons alone would let it through.
        slider.Value = float.NaN;
        Assert.Equal(4, slider.Value);
    }

    [Fact]
    public void Only_real_changes_are_reported_and_none_that_are_made_silently()
    {
        slider.Value = 5;
        slider.Value = 7;   // still 5
        // The value stays at 5, because the 7 was cut off when it was set and is not remembered.
        slider.Max = 10;
        slider.SetSilently(9);
        Assert.Equal([5], changes);
    }

    [Fact]
    public void Values_are_rounded_when_only_whole_numbers_are_allowed()
    {
        slider.Value = 2.6f;
        // Rounds the present value at once, so 2.6 becomes 3 and is reported.
        slider.WholeNumbers = true;
        slider.Value = 3.2f;   // still 3
        slider.Value = 3.7f;
        Assert.Equal([2.6f, 3, 4], changes);
    }

    [Fact]
    public void Fill_and_handle_follow_the_value()
    {
        slider.Value = 2;
        Assert.Equal(2 / 5f, slider.Fill!.AnchorMax.X, 1e-6f);
        // 2 / 5 of the bar, whose 200 pixels are 400 units.
        Assert.Equal(160, slider.Fill.Size.X, 0.001f);   // of 400 units
        Assert.Equal(2 / 5f, slider.Handle!.AnchorMin.X, 1e-6f);

        // For a filled image the slider sets the fill amount, even if the image is added after the
        // part was assigned.
        var image = slider.Fill.Object.Add<Image>();
        image.Kind = ImageKind.Filled;
        slider.Value = 3;
        Assert.Equal(3 / 5f, image.FillAmount, 1e-6f);
    }

    [Fact]
    public void Dragging_the_handle_keeps_the_distance_at_which_it_was_grabbed()
    {
        slider.Value = 1;
        PressAt(1, pixels: 5);
        // Grabbing the handle beside its centre must not move it, although 5 pixels are worth
        // 0.125.
        Assert.Equal(1, slider.Value, 0.001f);

        DragTo(2, pixels: 5);
        Assert.Equal(2, slider.Value, 0.001f);

        DragTo(20);
        Assert.Equal(5, slider.Value);
    }

    [Fact]
    public void Pressing_the_bar_jumps_there_even_if_the_handle_was_grabbed_before()
    {
        slider.Value = 4;
        PressAt(4, pixels: 5);
        Release();

        // Misses the handle, so the distance from the first grab must be forgotten. If it were
        // kept, the value would be 0.125 off.
        PressAt(1);
        Assert.Equal(1, slider.Value, 0.001f);
        DragTo(2);
        Assert.Equal(2, slider.Value, 0.001f);
    }

    [Fact]
    public void A_disabled_slider_reacts_neither_to_a_drag_nor_to_a_press()
    {
        PressAt(2);
        // Disabled in the middle of a drag, which has to end the drag as well as block later
        // presses.
        slider.Interactable = false;
        DragTo(3);
        Release();
        PressAt(3);
        Assert.Equal(2, slider.Value, 0.001f);
    }
}
