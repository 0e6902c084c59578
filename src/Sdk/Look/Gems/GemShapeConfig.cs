namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>The layers of a gem's shape, white where they get the gem's colour. Each of them is optional.</summary>
public sealed class GemShapeConfig : Asset
{
    public Sprite? baseLayer, shadowLayer, highlightLayer, specularLayer, dropShadow, effect, highlightGlow, socket, inGameShadow;
}
