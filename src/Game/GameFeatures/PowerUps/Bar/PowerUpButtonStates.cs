namespace Zorvane.Scripts.Game;

/// <summary>What the button of a power-up offers.</summary>
public enum PowerUpButtonState { Locked, LockedTooltip, Default, Loading, NoConnection, RewardedAd, Purchase, NoBadge }

/// <summary>The button of one power-up: it is tapped or dragged from, and bought charges land on it.</summary>
public sealed partial class PowerUpButtonStates : BaseFlyTarget
{
    static readonly HashSet<PowerUpButtonState> interactableStates =
        [PowerUpButtonState.Default, PowerUpButtonState.Purchase, PowerUpButtonState.RewardedAd];

    public UIState<PowerUpButtonState> powerUpStates = [];
    public TextLabel counter = null!;
    public DraggableButton button = null!;
    public CanvasGroup canvasGroup = null!;
    /// <summary>Lies behind the button while its power-up waits for a cell.</summary>
    public SceneObject highlight = null!;

    public event Action? OnButtonClicked;
    public event Action<PointerEvent>? OnButtonDragBegan, OnButtonDragged, OnButtonDragEnded;

    protected override void OnCreated()
    {
        button.Clicked.Add(() => OnButtonClicked?.Invoke());
        button.OnDragBeganEvent += e => OnButtonDragBegan?.Invoke(e);
        button.OnDraggedEvent += e => OnButtonDragged?.Invoke(e);
        button.OnDragEndedEvent += e => OnButtonDragEnded?.Invoke(e);
    }

    protected override void OnFirstFrame() => Initialize();

    public void SetPowerUpState(PowerUpButtonState state)
    {
        powerUpStates.SetState(state);
        canvasGroup.TakesHits = interactableStates.Contains(state);
        button.Interactable = canvasGroup.TakesHits || state == PowerUpButtonState.NoBadge;   // else it looks as if it could be pressed
    }

    /// <summary>Lets the button be used whatever it shows.</summary>
    public void EnableButton() => canvasGroup.TakesHits = true;

    public void SetCount(long count) => counter.Text = $"{count}";

    public void SetHighlightState(bool on) => highlight.SetActive(on);
}

/// <summary>Tells of drags that begin on it while it can be used.</summary>
public sealed class DraggableButton : CorvantisButton, IBeginDrag, IDrag, IEndDrag
{
    bool isDragged;

    public event Action<PointerEvent>? OnDragBeganEvent, OnDraggedEvent, OnDragEndedEvent;

    public void OnBeginDrag(PointerEvent e)
    {
        isDragged = CanPerformDrag(e);
        if (isDragged) OnDragBeganEvent?.Invoke(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (isDragged) OnDraggedEvent?.Invoke(e);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (isDragged) OnDragEndedEvent?.Invoke(e);
        isDragged = false;
    }

    bool CanPerformDrag(PointerEvent e) => e.Button == PointerButton.Left && IsActiveAndEnabled && IsInteractable();
}
