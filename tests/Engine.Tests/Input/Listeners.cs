namespace Zorvane.Engine.Tests;

/// <summary>Records received events as "name event" and runs <see cref="Then"/> for each.</summary>
public abstract class Listener : Component
{
    public static readonly List<string> Heard = [];

    public Action<string>? Then;

    public static string Take()
    {
        var all = string.Join(", ", Heard);
        Heard.Clear();
        return all;
    }

    protected void Note(string what)
    {
        Heard.Add($"{Name} {what}");
        Then?.Invoke(what);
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

/// <summary>Follows the pointer without recording events.</summary>
public sealed class Dragged : Component, IDrag
{
    public int Drags;

    public void OnDrag(PointerEvent e)
    {
        Drags++;
        if (Rectangle.Parent!.ScreenToLocal(e.Position, e.PressCamera, out var at)) Rectangle.AnchoredPosition = at;
    }
}
