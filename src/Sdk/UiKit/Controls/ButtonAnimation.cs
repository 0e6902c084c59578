namespace Corvantis.UI;

/// <summary>Animates a button when it is pressed, released, enabled or disabled.</summary>
[Requires(typeof(CorvantisButton))]
public sealed class ButtonAnimation : BaseControlAnimation
{
    CorvantisButton button = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        button = Get<CorvantisButton>()!;
        button.onSetInteractable += OnSetInteractable;
        button.onFingerMoveOutWhilePressed += OnFingerMoveOutWhilePressed;
        button.onPointerDown += OnPointerDown;
        button.onPointerUp += OnPointerUp;
        button.onClearState += SetupInitialState;
    }

    protected override void SetupInitialState()
    {
        PoseAtEndOf(normalStateAnimation);
        PoseAtEndOf(button.IsInteractable() ? enabledAnimation : disabledAnimation);
    }

    void OnPointerDown()
    {
        if (button.IsInteractable()) PlayClip(activeStateAnimation);
    }

    void OnPointerUp()
    {
        if (button.IsInteractable() && !button.FingerMovedOutWhilePressed) PlayClip(normalStateAnimation);
    }

    void OnFingerMoveOutWhilePressed(bool movedOut)
    {
        if (button.Interactable) PlayClip(movedOut ? normalStateAnimation : activeStateAnimation);
    }

    void OnSetInteractable(bool interactable) => ShowInteractable(button, after: activeStateAnimation?.Length ?? 0);
}
