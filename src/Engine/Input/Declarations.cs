// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

public interface IPointerDown { void OnPointerDown(PointerEvent e); }
public interface IPointerUp { void OnPointerUp(PointerEvent e); }
public interface IPointerClick { void OnPointerClick(PointerEvent e); }
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }
public interface IPointerExit { void OnPointerExit(PointerEvent e); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }
public interface IDrag { void OnDrag(PointerEvent e); }
public interface IEndDrag { void OnEndDrag(PointerEvent e); }
public interface IWheel { void OnWheel(PointerEvent e); }
/// <summary>
/// Both methods belong to one interface, so an observer has to implement the start and the end
/// together, whereas a component can implement IPointerDown without IPointerUp.
/// </summary>
public interface IPressObserver { void OnPressBegan(PointerEvent e); void OnPressEnded(PointerEvent e); }
/// <summary>
/// Left comes first and so has the value 0, which makes it the button of a new PointerEvent and of
/// any parameter that defaults to 0.
/// </summary>
public enum PointerButton { Left, Right, Middle }
/// <summary>
/// A mutable class, so whoever holds the same instance sees later changes. A handler that needs a
/// value after it returns should copy that value, not keep the reference.
/// </summary>
public sealed class PointerEvent
{
    public int Id { get; set; } public PointerButton Button { get; set; } public Vector2 Position { get; set; } public Vector2 PressPosition { get; set; }
    public Vector2 Delta { get; set; } public Vector2 Wheel { get; set; } public bool Dragging { get; set; } public Camera? PressCamera { get; set; } public SceneObject? Pressed { get; set; }
}
public static class Pointer { public static bool Down => throw new NotImplementedException(); public static bool Held => throw new NotImplementedException(); public static bool Up => throw new NotImplementedException(); public static Vector2 Position => throw new NotImplementedException(); public static int TouchCount => throw new NotImplementedException(); public static float DragThreshold => throw new NotImplementedException(); }
/// <summary>
/// Values follow the order of the names: None is 0, D0 is 1, A is 11 and RightCommand is 53. Keys
/// shifts 1UL by this value, and C# uses only the low six bits of the shift count, so a value of 65
/// would share the bit of D0.
/// </summary>
public enum Key { None, D0, D1, D2, D3, D4, D5, D6, D7, D8, D9, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z, Return, Escape, Tab, Backspace, Delete, Home, End, Up, Down, Left, Right, LeftShift, RightShift, LeftControl, RightControl, LeftCommand, RightCommand }
public static class Keys { public static bool Down(Key key) => throw new NotImplementedException(); public static bool Held(Key key) => throw new NotImplementedException(); }
public static class Focus { public static Selectable? Current => throw new NotImplementedException(); public static bool Typing => throw new NotImplementedException(); public static void Set(Selectable? control) => throw new NotImplementedException(); }
/// <summary>
/// Adds no members of its own. HitTest looks for it on an object and its ancestors, and a single
/// one with Enabled false makes the object unreachable; having none blocks nothing.
/// </summary>
public sealed class Raycaster : Component;
/// <summary>
/// The default value has an alpha of 0 and both flags false, so combining groups has to start from
/// (1, true, true) instead.
/// </summary>
public record struct GroupState(float Alpha, bool Interactable, bool TakesHits);
public sealed class CanvasGroup : Component
{
    public float Alpha { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool Interactable { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool TakesHits { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool IgnoreParents { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// The event is static and passes no argument, so a handler can't tell which group changed, and
    /// it keeps its subscribers referenced until they unsubscribe.
    /// </summary>
    public static GroupState At(SceneObject o) => throw new NotImplementedException(); public static event Action? Changed;
}
public static class InputFeed
{
    /// <summary>
    /// The literal 0 converts implicitly to the enum, so omitting the button means Left.
    /// </summary>
    public static void Move(Vector2 pixel) => throw new NotImplementedException(); public static void Press(PointerButton b = 0) => throw new NotImplementedException(); public static void Release(PointerButton b = 0) => throw new NotImplementedException(); public static void Wheel(Vector2 by) => throw new NotImplementedException();
    /// <summary>
    /// Within this class, the method hides the enum's simple name in expressions, so a value has to
    /// be written as Engine.Key.Return. Parameter types are unaffected.
    /// </summary>
    public static void Key(Key key, bool down) => throw new NotImplementedException(); public static void Type(string text) => throw new NotImplementedException(); public static void FocusLost() => throw new NotImplementedException(); public static void Dispatch() { }
}
