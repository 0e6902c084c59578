namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>The colours of a journey's map.</summary>
public sealed class ProgressionEventMapConfig : Asset
{
    public Color ProgressLineMainColor, ProgressLineTipColor, ProgressLineParticleEffectColor, PlayButtonGlowColor,
        RewardLevelNodeGlowColor, NonRewardLevelNodeGlowColor, GroundColor;
    public Sprite? NonRewardLevelNodeShape;
}
