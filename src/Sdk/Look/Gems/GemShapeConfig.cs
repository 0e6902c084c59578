namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>The layers of a gem's shape, which are all optional. Layers that are tinted in the gem's colour should be white.</summary>
public sealed class GemShapeConfig : Asset
{
    public Sprite? baseLayer, shadowLayer, highlightLayer, specularLayer, dropShadow, effect, highlightGlow, socket, inGameShadow;
}
