namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>A gem's shape in layers, drawn white where they take the gem's colour. Any may be missing.</summary>
public sealed class GemShapeConfig : Asset
{
    public Sprite? baseLayer, shadowLayer, highlightLayer, specularLayer, dropShadow, effect, highlightGlow, socket, inGameShadow;
}
