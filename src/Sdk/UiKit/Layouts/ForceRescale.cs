/// <summary>Shows its object in full size, whatever scale the template was left with.</summary>
public sealed class ForceRescale : Component
{
    protected override void OnFirstFrame() => Rectangle.LocalScale = new(1);
}
