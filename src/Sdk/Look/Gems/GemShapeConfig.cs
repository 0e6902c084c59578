namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>The layers of a gem's shape. Layers that are tinted in the gem's colour are white. All of them are optional.</summary>
public sealed class GemShapeConfig : Asset
{
    public Sprite? baseLayer, shadowLayer, highlightLayer, specularLayer, dropShadow, effect, highlightGlow, socket, inGameShadow;
}
