namespace Zorvane.Engine;

/// <summary>Receives presses on its object and below it.</summary>
public interface IPointerDown { void OnPointerDown(PointerEvent e); }

/// <summary>Receives the end of a press that its object received, wherever the pointer is by then.</summary>
public interface IPointerUp { void OnPointerUp(PointerEvent e); }

/// <summary>Receives presses that also end on its object, unless they became a drag.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent e); }

/// <summary>Notified when the pointer enters its object or something below it.</summary>
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }

/// <summary>Notified when the pointer leaves its object, even while a button is held.</summary>
public interface IPointerExit { void OnPointerExit(PointerEvent e); }

/// <summary>Notified when a drag starts that its object receives through <see cref="IDrag"/>.</summary>
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }

/// <summary>Receives drags that begin on its object or below it, once per frame in which the pointer has moved.</summary>
public interface IDrag { void OnDrag(PointerEvent e); }

/// <summary>Notified when a drag ends that its object receives through <see cref="IDrag"/>.</summary>
public interface IEndDrag { void OnEndDrag(PointerEvent e); }

/// <summary>Receives turns of the mouse wheel over its object and everything below it.</summary>
public interface IWheel { void OnWheel(PointerEvent e); }

/// <summary>
/// Observes the start and end of every press on its object and below it, without keeping other components from receiving it.
/// </summary>
public interface IPressObserver { void OnPressBegan(PointerEvent e); void OnPressEnded(PointerEvent e); }

/// <summary>
/// Marks what the player sees as a single surface, such as a screen. A double press does not carry over from one surface to another.
/// </summary>
public interface ISurface;
