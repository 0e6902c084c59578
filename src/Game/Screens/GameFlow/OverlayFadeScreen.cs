using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// A translucent overlay in the colours of the background. It quickly fades out, which softens an abrupt screen change.
/// It is not part of any screen stack.
/// </summary>
public sealed class OverlayFadeScreen : UIScreenWithoutIntent
{
    const float Opacity = 0.55f;

    static readonly AnimatorGraph motion = ScreenAnimations.Make(
        opening: new Clip("Opening", 0.05f).Alpha("", new ClipKey(0, Opacity)),
        closing: new Clip("Close", 0.2f).Alpha("", new ClipKey(0.2f, 0)));

    public static SceneObject Build()
    {
        var fade = Box("OverlayFadeScreen").Fill()
            .Add(out OverlayFadeScreen screen)
            .WithOpenCloseAnimations(motion);
        screen.Transparent = true;

        var background = GradientBackground(PageTopColor, PageColor).Get(out Image image);
        image.TakesHits = true;
        return fade.With(background);
    }

    protected override void OnFirstFrame() => TaskExtensions.RunTask(PlayAndDestroy);

    async Task PlayAndDestroy()
    {
        await StartOpenAnimation();
        await StartCloseAnimation();
        CompleteCloseTask();
        if (this.Alive()) Object.Destroy();
    }
}
