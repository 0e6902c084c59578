namespace Zorvane.Engine;

/// <summary>Receives presses on its object and its descendants, unless a descendant receives them.</summary>
public interface IPointerDown { void OnPointerDown(PointerEvent e); }

/// <summary>
/// Notified at the end of a press that its object received through <see cref="IPointerDown"/>, wherever the pointer is.
/// The press also ends if it becomes a drag of another object.
/// </summary>
public interface IPointerUp { void OnPointerUp(PointerEvent e); }

/// <summary>
/// Receives clicks on its object and its descendants, unless a descendant receives them. A click is a press that begins
/// and ends on the same receiver without becoming a drag.
/// </summary>
public interface IPointerClick { void OnPointerClick(PointerEvent e); }

/// <summary>Notified when the pointer enters its object. The object's descendants count as part of it.</summary>
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }

/// <summary>Notified when the pointer leaves its object, even while a button is held.</summary>
public interface IPointerExit { void OnPointerExit(PointerEvent e); }

/// <summary>Notified at the start of a drag that its object receives through <see cref="IDrag"/>.</summary>
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }

/// <summary>
/// Receives drags that begin on its object or a descendant, unless a descendant receives them. Called after the pointer
/// has moved. Movements within a frame are combined.
/// </summary>
public interface IDrag { void OnDrag(PointerEvent e); }

/// <summary>Notified at the end of a drag that its object received through <see cref="IDrag"/>.</summary>
public interface IEndDrag { void OnEndDrag(PointerEvent e); }

/// <summary>
/// Receives mouse wheel events over its object and its descendants, unless a descendant receives them.
/// </summary>
public interface IWheel { void OnWheel(PointerEvent e); }

/// <summary>
/// Observes the start and end of presses on its object and its descendants, without preventing other components from
/// receiving them.
/// </summary>
public interface IPressObserver
{
    void OnPressBegan(PointerEvent e);
    void OnPressEnded(PointerEvent e);
}

/// <summary>
/// Marks an object that the player sees as a separate surface, such as a screen. The second press of a double press is
/// ignored if it no longer hits the surface that the first one hit.
/// </summary>
public interface ISurface;
