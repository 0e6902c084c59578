namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>
/// The colours of a journey's map and play button, and the shape of the blossom at won levels without a medallion.
/// </summary>
public sealed class ProgressionEventMapConfig : Asset
{
    public Color ProgressLineMainColor;
    public Color ProgressLineTipColor;
    public Color ProgressLineParticleEffectColor;
    public Color PlayButtonGlowColor;
    public Color RewardLevelNodeGlowColor;
    public Color NonRewardLevelNodeGlowColor;
    public Color GroundColor;
    public Sprite? NonRewardLevelNodeShape;
}
