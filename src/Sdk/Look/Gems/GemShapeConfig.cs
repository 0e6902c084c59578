namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>
/// The layers of a gem's shape, which are all optional. Layers that are tinted in the gem's colour should be white.
/// </summary>
public sealed class GemShapeConfig : Asset
{
    public Sprite? baseLayer;
    public Sprite? shadowLayer;
    public Sprite? highlightLayer;
    public Sprite? specularLayer;
    public Sprite? dropShadow;
    public Sprite? effect;
    public Sprite? highlightGlow;
    public Sprite? socket;
    public Sprite? inGameShadow;
}
