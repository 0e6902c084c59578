namespace Zorvane.Engine;

/// <summary>Receives presses on its object, and on objects below it that do not receive presses themselves.</summary>
public interface IPointerDown { void OnPointerDown(PointerEvent e); }

/// <summary>
/// Notified at the end of a press that its object received, wherever the pointer is. The press also ends if it becomes a drag of another
/// object.
/// </summary>
public interface IPointerUp { void OnPointerUp(PointerEvent e); }

/// <summary>Receives clicks: presses that begin and end on its object without becoming a drag.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent e); }

/// <summary>Notified when the pointer enters its object. Everything below the object counts as part of it.</summary>
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }

/// <summary>Notified when the pointer leaves its object, even while a button is held.</summary>
public interface IPointerExit { void OnPointerExit(PointerEvent e); }

/// <summary>Notified at the start of a drag that its object receives through <see cref="IDrag"/>.</summary>
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }

/// <summary>
/// Receives drags that begin on its object, or below it on objects that do not receive drags themselves. Called once per frame while the
/// pointer is moving.
/// </summary>
public interface IDrag { void OnDrag(PointerEvent e); }

/// <summary>Notified at the end of a drag that its object received through <see cref="IDrag"/>.</summary>
public interface IEndDrag { void OnEndDrag(PointerEvent e); }

/// <summary>Receives mouse wheel events over its object, and over objects below it that do not receive them themselves.</summary>
public interface IWheel { void OnWheel(PointerEvent e); }

/// <summary>
/// Observes the start and end of presses on its object and below it, without preventing other components from receiving them.
/// </summary>
public interface IPressObserver { void OnPressBegan(PointerEvent e); void OnPressEnded(PointerEvent e); }

/// <summary>
/// Marks an object that the player sees as a separate surface, such as a screen. The second press of a double press is ignored if it hits a
/// different surface than the first.
/// </summary>
public interface ISurface;
