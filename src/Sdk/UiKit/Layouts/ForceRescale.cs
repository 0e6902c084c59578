/// <summary>Resets the scale of its object to 1, regardless of the value in the template.</summary>
public sealed class ForceRescale : Component
{
    protected override void OnFirstFrame() => Rectangle.LocalScale = new(1);
}
