namespace Zorvane.Scripts.Game;

/// <summary>
/// Plays the opening animation of a goal view, either immediately or after the popup at the start of a game.
/// </summary>
public sealed class GameViewAnimatorHelper : Component
{
    static readonly int hideOnStart = Animator.Hash("HideOnStart");
    static readonly int openView = Animator.Hash("OpenView");

    public Animator animator = null!;

    public void Initialize(bool showStartAnimation)
    {
        animator.Set(hideOnStart, showStartAnimation);
        if (!showStartAnimation) PlayOpenAnimation();
    }

    public void PlayOpenAnimation() => animator.Trigger(openView);
}
