namespace Zorvane.Scripts.Screens;

/// <summary>Presents one reward and books it.</summary>
public sealed partial class SimpleRewardAnimationScreen : BackwardScreen<CollectibleRewardIntent>
{
    public override string ScreenName() => "";
}
