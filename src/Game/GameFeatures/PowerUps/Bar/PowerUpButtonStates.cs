namespace Zorvane.Scripts.Game;

/// <summary>The states of a power-up button.</summary>
public enum PowerUpButtonState { Locked, LockedTooltip, Default, Loading, NoConnection, RewardedAd, Purchase, NoBadge }

/// <summary>
/// The button of a power-up. The player taps it or drags the power-up from it. Power-ups bought with coins fly to it.
/// </summary>
public sealed partial class PowerUpButtonStates : BaseFlyTarget
{
    static readonly HashSet<PowerUpButtonState> interactableStates =
        [PowerUpButtonState.Default, PowerUpButtonState.Purchase, PowerUpButtonState.RewardedAd];

    public UIState<PowerUpButtonState> powerUpStates = [];
    public TextLabel counter = null!;
    public DraggableButton button = null!;
    public CanvasGroup canvasGroup = null!;
    /// <summary>Shown behind the button while the power-up is in use.</summary>
    public SceneObject highlight = null!;

    public event Action? OnButtonClicked;
    public event Action<PointerEvent>? OnButtonDragBegan;
    public event Action<PointerEvent>? OnButtonDragged;
    public event Action<PointerEvent>? OnButtonDragEnded;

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

        var isInteractable = interactableStates.Contains(state);
        canvasGroup.TakesHits = isInteractable;
        // Determines whether the button looks enabled.
        button.Interactable = isInteractable || state == PowerUpButtonState.NoBadge;
    }

    /// <summary>Makes a button in the <see cref="PowerUpButtonState.NoBadge"/> state clickable.</summary>
    public void EnableButton() => canvasGroup.TakesHits = true;

    public void SetCount(long count) => counter.Text = $"{count}";

    public void SetHighlightState(bool on) => highlight.SetActive(on);
}

/// <summary>A button that also raises drag events.</summary>
public sealed class DraggableButton : CorvantisButton, IBeginDrag, IDrag, IEndDrag
{
    bool isDragged;

    public event Action<PointerEvent>? OnDragBeganEvent;
    public event Action<PointerEvent>? OnDraggedEvent;
    public event Action<PointerEvent>? OnDragEndedEvent;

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
