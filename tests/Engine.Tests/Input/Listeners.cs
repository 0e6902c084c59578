/*
 * Components that tests attach to objects to see which pointer events arrive and in what order.
 * The listeners pass a short word to Note, which adds it to one list shared by all of them, and
 * Take returns that list as text and empties it. DraggableBox stays out of the list and only
 * counts its drags.
 */
namespace Zorvane.Engine.Tests;

/// <summary>
/// Records each event as the object's name and the event's name, and then calls <see cref="EventRecorded"/>.
/// </summary>
public abstract class Listener : Component
{
    /// <summary>
    /// Static, so the order across several objects is kept, but entries outlive a test unless they
    /// are taken or cleared.
    /// </summary>
    public static readonly List<string> Events = [];

    public Action<string>? EventRecorded;

    public static string Take()
    {
        var all = string.Join(", ", Events);
        Events.Clear();
        return all;
    }

    protected void Note(string eventName)
    {
        Events.Add($"{Name} {eventName}");
        // Called after recording, so an event still appears in the list when the callback destroys
        // the object.
        EventRecorded?.Invoke(eventName);
    }
}

public sealed class PressListener : Listener, IPointerDown, IPointerUp, IPointerClick
{
    public void OnPointerDown(PointerEvent e) => Note("down");
    public void OnPointerUp(PointerEvent e) => Note("up");
    public void OnPointerClick(PointerEvent e) => Note("click");
}

public sealed class HoverListener : Listener, IPointerEnter, IPointerExit
{
    public void OnPointerEnter(PointerEvent e) => Note("enter");
    public void OnPointerExit(PointerEvent e) => Note("exit");
}

public sealed class DragListener : Listener, IBeginDrag, IDrag, IEndDrag
{
    public void OnBeginDrag(PointerEvent e) => Note("begin");
    public void OnDrag(PointerEvent e) => Note("drag");
    public void OnEndDrag(PointerEvent e) => Note("end");
}

public sealed class Observer : Listener, IPressObserver
{
    public void OnPressBegan(PointerEvent e) => Note("began");
    public void OnPressEnded(PointerEvent e) => Note($"ended at {e.Position.X}");
}

/// <summary>Follows the pointer while it is dragged, without allocating memory.</summary>
public sealed class DraggableBox : Component, IDrag
{
    public int Drags;

    public void OnDrag(PointerEvent e)
    {
        Drags++;
        // If the position cannot be converted, the box stays where it is, though the drag has been
        // counted.
        if (Rectangle.Parent!.ScreenToLocal(e.Position, out var at)) Rectangle.AnchoredPosition = at;
    }
}
