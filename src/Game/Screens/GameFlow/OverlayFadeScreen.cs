using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Softens a change of screens: a veil that lies over all of them at once and soon fades, thin enough to follow a board that travels. It
/// has the colours of the ground, which stays as it is below it. It is on no stack.
/// </summary>
public sealed class OverlayFadeScreen : UIScreenWithoutIntent
{
    const float Thickness = 0.55f;

    static readonly AnimatorGraph motion = ScreenMotion.Make(
        opening: new Clip("Opening", 0.05f).Alpha("", new ClipKey(0, Thickness)),
        closing: new Clip("Close", 0.2f).Alpha("", new ClipKey(0.2f, 0)));

    public static SceneObject Build()
    {
        var fade = Box("OverlayFadeScreen").Fill().Add(out OverlayFadeScreen screen)
            .Add(out CanvasGroup _).Add(out Animator animator).With(Light(GroundAbove, Ground).Get(out Image light));
        light.TakesHits = true;
        (animator.Graph, animator.KeepState, screen.Transparent) = (motion, true, true);
        return fade;
    }

    protected override void OnFirstFrame() => TaskExtensions.RunTask(Pass);

    async Task Pass()
    {
        await StartOpenAnimation();
        await StartCloseAnimation();
        CompleteCloseTask();
        if (this.Alive()) Object.Destroy();
    }
}
