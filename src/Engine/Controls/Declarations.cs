// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

public enum ControlState { Normal, Highlighted, Pressed, Selected, Disabled }
/// <summary>
/// Each sprite is optional, so new StateSprites(Pressed: p) leaves the other three null. Normal has
/// no entry here. As a record, two instances with equal sprites compare as equal.
/// </summary>
public record StateSprites(Sprite? Highlighted = null, Sprite? Pressed = null, Sprite? Selected = null, Sprite? Disabled = null);
/// <summary>
/// None is 0, so a Links value that was never set has this mode.
/// </summary>
public enum LinkMode { None, Explicit }
/// <summary>
/// Assigning this struct copies the mode and the four references, not the controls they point to.
/// The default value has mode None and four null neighbours.
/// </summary>
public record struct Links(LinkMode Mode, Selectable? Up, Selectable? Down, Selectable? Left, Selectable? Right);
/// <summary>
/// The base of the five controls below. It takes on the pointer down, up, enter and exit interfaces
/// for them, so a derived control adds only what it needs on top, such as IPointerClick or IDrag.
/// </summary>
public class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    /// <summary>
    /// TargetImage and Links are plain fields, so assigning them runs no code of the control,
    /// unlike the properties beside them. Because Links is a field of a struct type, one side can
    /// be set in place, as in control.Links.Up = other; a property would not compile there.
    /// </summary>
    public bool Interactable { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool IsInteractable() => throw new NotImplementedException(); public Image? TargetImage; public StateSprites Sprites { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Color DisabledColor { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Links Links;
    public ControlState State => throw new NotImplementedException();
    /// <summary>
    /// These methods implement the pointer interfaces and are virtual, so an override in a subclass
    /// is also what a call through the interface reaches.
    /// </summary>
    public virtual void OnPointerDown(PointerEvent e) => throw new NotImplementedException(); public virtual void OnPointerUp(PointerEvent e) => throw new NotImplementedException(); public virtual void OnPointerEnter(PointerEvent e) => throw new NotImplementedException(); public virtual void OnPointerExit(PointerEvent e) => throw new NotImplementedException();
    protected virtual void OnStateChanged(ControlState state, bool instant) => throw new NotImplementedException(); protected virtual void OnStateCleared() => throw new NotImplementedException();
}
/// <summary>
/// The event object is created with the button and the field is readonly, so handlers are added to
/// this one object and it cannot be swapped for another.
/// </summary>
public class Button : Selectable, IPointerClick { public readonly WiredEvent Clicked = new(); public virtual void OnPointerClick(PointerEvent e) => throw new NotImplementedException(); }
public class Toggle : Selectable, IPointerClick
{
    public bool IsOn { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Graphic? Mark; public readonly WiredEvent<bool> Changed = new(); public void SetSilently(bool on) => throw new NotImplementedException(); public virtual void OnPointerClick(PointerEvent e) => throw new NotImplementedException();
}
public class Slider : Selectable, IDrag
{
    public float Min { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float Max { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float Value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float Normalized { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool WholeNumbers { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// Fill and Handle are both nullable, so code that uses them must allow for a slider with only
    /// one of them, or neither.
    /// </summary>
    public Rectangle? Fill, Handle; public readonly WiredEvent<float> Changed = new(); public void SetSilently(float value) => throw new NotImplementedException(); public virtual void OnDrag(PointerEvent e) => throw new NotImplementedException();
}
/// <summary>
/// Standard is 0 and therefore the default value of this type.
/// </summary>
public enum ContentKind { Standard, Integer, Decimal, Password }
public class TextField : Selectable
{
    /// <summary>
    /// Changed, Submitted and EndEdit share one declaration, but each new() creates a separate
    /// event object. Label and Hint can both be null.
    /// </summary>
    public string Text { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public ContentKind Kind { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public TextLabel? Label, Hint; public readonly WiredEvent<string> Changed = new(), Submitted = new(), EndEdit = new(); public void SetSilently(string text) => throw new NotImplementedException();
}
/// <summary>
/// Holds direct references to the parts of one item, so that they need not be searched for among
/// its children. Either can be null.
/// </summary>
public sealed class DropdownItem : Component { public Toggle? Toggle; public TextLabel? Text; }
public class Dropdown : Selectable, IPointerClick
{
    /// <summary>
    /// Options is typed as a read-only list, so callers change the options through ClearOptions and
    /// AddOptions.
    /// </summary>
    public IReadOnlyList<string> Options => throw new NotImplementedException(); public void ClearOptions() => throw new NotImplementedException(); public void AddOptions(IEnumerable<string> texts) => throw new NotImplementedException(); public int Value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public string SelectedText => throw new NotImplementedException();
    /// <summary>
    /// ListTemplate is a whole scene object, whereas ItemTemplate is the component itself, which
    /// gives direct access to the toggle and text of an item.
    /// </summary>
    public readonly WiredEvent<int> Changed = new(); public void SetSilently(int value) => throw new NotImplementedException(); public SceneObject? ListTemplate; public DropdownItem? ItemTemplate; public TextLabel? Caption;
    public bool IsOpen => throw new NotImplementedException(); public void Open() => throw new NotImplementedException(); public void Close() => throw new NotImplementedException(); public virtual void OnPointerClick(PointerEvent e) => throw new NotImplementedException();
    /// <summary>
    /// The parameters are not nullable but the ListTemplate and ItemTemplate fields are, so a
    /// caller has to rule out null before passing them on.
    /// </summary>
    protected virtual SceneObject CreateList(SceneObject template) => throw new NotImplementedException(); protected virtual DropdownItem CreateItem(DropdownItem template) => throw new NotImplementedException();
    /// <summary>
    /// Like the two methods above, these are protected and virtual: a subclass can replace how the
    /// parts are made and removed, while outside code has only Open and Close. DestroyList is
    /// handed the list, so an override needs no reference of its own.
    /// </summary>
    protected virtual SceneObject CreateBlocker(Canvas root) => throw new NotImplementedException(); protected virtual void DestroyList(SceneObject list) => throw new NotImplementedException();
}
