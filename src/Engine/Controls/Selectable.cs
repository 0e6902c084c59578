namespace Zorvane.Engine;

/// <summary>A control: knows whether it can be used, is pressed, focused or under the pointer, and shows it.</summary>
public class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    static readonly List<Selectable> active = [];
    static int seenHierarchy;

    bool isHeld;
    ControlState shown;
    Sprite? shownSprite;
    (Color Own, Color Dimmed)? dimmed;

    static Selectable() => Statics.OnReset(static () => active.Clear());

    /// <summary>The image that shows the state.</summary>
    public Image? TargetImage;

    public Links Links;

    /// <summary>The control's own switch; see <see cref="IsInteractable"/>.</summary>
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

    /// <summary>Colours the image while the control is disabled.</summary>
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

    /// <summary>The control and all groups above it allow its use.</summary>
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

    /// <summary>At every change of the state and, instantly, whenever the control is enabled.</summary>
    protected virtual void OnStateChanged(ControlState state, bool instant)
    {
        ShowSprite();
        ShowColor(state is ControlState.Disabled);
    }

    /// <summary>The control was switched off, or its press was lost with the window's focus.</summary>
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
        Focus.Leave(this);
    }

    protected internal override void CopyFrom(Component source)
    {
        var from = (Selectable)source;
        (Interactable, Sprites, DisabledColor) = (from.Interactable, from.Sprites, from.DisabledColor);
        (shownSprite, dimmed) = (from.shownSprite, from.dimmed);
    }

    /// <summary>A left click on a control that can be used.</summary>
    protected bool Accepts(PointerEvent e) => e.Button is PointerButton.Left && IsActiveAndEnabled && IsInteractable();

    internal virtual void OnFocusGained() => Refresh();

    internal virtual void OnFocusLost() => Refresh();

    internal void Clear()
    {
        isHeld = false;
        OnStateCleared();
    }

    /// <summary>Controls may have come below other groups than before.</summary>
    internal static void RefreshMoved()
    {
        if (seenHierarchy == Scene.HierarchyVersion) return;
        seenHierarchy = Scene.HierarchyVersion;
        for (var i = active.Count - 1; i >= 0; i--)
            if (i < active.Count) active[i].Refresh();
    }

    /// <summary>Shows the state if it is another one than before.</summary>
    internal void Refresh()
    {
        if (!IsActiveAndEnabled) return;
        var state = State;
        if (state == shown) return;
        Show(state, instant: false);
        if (state is ControlState.Disabled) Focus.Leave(this);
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
            // A colour that somebody else gave the image meanwhile stays.
            if (TargetImage.Color == dimmed!.Value.Dimmed) TargetImage.Color = dimmed.Value.Own;
            dimmed = null;
        }
    }
}
