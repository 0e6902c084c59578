namespace Zorvane.Scripts.Screens;

/// <summary>A tutorial card with a picture, a title and a short text.</summary>
public sealed partial class TutorialCard : Component
{
    /// <summary>The buttons on a card: "Got it" for Popup, or previous, next and close for Library.</summary>
    public enum TutorialCardButtons { Popup = 0, Library = 1 }

    public enum Direction { Left = 0, Right = 1 }

    public sealed class ButtonsView : UIState<TutorialCardButtons>;

    public Animator animator = null!;
    public SceneObject previousButton = null!;
    public SceneObject nextButton = null!;
    public ButtonsView buttons = new();
    /// <summary>An animation to pause while the card is hidden, if any.</summary>
    public ClipPlayer? director;
    /// <summary>The items that fly across the card during its animation.</summary>
    public List<DirectorFlyItem> flyItems = [];
    /// <summary>The counter to which the items fly. Only set on cards with flying items.</summary>
    public TileCounterTutorial? tileCounter;
    /// <summary>Adapts the card to the style of the score popups. True is the default style.</summary>
    public UIStateBool defaultBadgeStyle = [];

    Action<int> previous = null!;
    Action<int> next = null!;
    Action continueCallback = null!;
    Action close = null!;
    int cardIndex;

    bool movingAnimIsInProgress;

    /// <summary>Initialises the card. All cards except the first one start hidden on the right.</summary>
    public void Initialize(
        int cardIndex,
        Action<int> onPrevious,
        Action<int> onNext,
        Action onContinue,
        Action onClose,
        TutorialCardButtons state,
        bool isDefaultBadgeStyle)
    {
        this.cardIndex = cardIndex;
        previous = onPrevious;
        next = onNext;
        continueCallback = onContinue;
        close = onClose;

        foreach (var item in flyItems) item.Initialize(tileCounter!);
        buttons.SetState(state);
        defaultBadgeStyle.SetState(isDefaultBadgeStyle);
        if (cardIndex > 0) animator.Play("Right");
    }

    public void ShowCard(Direction from)
    {
        if (director.Alive()) director.Speed = 1;
        Move("Show", from);
    }

    /// <summary>Hides the card and removes its flying items, so that they do not cross the next card.</summary>
    public void HideCard(Direction to)
    {
        if (director.Alive()) director.Speed = 0;
        foreach (var item in flyItems) item.DestroyFlyItem(delay: 0);
        Move("Hide", to);
    }

    public void SetPreviousButtonState(bool active) => previousButton.SetActive(active);
    public void SetNextButtonState(bool active) => nextButton.SetActive(active);

    /// <summary>Called at the end of the slide animation.</summary>
    public void ShowAnimationFinished() => movingAnimIsInProgress = false;

    public void OnClickPrevious()
    {
        if (!movingAnimIsInProgress && previousButton.ActiveSelf) previous(cardIndex);
    }

    public void OnClickNext()
    {
        if (!movingAnimIsInProgress && nextButton.ActiveSelf) next(cardIndex);
    }

    public void OnClickContinue() => continueCallback();
    public void OnClickClose() => close();

    void Move(string what, Direction side)
    {
        movingAnimIsInProgress = true;
        animator.Trigger(what + side);
    }
}
