namespace Zorvane.Engine;

/// <summary>A control that can be clicked.</summary>
public class Button : Selectable, IPointerClick
{
    public readonly WiredEvent Clicked = new();

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (Accepts(e)) Clicked.Invoke();
    }
}
