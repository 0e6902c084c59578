/// <summary>Sets the scale of its object to 1 in the first frame, regardless of the value in the template.</summary>
public sealed class ForceRescale : Component
{
    protected override void OnFirstFrame() => Rectangle.LocalScale = new(1);
}
