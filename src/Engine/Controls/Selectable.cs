namespace Zorvane.Engine;

/// <summary>
/// Base class of controls. Tracks whether the control is disabled, pressed, focused or under the pointer, and shows its
/// state.
/// </summary>
public class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    static readonly List<Selectable> activeControls = [];
    static int seenHierarchy;

    ControlState shownState;
    Sprite? shownSprite;
    /// <summary>The image's own and its dimmed colour while the control is shown as disabled, otherwise null.</summary>
    (Color Own, Color Dimmed)? dimmed;

    static Selectable() => Statics.OnReset(static () => activeControls.Clear());

    /// <summary>The image that shows the control's state.</summary>
    public Image? TargetImage;

    /// <summary>
    /// Whether the control itself allows interaction. <see cref="IsInteractable"/> also considers canvas groups.
    /// </summary>
    public bool Interactable
    {
        get;
        set
        {
            if (Replace(ref field, value)) Refresh();
        }
    } = true;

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

    /// <summary>Whether the left button was pressed on the control and has not been released yet.</summary>
    protected bool IsHeld { get; private set; }

    /// <summary>Returns whether the control and the canvas groups that apply to it allow interaction.</summary>
    public bool IsInteractable() => Interactable && CanvasGroup.At(Object).Interactable;

    public ControlState State
    {
        get
        {
            if (!IsInteractable()) return ControlState.Disabled;
            if (IsHeld) return PointerRouter.IsOver(Object) ? ControlState.Pressed : ControlState.Highlighted;
            if (Focus.Current == this) return ControlState.Selected;
            return PointerRouter.IsOver(Object) ? ControlState.Highlighted : ControlState.Normal;
        }
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (e.Button is not PointerButton.Left) return;

        IsHeld = true;
        Focus.Set(this);
        Refresh();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (e.Button is not PointerButton.Left) return;

        IsHeld = false;
        Refresh();
    }

    public virtual void OnPointerEnter(PointerEvent e) => Refresh();

    public virtual void OnPointerExit(PointerEvent e) => Refresh();

    /// <summary>Called when the component is enabled, and when the control's state changes later.</summary>
    /// <param name="instant">Whether the call is due to the component being enabled.</param>
    protected virtual void OnStateChanged(ControlState state, bool instant)
    {
        ShowSprite();
        ShowColor(state is ControlState.Disabled);
    }

    /// <summary>Called when the component is disabled, or when a press on it is cancelled.</summary>
    protected virtual void OnStateCleared() { }

    protected internal override void OnEnabled()
    {
        activeControls.Add(this);
        Show(State, instant: true);
    }

    protected internal override void OnDisabled()
    {
        activeControls.Remove(this);
        Clear();
        Focus.ClearIfCurrent(this);
    }

    protected internal override void CopyFrom(Component source)
    {
        var from = (Selectable)source;
        Interactable = from.Interactable;
        Sprites = from.Sprites;
        DisabledColor = from.DisabledColor;
        shownSprite = from.shownSprite;
        dimmed = from.dimmed;
    }

    /// <summary>
    /// Returns whether the event comes from the left button and the control is active and interactable.
    /// </summary>
    protected bool Accepts(PointerEvent e) => e.Button is PointerButton.Left && IsActiveAndEnabled && IsInteractable();

    internal virtual void OnFocusGained() => Refresh();

    internal virtual void OnFocusLost() => Refresh();

    internal void Clear()
    {
        IsHeld = false;
        OnStateCleared();
    }

    /// <summary>
    /// Updates all active controls if the hierarchy has changed, because different canvas groups may apply to them now.
    /// </summary>
    internal static void RefreshAfterHierarchyChange()
    {
        if (seenHierarchy == Scene.HierarchyVersion) return;

        seenHierarchy = Scene.HierarchyVersion;
        for (var i = activeControls.Count - 1; i >= 0; i--)
        {
            if (i < activeControls.Count) activeControls[i].Refresh();
        }
    }

    /// <summary>Updates the control's appearance if its state has changed.</summary>
    internal void Refresh()
    {
        if (!IsActiveAndEnabled) return;

        var state = State;
        if (state == shownState) return;

        Show(state, instant: false);
        if (state is ControlState.Disabled) Focus.ClearIfCurrent(this);
    }

    void Show(ControlState state, bool instant)
    {
        shownState = state;
        OnStateChanged(state, instant);
    }

    void ShowSprite()
    {
        var sprite = Sprites[shownState];
        if (sprite == shownSprite || !TargetImage.Alive()) return;

        shownSprite = sprite;
        TargetImage.OverrideSprite = sprite;
    }

    void ShowColor(bool isDisabled)
    {
        if (isDisabled == dimmed.HasValue || !TargetImage.Alive()) return;

        if (isDisabled)
        {
            var ownColor = TargetImage.Color;
            var dimmedColor = ownColor * DisabledColor;
            dimmed = (ownColor, dimmedColor);
            TargetImage.Color = dimmedColor;
        }
        else
        {
            // Restore the original colour, unless the image's colour has been changed in the meantime.
            var (ownColor, dimmedColor) = dimmed!.Value;
            if (TargetImage.Color == dimmedColor) TargetImage.Color = ownColor;
            dimmed = null;
        }
    }
}
