namespace Zorvane.Scripts.Screens;

/// <summary>Explains one thing with a moving picture and a sentence.</summary>
public sealed partial class TutorialCard : Component
{
    /// <summary>Cards that come by themselves lead on; those in the library are leafed through.</summary>
    public enum TutorialCardButtons { Popup = 0, Library = 1 }
    public enum Direction { Left = 0, Right = 1 }

    public sealed class ButtonsView : UIState<TutorialCardButtons>;

    public Animator animator = null!;
    public SceneObject previousButton = null!, nextButton = null!;
    public ButtonsView buttons = new();

    Action<int> previous = null!, next = null!;
    Action goOn = null!, close = null!;
    int cardIndex;
    bool movingAnimIsInProgress;

    /// <summary>All but the first card wait beside the screen.</summary>
    public void Initialize(
        int cardIndex, Action<int> onPrevious, Action<int> onNext, Action onContinue, Action onClose, TutorialCardButtons state)
    {
        (this.cardIndex, previous, next, goOn, close) = (cardIndex, onPrevious, onNext, onContinue, onClose);
        buttons.SetState(state);
        if (cardIndex > 0) animator.Play("Right");
    }

    public void ShowCard(Direction from) => Move("Show", from);
    public void HideCard(Direction to) => Move("Hide", to);
    public void SetPreviousButtonState(bool active) => previousButton.SetActive(active);
    public void SetNextButtonState(bool active) => nextButton.SetActive(active);

    /// <summary>Called by the end of the animation.</summary>
    public void ShowAnimationFinished() => movingAnimIsInProgress = false;

    public void OnClickPrevious()
    {
        if (!movingAnimIsInProgress && previousButton.ActiveSelf) previous(cardIndex);
    }

    public void OnClickNext()
    {
        if (!movingAnimIsInProgress && nextButton.ActiveSelf) next(cardIndex);
    }

    public void OnClickContinue() => goOn();
    public void OnClickClose() => close();

    void Move(string what, Direction side)
    {
        movingAnimIsInProgress = true;
        animator.Trigger(what + side);
    }
}
