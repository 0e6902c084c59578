/*
 * Checks rules that change one element depending on the state of another. The constructor puts an
 * observed and a changed element on the canvas, together with a hidden object that holds the
 * rules. Group builds a rule about the observed element, and Start hands the rules over and
 * activates their object. Tests then alter the observed element, let frames pass and look at the
 * changed one.
 */
using System.Numerics;
using static UIActionOnCondition;
using static UIConditionalActions;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests.UiKit;

public sealed class ConditionalActionTests : PageTest
{
    readonly SceneObject observed = Box("Observed");
    readonly SceneObject changed = Box("Changed").Size(100, 100);
    readonly UIActionOnCondition actions;

    public ConditionalActionTests()
    {
        // Hidden at first, so that the rules do not run before Start has assigned the groups.
        var rules = Box("Rules").Hidden().Add(out actions);
        Canvas.With(observed, changed, rules);
    }

    /// <summary>Creates a group whose only condition is that the observed element is enabled.</summary>
    UIConditionalGroup Group(
        Frequency frequency, GroupComparison comparison, UIActionSelect action, Vector2 by = default) => new()
    {
        frequency = frequency,
        comparison = comparison,
        uiConditions = [new() { condition = Condition.IsEnabled, uiObjects = [observed.Rectangle] }],
        uiActions = [new() { uiAction = action, uiSceneObject = changed, newPosition = by }],
    };

    void Start(params UIConditionalGroup[] groups)
    {
        actions.uiConditionalGroups = [.. groups];
        actions.Object.SetActive(true);
        Host.Frames(2);
    }

    [Fact]
    public void An_element_is_hidden_together_with_another_one()
    {
        // As configured here, Activate hides the element while its group holds and shows it
        // otherwise. Not makes the group hold when the observed element is disabled, so both are
        // hidden together.
        Start(Group(Frequency.Continuously, GroupComparison.Not, UIActionSelect.Activate));
        Assert.True(changed.ActiveSelf);

        foreach (var isShown in new[] { false, true, false })
        {
            observed.SetActive(isShown);
            Host.Frames(2);
            Assert.Equal(isShown, changed.ActiveSelf);
        }
    }

    [Fact]
    public void Groups_move_an_element_relative_to_its_original_position()
    {
        // One of the two groups holds at any time: the second while the observed element is
        // enabled, the first while it is disabled.
        Start(
            Group(Frequency.Continuously, GroupComparison.Not, UIActionSelect.Position, new(0, 50)),
            Group(Frequency.Continuously, GroupComparison.And, UIActionSelect.Position, new(0, 20)));
        Assert.Equal(20, changed.Rectangle.AnchoredPosition.Y);

        observed.SetActive(false);
        Host.Frames(2);
        // The offset counts from the original position. Added to the previous move, it would give
        // 70 instead of 50.
        Assert.Equal(50, changed.Rectangle.AnchoredPosition.Y);
    }

    [Fact]
    public void A_group_can_be_evaluated_only_once()
    {
        observed.SetActive(false);
        // Evaluated while the observed element is disabled, the group does not hold and leaves the
        // other one visible. A second evaluation after line-up with the enabled element would hide
        // it.
        var once = Group(Frequency.Once, GroupComparison.And, UIActionSelect.Activate);
        Start(once);

        observed.SetActive(true);
        Host.Run(0.5);
        Assert.True(changed.ActiveSelf);

        // The same group object is used again: reactivating the rules must not evaluate it anew,
        // although its condition is now met.
        actions.Object.SetActive(false);
        Start(once);
        Assert.True(changed.ActiveSelf);
    }

    [Fact]
    public void A_group_can_be_evaluated_at_intervals_while_others_are_evaluated_once()
    {
        // The first group is finished after one evaluation, which must not stop the second from
        // being evaluated later.
        Start(
            Group(Frequency.Once, GroupComparison.Not, UIActionSelect.None),
            Group(Frequency.Intervals, GroupComparison.Or, UIActionSelect.Activate));
        // The interval has not passed yet, so the second group has had no effect, although its
        // condition is met.
        Assert.True(changed.ActiveSelf);

        Host.Run(1);
        Assert.False(changed.ActiveSelf);
    }

    [Theory]
    [InlineData(EqualityType.Equal, 0.75f, true)]
    [InlineData(EqualityType.Less, 0.75f, false)]
    [InlineData(EqualityType.Greater, 0.7f, true)]
    public void An_aspect_ratio_is_compared_with_a_threshold(EqualityType test, float threshold, bool holds)
    {
        // The ratio is width by height: 300 / 400 = 0.75. It equals 0.75, is not less than 0.75
        // and is greater than 0.7.
        observed.Size(300, 400);
        var group = Group(Frequency.Once, GroupComparison.And, UIActionSelect.Resize);
        var ratio = group.uiConditions[0];
        ratio.condition = Condition.HasChangedRatio;
        ratio.equalityTest = test;
        ratio.ratioThreshold = threshold;
        group.uiActions[0].newSize = new(30, 0);

        Start(group);
        // The new size is added to the old one: 100 + 30 = 130 if the group holds.
        Assert.Equal(holds ? 130 : 100, changed.Rectangle.Size.X);
    }
}
