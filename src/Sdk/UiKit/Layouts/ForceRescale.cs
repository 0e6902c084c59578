/// <summary>Resets the scale of its object to 1, whatever it is in the template.</summary>
public sealed class ForceRescale : Component
{
    protected override void OnFirstFrame() => Rectangle.LocalScale = new(1);
}
