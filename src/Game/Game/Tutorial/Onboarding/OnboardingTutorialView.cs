using System.Collections;
using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>A working copy of a button, shown on top of the original, with an arrow that points at it.</summary>
public sealed class OnboardingTutorialView : Component
{
    const float MinRectSizeThreshold = 10, ExpandedRectSize = 1080, Gap = 24;
    /// <summary>The pauses between movements of the arrow, in seconds. Each one is twice as long as the last.</summary>
    const float FirstPause = 1, LongestPause = 8;

    static readonly Clip arrowClip =
        new Clip("Beckon", 0.9f).Y("Arrow", new(0, 0), new(0.45f, -24, Ease.InOutQuad), new(0.9f, 0, Ease.InOutQuad));

    public Rectangle buttonContainer = null!;
    /// <summary>Rotates around the centre of the button.</summary>
    public Rectangle arrowContainer = null!;
    public Rectangle arrow = null!;
    public ClipPlayer motion = null!;
    /// <summary>The background of the button, because its original background is dimmed.</summary>
    public Rectangle buttonBackground = null!;

    Container container = null!;

    [Inject]
    void Construct(Container container) => this.container = container;

    public static SceneObject Build()
    {
        var root = Box("Target").Size(0, 0).Add(out OnboardingTutorialView view).Get(out view.buttonContainer).With(
            Card("Plate").Pin(Align.Center).Get(out view.buttonBackground),
            Box("Pointer").Size(0, 0).Get(out view.arrowContainer).With(
                Box("Place").Size(0, 0).Add(out view.motion).Get(out view.arrow).With(
                    Art(Icons.ArrowUp, "Arrow").Tinted(Paper).Size(120, 120).Pin(Align.Top))));
        view.motion.Clips = [arrowClip];
        return root;
    }

    /// <summary>Points at a target, if there is one. With <paramref name="bottomArrow"/>, the arrow is above it and points down.</summary>
    public void SetupOnboardingTarget(Rectangle? target, bool bottomArrow)
    {
        if (!target.Alive()) return;
        Run(FollowTarget(target));
        Run(AnimateArrow());
        var size = target.Size;
        if (MathF.Min(size.X, size.Y) < MinRectSizeThreshold) size = new(ExpandedRectSize);
        var copy = Copy(target.Object).Rectangle;
        copy.Pivot = copy.AnchorMin = copy.AnchorMax = new(0.5f);
        (copy.AnchoredPosition, copy.SizeDelta) = (Vector2.Zero, size);
        buttonBackground.SizeDelta = size - new Vector2(8);   // hidden if the button is a card itself
        arrowContainer.RotationZ = bottomArrow ? 180 : 0;
        arrow.AnchoredPosition = new(0, -size.Y / 2 - Gap);
        arrowContainer.Object.MoveLast();
    }

    /// <summary>Copies the button, but not its <see cref="TutorialTarget"/>, which would replace the original one.</summary>
    SceneObject Copy(SceneObject target) => target.Instantiate(buttonContainer.Object, copy =>
    {
        copy.Get<TutorialTarget>().DestroyNow();
        container.Inject(copy);
    });

    /// <summary>Moves the arrow at growing intervals, then waits for the pointer to move, so that an idle computer can rest.</summary>
    IEnumerator AnimateArrow()
    {
        while (true)
        {
            for (var pause = FirstPause; pause <= LongestPause; pause *= 2)
            {
                motion.Play(arrowClip.Name);
                yield return Wait.Seconds(pause);
            }
            var place = Pointer.Position;
            yield return Wait.Until(() => Pointer.Position != place);
        }
    }

    /// <summary>Follows the target, which may still be moving, and moves when the window is resized.</summary>
    IEnumerator FollowTarget(Rectangle target)
    {
        while (target.Alive())
        {
            buttonContainer.WorldPosition = target.WorldCenter;
            yield return null;
        }
    }
}
