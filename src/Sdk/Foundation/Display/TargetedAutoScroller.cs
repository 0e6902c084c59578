using System.Collections;
using System.Numerics;

namespace Zorvane.Scripts.Helpers;

/// <summary>Scrolls the scroll view of its object until a target inside the content is visible.</summary>
[Requires(typeof(ScrollView))]
public sealed class TargetedAutoScroller : Component
{
    /// <summary>The remaining distance, in canvas units, at which scrolling stops.</summary>
    const float StepEpsilon = 0.1f;

    public float scrollSpeed = 10;

    Routine? scrollingRoutine;

    ScrollView Scroll => Get<ScrollView>()!;

    public void ScrollTo(Rectangle target) => scrollingRoutine = Run(Follow(target));
    public void ScrollToTop() => Scroll.NormalizedPosition = new(0, 1);
    public void ScrollToBottom() => Scroll.NormalizedPosition = Vector2.Zero;

    protected override void OnDisabled()
    {
        Stop(scrollingRoutine);
        scrollingRoutine = null;
    }

    /// <summary>Scrolls a fraction of the remaining distance each frame, until the whole target is visible.</summary>
    IEnumerator Follow(Rectangle target)
    {
        var scroll = Scroll;
        float step;
        do
        {
            yield return null;
            if (!target.Object.Alive() || scroll.Content is not { } content) yield break;

            var viewHeight = (scroll.Viewport ?? Rectangle).Size.Y;
            var scrollRange = content.Size.Y - viewHeight;
            if (scrollRange <= 0) yield break;

            // The target is entirely visible while its position lies between these two.
            var margin = target.Size.Y / 2;
            var lowest = scrollRange * scroll.VerticalPosition + margin;
            var highest = lowest + viewHeight - 2 * margin;

            var targetY = content.ToLocal(target.WorldPosition).Y - content.Local.Y;
            step = targetY > highest ? targetY - highest : Math.Min(targetY - lowest, 0);

            var goal = new Vector2(0, scroll.VerticalPosition + step / scrollRange);
            var fraction = Math.Clamp(scrollSpeed * Time.Delta, 0, 1);
            scroll.NormalizedPosition = Vector2.Lerp(scroll.NormalizedPosition, goal, fraction);
        }
        while (Math.Abs(step) > StepEpsilon);
    }
}
