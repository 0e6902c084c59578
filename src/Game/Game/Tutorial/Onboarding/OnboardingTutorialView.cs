using System.Collections;
using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>A copy of a button that lies over the button itself and works like it, with an arrow that points at it.</summary>
public sealed class OnboardingTutorialView : Component
{
    const float MinRectSizeThreshold = 10, ExpandedRectSize = 1080, Gap = 24;
    /// <summary>Seconds from one beckoning to the next, each twice as long as the one before.</summary>
    const float FirstPause = 1, LongestPause = 8;

    static readonly Clip beckons =
        new Clip("Beckon", 0.9f).Y("Arrow", new(0, 0), new(0.45f, -24, Ease.InOutQuad), new(0.9f, 0, Ease.InOutQuad));

    public Rectangle buttonContainer = null!;
    /// <summary>Turns about the middle of the button.</summary>
    public Rectangle arrowContainer = null!;
    public Rectangle arrow = null!;
    public ClipPlayer motion = null!;
    /// <summary>What the button lies on, as its own ground is dark now.</summary>
    public Rectangle plate = null!;

    Container container = null!;

    [Inject]
    void Construct(Container container) => this.container = container;

    public static SceneObject Build()
    {
        var root = Box("Target").Size(0, 0).Add(out OnboardingTutorialView view).Get(out view.buttonContainer).With(
            Card("Plate").Pin(Align.Center).Get(out view.plate),
            Box("Pointer").Size(0, 0).Get(out view.arrowContainer).With(
                Box("Place").Size(0, 0).Add(out view.motion).Get(out view.arrow).With(
                    Art(Icons.ArrowUp, "Arrow").Tinted(Paper).Size(120, 120).Pin(Align.Top))));
        view.motion.Clips = [beckons];
        return root;
    }

    /// <summary>Does nothing without a target. With <paramref name="bottomArrow"/> the arrow stands above it and points down.</summary>
    public void SetupOnboardingTarget(Rectangle? target, bool bottomArrow)
    {
        if (!target.Alive()) return;
        Run(StayOver(target));
        Run(Beckon());
        var size = target.Size;
        if (MathF.Min(size.X, size.Y) < MinRectSizeThreshold) size = new(ExpandedRectSize);
        var copy = Copy(target.Object).Rectangle;
        copy.Pivot = copy.AnchorMin = copy.AnchorMax = new(0.5f);
        (copy.AnchoredPosition, copy.SizeDelta) = (Vector2.Zero, size);
        plate.SizeDelta = size - new Vector2(8);   // out of sight behind a card
        arrowContainer.RotationZ = bottomArrow ? 180 : 0;
        arrow.AnchoredPosition = new(0, -size.Y / 2 - Gap);
        arrowContainer.Object.MoveLast();
    }

    /// <summary>The copy must not take the place of its original among the targets.</summary>
    SceneObject Copy(SceneObject target) => target.Instantiate(buttonContainer.Object, copy =>
    {
        copy.Get<TutorialTarget>().DestroyNow();
        container.Inject(copy);
    });

    /// <summary>Who has not come after some time sits elsewhere: the computer rests until he moves the pointer again.</summary>
    IEnumerator Beckon()
    {
        while (true)
        {
            for (var pause = FirstPause; pause <= LongestPause; pause *= 2)
            {
                motion.Play(beckons.Name);
                yield return Wait.Seconds(pause);
            }
            var place = Pointer.Position;
            yield return Wait.Until(() => Pointer.Position != place);
        }
    }

    /// <summary>What the button lies on may still be moving, and in a window of another shape it lies elsewhere.</summary>
    IEnumerator StayOver(Rectangle target)
    {
        while (target.Alive())
        {
            buttonContainer.WorldPosition = target.WorldMiddle;
            yield return null;
        }
    }
}
