namespace Zorvane.Engine;

/// <summary>Takes presses on its object and below it.</summary>
public interface IPointerDown { void OnPointerDown(PointerEvent e); }

/// <summary>Hears the end of the press that its object took, wherever the pointer is by then.</summary>
public interface IPointerUp { void OnPointerUp(PointerEvent e); }

/// <summary>Hears presses that also end on its object, unless they became a drag.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent e); }

/// <summary>Hears the pointer coming over its object or something below it.</summary>
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }

/// <summary>Hears the pointer leaving its object, also while a button is held.</summary>
public interface IPointerExit { void OnPointerExit(PointerEvent e); }

/// <summary>Hears the start of a drag that its object takes by <see cref="IDrag"/>.</summary>
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }

/// <summary>Takes drags that begin on its object or below it: once a frame, when the pointer moved.</summary>
public interface IDrag { void OnDrag(PointerEvent e); }

/// <summary>Hears the end of a drag that its object takes by <see cref="IDrag"/>.</summary>
public interface IEndDrag { void OnEndDrag(PointerEvent e); }

/// <summary>Takes the wheel over its object and below it.</summary>
public interface IWheel { void OnWheel(PointerEvent e); }

/// <summary>Sees every press on its object and below it from beginning to end, without taking it from whoever is pressed.</summary>
public interface IPressObserver { void OnPressBegan(PointerEvent e); void OnPressEnded(PointerEvent e); }

/// <summary>What a player sees as one thing in front, such as a screen. A double press does not reach from one to the next.</summary>
public interface ISurface;
