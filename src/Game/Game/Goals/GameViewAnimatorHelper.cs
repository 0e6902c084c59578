namespace Zorvane.Scripts.Game;

/// <summary>Opens a goal view: at once, or when the popup at a game's start has handed over to it.</summary>
public sealed class GameViewAnimatorHelper : Component
{
    static readonly int hideOnStart = Animator.Hash("HideOnStart"), openView = Animator.Hash("OpenView");

    public Animator animator = null!;

    public void Initialize(bool showStartAnimation)
    {
        animator.Set(hideOnStart, showStartAnimation);
        if (!showStartAnimation) PlayOpenAnimation();
    }

    public void PlayOpenAnimation() => animator.Trigger(openView);
}
