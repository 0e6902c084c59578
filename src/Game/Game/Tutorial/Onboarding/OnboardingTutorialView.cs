using System.Collections;
using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>A functional copy of a button, shown on top of the original, with an arrow that points at it.</summary>
public sealed class OnboardingTutorialView : Component
{
    const float MinRectSizeThreshold = 10;
    const float ExpandedRectSize = 1080;
    const float Gap = 24;
    /// <summary>The first interval between arrow animations, in seconds. It doubles each time.</summary>
    const float FirstPause = 1;
    /// <summary>The last interval between arrow animations, in seconds.</summary>
    const float LongestPause = 8;

    static readonly Clip arrowClip = new Clip("Beckon", 0.9f)
        .Y("Arrow", new(0, 0), new(0.45f, -24, Ease.InOutQuad), new(0.9f, 0, Ease.InOutQuad));

    public Rectangle buttonContainer = null!;
    /// <summary>The parent of the arrow. Turned upside down to place the arrow above the button.</summary>
    public Rectangle arrowContainer = null!;
    public Rectangle arrow = null!;
    public ClipPlayer motion = null!;
    /// <summary>The card behind the copied button, in place of the dimmed surface behind the original.</summary>
    public Rectangle buttonBackground = null!;

    Container container = null!;

    [Inject]
    void Construct(Container container) => this.container = container;

    public static SceneObject Build()
    {
        var root = Box("Target").Size(0, 0).Add(out OnboardingTutorialView view).Get(out view.buttonContainer);

        var plate = Card("Plate").Pin(Align.Center).Get(out view.buttonBackground);
        var arrow = Art(Icons.ArrowUp, "Arrow").Tinted(Paper).Size(120, 120).Pin(Align.Top);
        var arrowPlace = Box("Place").Size(0, 0).Add(out view.motion).Get(out view.arrow).With(arrow);
        var pointer = Box("Pointer").Size(0, 0).Get(out view.arrowContainer).With(arrowPlace);
        return root.With(plate, pointer);
    }

    /// <summary>
    /// Points at a target, if there is one. <paramref name="bottomArrow"/> places the arrow above it, pointing down.
    /// </summary>
    public void SetupOnboardingTarget(Rectangle? target, bool bottomArrow)
    {
        if (!target.Alive()) return;

        Run(FollowTarget(target));
        Run(AnimateArrow());

        var size = target.Size;
        if (MathF.Min(size.X, size.Y) < MinRectSizeThreshold) size = new(ExpandedRectSize);

        var copy = Copy(target.Object).Rectangle;
        copy.AnchorMax = new(0.5f);
        copy.AnchorMin = new(0.5f);
        copy.Pivot = new(0.5f);
        copy.AnchoredPosition = Vector2.Zero;
        copy.SizeDelta = size;

        // Slightly smaller, so that it is hidden if the button is a card itself.
        buttonBackground.SizeDelta = size - new Vector2(8);

        arrowContainer.RotationZ = bottomArrow ? 180 : 0;
        arrow.AnchoredPosition = new(0, -size.Y / 2 - Gap);
        arrowContainer.Object.MoveLast();
    }

    /// <summary>
    /// Copies the button without its <see cref="TutorialTarget"/>, which would be registered in place of the original.
    /// </summary>
    SceneObject Copy(SceneObject target) => target.Instantiate(buttonContainer.Object, copy =>
    {
        copy.Get<TutorialTarget>().DestroyNow();
        container.Inject(copy);
    });

    /// <summary>
    /// Animates the arrow at increasing intervals, then waits until the pointer moves, to save power while idle.
    /// </summary>
    IEnumerator AnimateArrow()
    {
        while (true)
        {
            for (var pause = FirstPause; pause <= LongestPause; pause *= 2)
            {
                motion.Play(arrowClip);
                yield return Wait.Seconds(pause);
            }

            var place = Pointer.Position;
            yield return Wait.Until(() => Pointer.Position != place);
        }
    }

    /// <summary>
    /// Keeps the copy on top of the target, which may still be moving, or move when the window is resized.
    /// </summary>
    IEnumerator FollowTarget(Rectangle target)
    {
        while (target.Alive())
        {
            buttonContainer.WorldPosition = target.WorldCenter;
            yield return null;
        }
    }
}
