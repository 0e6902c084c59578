namespace Zorvane.Engine;

/// <summary>
/// Base class of controls. Tracks whether the control is disabled, pressed, focused or under the pointer, and shows its state.
/// </summary>
public class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    static readonly List<Selectable> active = [];
    static int seenHierarchy;

    bool isHeld;
    ControlState shown;
    Sprite? shownSprite;
    (Color Own, Color Dimmed)? dimmed;

    static Selectable() => Statics.OnReset(static () => active.Clear());

    /// <summary>The image that shows the control's state.</summary>
    public Image? TargetImage;

    public Links Links;

    /// <summary>
    /// Whether the control itself allows interaction. <see cref="IsInteractable"/> also considers enclosing canvas groups.
    /// </summary>
    public bool Interactable { get; set { if (Replace(ref field, value)) Refresh(); } } = true;

    public StateSprites Sprites
    {
        get;
        set
        {
            field = value;
            if (IsActiveAndEnabled) ShowSprite();
        }
    } = new();

    /// <summary>The tint applied to the image while the control is disabled.</summary>
    public Color DisabledColor
    {
        get;
        set
        {
            if (!Replace(ref field, value) || dimmed is null) return;
            ShowColor(isDisabled: false);
            ShowColor(isDisabled: true);
        }
    } = new(0.78f, 0.78f, 0.78f, 0.5f);

    /// <summary>Returns whether the control and all enclosing canvas groups allow interaction.</summary>
    public bool IsInteractable() => Interactable && CanvasGroup.At(Object).Interactable;

    public ControlState State =>
        !IsInteractable() ? ControlState.Disabled
        : isHeld ? PointerRouter.IsOver(Object) ? ControlState.Pressed : ControlState.Highlighted
        : Focus.Current == this ? ControlState.Selected
        : PointerRouter.IsOver(Object) ? ControlState.Highlighted
        : ControlState.Normal;

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (e.Button is not PointerButton.Left) return;
        isHeld = true;
        Focus.Set(this);
        Refresh();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (e.Button is not PointerButton.Left) return;
        isHeld = false;
        Refresh();
    }

    public virtual void OnPointerEnter(PointerEvent e) => Refresh();

    public virtual void OnPointerExit(PointerEvent e) => Refresh();

    /// <summary>Called whenever the state changes. Also called when the control is enabled, with <paramref name="instant"/> set.</summary>
    protected virtual void OnStateChanged(ControlState state, bool instant)
    {
        ShowSprite();
        ShowColor(state is ControlState.Disabled);
    }

    /// <summary>Called when the component is disabled, or when a press on it is cancelled.</summary>
    protected virtual void OnStateCleared() { }

    protected internal override void OnEnabled()
    {
        active.Add(this);
        Show(State, instant: true);
    }

    protected internal override void OnDisabled()
    {
        active.Remove(this);
        Clear();
        Focus.ClearIfCurrent(this);
    }

    protected internal override void CopyFrom(Component source)
    {
        var from = (Selectable)source;
        (Interactable, Sprites, DisabledColor) = (from.Interactable, from.Sprites, from.DisabledColor);
        (shownSprite, dimmed) = (from.shownSprite, from.dimmed);
    }

    /// <summary>Returns whether the event comes from the left button and the control allows interaction.</summary>
    protected bool Accepts(PointerEvent e) => e.Button is PointerButton.Left && IsActiveAndEnabled && IsInteractable();

    internal virtual void OnFocusGained() => Refresh();

    internal virtual void OnFocusLost() => Refresh();

    internal void Clear()
    {
        isHeld = false;
        OnStateCleared();
    }

    /// <summary>Updates all controls after the hierarchy has changed, because different canvas groups may apply to them now.</summary>
    internal static void RefreshAfterHierarchyChange()
    {
        if (seenHierarchy == Scene.HierarchyVersion) return;
        seenHierarchy = Scene.HierarchyVersion;
        for (var i = active.Count - 1; i >= 0; i--)
            if (i < active.Count) active[i].Refresh();
    }

    /// <summary>Updates the control's appearance if its state has changed.</summary>
    internal void Refresh()
    {
        if (!IsActiveAndEnabled) return;
        var state = State;
        if (state == shown) return;
        Show(state, instant: false);
        if (state is ControlState.Disabled) Focus.ClearIfCurrent(this);
    }

    void Show(ControlState state, bool instant)
    {
        shown = state;
        OnStateChanged(state, instant);
    }

    void ShowSprite()
    {
        var sprite = Sprites[shown];
        if (sprite == shownSprite || !TargetImage.Alive()) return;
        TargetImage.OverrideSprite = shownSprite = sprite;
    }

    void ShowColor(bool isDisabled)
    {
        if (isDisabled == dimmed.HasValue || !TargetImage.Alive()) return;
        if (isDisabled)
        {
            var (own, dim) = (TargetImage.Color, TargetImage.Color * DisabledColor);
            dimmed = (own, dim);
            TargetImage.Color = dim;
        }
        else
        {
            // Restore the original colour, unless the image's colour has been changed in the meantime.
            if (TargetImage.Color == dimmed!.Value.Dimmed) TargetImage.Color = dimmed.Value.Own;
            dimmed = null;
        }
    }
}
