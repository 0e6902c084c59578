using System.Numerics;

namespace Zorvane.Engine.Tests;

public sealed class SliderTests : PointerTest
{
    readonly Slider slider;
    readonly List<float> changes = [];

    public SliderTests()
    {
        slider = Box(Root, 100, 100, 200, 20).Add<Slider>();
        slider.Fill = Part("fill");
        slider.Handle = Part("handle");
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

    [Fact]
    public void The_value_is_clamped_and_only_real_changes_are_reported()
    {
        slider.Value = 7;
        slider.Value = 7;
        slider.Max = 10;
        slider.Max = 3;
        slider.Min = 4;
        slider.SetSilently(9);
        slider.Value = float.NaN;

        Assert.Equal([5, 3, 4], changes);
    }

    [Fact]
    public void Values_are_rounded_when_only_whole_numbers_are_allowed()
    {
        slider.Value = 2.6f;
        slider.WholeNumbers = true;
        slider.Value = 3.2f;
        slider.Value = 3.7f;

        Assert.Equal([2.6f, 3, 4], changes);
    }

    [Fact]
    public void Fill_and_handle_follow_the_value()
    {
        slider.Value = 2;
        Assert.Equal(0.4f, slider.Fill!.AnchorMax.X, 1e-6f);
        Assert.Equal(160, slider.Fill.Size.X, 0.001f);
        Assert.Equal(0.4f, slider.Handle!.AnchorMin.X, 1e-6f);

        slider.Fill.Object.Add<Image>().Kind = ImageKind.Filled;
        slider.Value = 3;
        Assert.Equal(0.6f, slider.Fill.Object.Get<Image>()!.FillAmount, 1e-6f);
    }

    [Fact]
    public void Pressing_the_bar_jumps_there_and_dragging_the_handle_keeps_the_grab_offset_until_it_is_disabled()
    {
        Press(140, 110);
        Assert.Equal(1, slider.Value, 0.001f);

        Release();
        Press(145, 110);
        Assert.Equal(1, slider.Value, 0.001f);

        Move(185, 400);
        Assert.Equal(2, slider.Value, 0.001f);

        Move(900, 400);
        Assert.Equal(5, slider.Value);

        Release();
        Press(140, 110);
        Move(180, 400);
        Assert.Equal(2, slider.Value, 0.001f);

        slider.Interactable = false;
        Move(220, 400);
        Release();
        Press(220, 110);
        Assert.Equal(2, slider.Value, 0.001f);
    }
}
