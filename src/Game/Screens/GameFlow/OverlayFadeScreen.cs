using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Softens a change of screens: a veil that comes over all of them once, and goes again. It is on no stack, and thin enough to follow a
/// board that travels.
/// </summary>
public sealed class OverlayFadeScreen : UIScreenWithoutIntent
{
    const float Thickness = 0.55f;

    static readonly AnimatorGraph motion = ScreenMotion.Make(
        opening: new Clip("Opening", 0.12f).Alpha("", new(0, 0), new(0.12f, Thickness)),
        closing: new Clip("Close", 0.2f).Alpha("", new ClipKey(0.2f, 0)));

    public static SceneObject Build()
    {
        var fade = Box("OverlayFadeScreen").Fill().Add(out OverlayFadeScreen screen)
            .Add(out CanvasGroup _).Add(out Image paper).Add(out Animator animator);
        (paper.Color, paper.GoesOnBeside) = (Paper, true);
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
