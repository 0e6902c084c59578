namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>Keeps an object at the head of a line, and hides it while the line is empty.</summary>
public class ProgressionEventsUIFollow : Component
{
    public CorvantisUILine? UILine;
    public Rectangle? TargetRectTransform;

    protected override void OnFrame()
    {
        if (!UILine.Alive() || TargetRectTransform is not { } target) return;

        var head = UILine.HeadOffset;
        target.Object.SetActive(head != 0);
        if (head != 0) target.LocalPosition = new(UILine.Interpolate(head), 0);
    }
}
