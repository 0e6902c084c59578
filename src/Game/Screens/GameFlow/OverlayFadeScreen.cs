using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Hides a change of screens: grows over all of them once, goes again, and is on no stack.</summary>
public sealed class OverlayFadeScreen : UIScreenWithoutIntent
{
    static readonly AnimatorGraph motion = ScreenMotion.Make(
        opening: new Clip("Opening", 0.12f).Alpha("", new(0, 0), new(0.12f, 1)),
        closing: new Clip("Close", 0.2f).Alpha("", new ClipKey(0.2f, 0)));

    public static SceneObject Build()
    {
        var fade = Box("OverlayFadeScreen").Fill().Add(out OverlayFadeScreen _)
            .Add(out CanvasGroup _).Add(out Image paper).Add(out Animator animator);
        (paper.Color, paper.GoesOnBeside) = (Paper, true);
        (animator.Graph, animator.KeepState) = (motion, true);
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
