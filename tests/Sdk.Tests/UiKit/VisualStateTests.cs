/*
 * Tests components that change their look or report events according to a state. The layout test
 * applies a stored rectangle to another object, the icon test starts the game with a configured
 * style, and the animator test drives a small graph with two states. They share only the base
 * class, which supplies the program and its host.
 */
using System.Numerics;
using Corvantis.TechArt;

namespace Zorvane.Game.Tests;

public sealed class VisualStateTests : GameTest
{
    [Fact]
    public void A_rectangle_takes_the_layout_stored_for_its_state()
    {
        var parent = SceneObject.Create("Parent").Rectangle;
        parent.SizeDelta = new(1000, 600);

        var model = new SceneObject("Model", parent.Object).Rectangle;
        model.AnchorMin = new(0, 1);
        model.AnchorMax = new(1, 1);
        model.Pivot = new(0.2f, 0);
        // With the anchors spanning the parent's width at its top edge, the size is 1000 - 20 - 40
        // = 940 by 90 - 10 = 80.
        model.OffsetMin = new(20, -90);
        model.OffsetMax = new(-40, -10);
        model.RotationZ = 30;
        model.LocalScale = new(2, 1, 1);

        var moved = new SceneObject("Moved", parent.Object);
        var state = moved.Add<VisualStateRectTransformNavigation>();
        state.rectTransform = moved.Rectangle;
        state.styles = [new() { key = NavigationType.New, setting = new() { rectData = RectTransformData.Of(model) } }];

        // No style is stored for this state, so the rectangle must keep its initial size of zero.
        state.SetStateOld();
        Assert.Equal(Vector2.Zero, moved.Rectangle.Size);

        state.SetStateNew();
        Assert.Equal(model.Size, moved.Rectangle.Size);
        Span<Vector3> expected = stackalloc Vector3[4];
        Span<Vector3> corners = stackalloc Vector3[4];
        // The corners also depend on pivot, rotation and scale, which a comparison of sizes would
        // miss.
        model.WorldCorners(expected);
        moved.Rectangle.WorldCorners(corners);
        Assert.Equal(expected, corners);
    }

    [Theory]
    [InlineData("minimalist", true)]
    [InlineData("Minimalist", false)]
    public void Button_icons_use_the_configured_style(string style, bool isMinimalist)
    {
        // Set before the start, so that the game already finds the style when it creates its first
        // screen. In this raw string only double braces insert a value; single ones belong to the
        // JSON.
        SDK.RemoteConfig.SetLocalOverrides($$"""{"icon_style":"{{style}}"}""");
        Program.Start();

        var icon = RunningGame.CurrentScreen.GetAllInChildren<VisualStateIconMinimalist>()[0];
        // The style name is case-sensitive: with a capital letter the icon gets a different
        // sprite, though its size stays the same.
        Assert.Equal(isMinimalist, icon.image!.Sprite == icon.GetValue(IconStyleType.Minimalist)!.image);
        Assert.Equal(new(60, 60), icon.image.Rectangle.Size);
    }

    [Fact]
    public void Animator_events_are_forwarded_only_while_the_emitter_is_enabled()
    {
        List<string> heard = [];

        var root = SceneObject.Create("View");
        // Only the state On has a behaviour, so returning to Off adds no entry to the log; it
        // would appear as a question mark.
        root.Add<Animator>().Graph = new AnimatorGraph("Off")
            .Trigger("On").Trigger("Off")
            .State("Off")
            .State("On", behaviour: static () => new AnimatorStateBehaviour())
            .Go("Off", "On", When.Trigger("On"))
            .Go("On", "Off", When.Trigger("Off"));
        var emitter = root.Add<AnimatorEventEmitter>();
        emitter.OnStateEntered += state => heard.Add(state == Animator.Hash("On") ? "on" : "?");
        emitter.OnStateExited += _ => heard.Add("left");

        // The animator runs through both states in each round. The round with the disabled emitter
        // adds nothing, so three rounds leave two pairs.
        foreach (var enabled in (bool[])[true, false, true])
        {
            emitter.Enabled = enabled;
            emitter.Animator.Trigger("On");
            // Lets the transition happen before the next trigger is set.
            Host.Frames(2);
            emitter.Animator.Trigger("Off");
            Host.Frames(2);
        }
        Assert.Equal(["on", "left", "on", "left"], heard);
    }
}
