/*
 * Covers the small effects of the UI kit: staggered clips, the typewriter, reward slots and
 * animation events. The tests put elements on the page's Canvas, start an effect and advance time
 * with Host.Run, reading positions or character counts between the steps. The sums of those steps
 * matter, because each check falls between two moments at which the state changes. Callbacks that
 * should come at once are checked without running a frame.
 */
using System.Text;
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests.UiKit;

public sealed class SmallAnimationTests : PageTest
{
    /// <summary>An animation that raises an element by 40 units in half a second.</summary>
    static readonly Clip hop = new Clip("Hop", 0.5f).Y("", new ClipKey(0.5f, 40));

    [Fact]
    public void Elements_hop_one_after_the_other_even_if_one_is_destroyed()
    {
        var items = new Image[3];
        for (var i = 0; i < items.Length; i++) Canvas.With(Box($"{i}").Add(out items[i]));
        var ends = 0;

        // The items are due at 0, 0.1 and 0.2 seconds and hop for 0.5, so the first lands at 0.5
        // and the last at 0.7.
        new UIAnimationForSet(hop, delayEachItem: 0.1f).PlayOn(items, () => ends++);
        Host.Run(0.05);
        // At 0.05 seconds the second item is still waiting for its turn, so its hop must be
        // skipped without stopping the third.
        items[1].Object.Destroy();
        Host.Run(0.05);
        Assert.True(HeightOf(items[0]) > 0);
        Assert.Equal(0, HeightOf(items[2]), 1);

        // Now at 0.6 seconds: the first item has landed, but the last is still in the air, so the
        // end must not be reported yet.
        Host.Run(0.5);
        Assert.Equal(40, HeightOf(items[0]));
        Assert.Equal(0, ends);

        Host.Run(0.2);
        Assert.Equal(40, HeightOf(items[2]));
        Assert.Equal(1, ends);

        static float HeightOf(Image item) => item.Rectangle.AnchoredPosition.Y;
    }

    [Fact]
    public void An_animation_without_elements_or_clip_ends_immediately()
    {
        Canvas.With(Box("Item").Add(out Image item));
        var ends = 0;

        // The delay of one second must not hold back the callback when there is nothing to
        // animate.
        UIAnimationStatic.PlayAnimationOn([], hop, delay: 1, () => ends++);
        Assert.Equal(1, ends);

        UIAnimationStatic.PlayAnimationOn(item, clip: null, () => ends++);
        Assert.Equal(2, ends);
    }

    [Fact]
    public void The_typewriter_effect_restarts_when_the_text_is_shown_or_translated()
    {
        Localization.Load(new MemoryStream(Encoding.UTF8.GetBytes("""
            {
              "languages": [{"code": "en", "name": "English"}, {"code": "de", "name": "Deutsch"}],
              "terms": {"a": {"en": "0123456789", "de": "abcdefghij"}}
            }
            """)));
        Canvas.With(Text("").Term("a").Get(out TextLabel text).Add(out TypewriterEffect writer));
        // Seconds per character: five of the ten are out after 0.55 seconds, and after 1.05 the
        // limit is lifted, which int.MaxValue stands for.
        writer.printSpeed = 0.1f;
        AssertTypewriting();

        // Refreshing to the same text must not start the typing again.
        text.Get<Localized>()!.Refresh();
        Assert.Equal(int.MaxValue, text.MaxVisibleCharacters);

        Localization.CurrentCode = "de";
        AssertTypewriting();

        text.Object.SetActive(false);
        text.Object.SetActive(true);
        AssertTypewriting();

        void AssertTypewriting()
        {
            Assert.Equal(0, text.MaxVisibleCharacters);
            Host.Run(0.55);
            Assert.Equal(5, text.MaxVisibleCharacters);
            Host.Run(0.5);
            Assert.Equal(int.MaxValue, text.MaxVisibleCharacters);
        }
    }

    /// <summary>
    /// The count is limited to the range from 1 to 4, so 0 still shows one slot and 7 shows four.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(3, 3)]
    [InlineData(7, 4)]
    public void Between_one_and_four_reward_slots_are_visible(int count, int visibleCount)
    {
        var rewards = new SceneObject[4];
        for (var i = 0; i < rewards.Length; i++) rewards[i] = RewardAnimationItem.Build(RewardType.Coins);
        Canvas.With(RewardedItemsView.Build(rewards).Get(out RewardedItemsView view));

        view.SetNumVisibleRewardedItemSlots(count);
        Assert.Equal(visibleCount, view.Object.Children.Count(static slot => slot.ActiveSelf));
    }

    [Fact]
    public void An_exception_in_a_listener_does_not_reach_the_animation()
    {
        Canvas.With(Box("Reward").Add(out AnimationEventHelper helper));
        helper.Init(static () => throw new InvalidOperationException("no room"));
        // The listener's exception would surface here and fail the test if the helper let it
        // through. It is logged instead, with the object's name at the end.
        helper.OnAnimationEvent();

        var error = Assert.Single(Logged, static line => line.Type is LogType.Error).Text;
        Assert.Contains("no room", error);
        Assert.EndsWith(" on Reward", error);
    }
}
